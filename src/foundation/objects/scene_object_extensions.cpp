#include "foundation/objects/scene_object_extensions.h"

namespace velmora
{
std::string HierarchyPath(const SceneObject& object, int depth)
{
    std::string path = object.Name();
    for (auto* above = object.Parent(); above && depth > 1; above = above->Parent(), depth--)
        path = above->Name() + "_" + path;
    return path;
}
}
