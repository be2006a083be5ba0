/*
 * Writes ids and items as text, an item as id, colon and type name.
 */
#include "grid/grid_item.h"

#include <fmt/format.h>

namespace velmora
{
std::string ToString(GridItemId id)
{
    return fmt::to_string(id.Payload);
}

std::string ToString(const GridItem& item)
{
    return fmt::format("{}:{}", item.Id.Payload, EnumName(item.Type));
}
}
