/*
 * Applies a tree of changes to a JSON document in place, by recursion along the members of the
 * changes.
 */
#include "engine/data/merge.h"

namespace engine
{
// Nobody has such a member by chance.
const Json DeletedMember = Json::Object({{"\x7F deleted \x7F", true}});

void Merge(Json& document, const Json& changes)
{
    if (!changes.IsObject())
    {
        document = changes;
        return;
    }
    if (!document.IsObject())
        document = Json::Object();
    for (auto& [name, change] : changes.Members())
    {
        if (change == DeletedMember)
        {
            document.Remove(name);
            continue;
        }
        // A null holds the place until the recursion writes the value or builds an object there.
        if (!document.Find(name))
            document.Set(name, nullptr);
        Merge(*document.Find(name), change);
    }
}
}
