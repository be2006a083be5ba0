#pragma once

#include "engine/data/json.h"

namespace engine
{
// In a document of changes, stands where a member is to go.
extern const Json DeletedMember;

// Writes the changes into the document: objects in both are merged member by member, anything else takes the place of
// what was there, and what the changes don't name stays.
void Merge(Json& document, const Json& changes);
}
