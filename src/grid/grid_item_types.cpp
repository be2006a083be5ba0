/*
 * Answers questions about matching and naming by going through the constant sets of the header.
 * Results follow the order of those tables, not that of the types passed in.
 */
#include "grid/grid_item_types.h"

#include <algorithm>

namespace velmora::GridItemTypes
{
bool IsMatchable(GridItemType type)
{
    return std::ranges::any_of(Matches, [&](auto& group) { return group.Contains(type); });
}

// BlueRed brings the whole red group, then the whole blue one, and is itself in both.
std::vector<GridItemType> GetMatchColor(const std::vector<GridItemType>& types)
{
    std::vector<GridItemType> matching;
    for (auto& group : Matches)
        if (std::ranges::any_of(types, [&](auto type) { return group.Contains(type); }))
            matching.insert(matching.end(), group.begin(), group.end());
    return matching;
}

// One set must hold all the types: a creature together with a fruit gets no name.
std::optional<std::string_view> TryGetGridItemTypesName(const std::vector<GridItemType>& types)
{
    constexpr std::pair<const GridItemTypeSet*, std::string_view> Names[] = {
        {&Creatures, "Creatures"}, {&Fruits, "Fruits"}, {&Hats, "Hats"}, {&Coins, "Coins"}};
    for (auto [family, name] : Names)
        if (std::ranges::all_of(types, [&](auto type) { return family->Contains(type); }))
            return name;
    return {};
}

// BlueRed gives Red, then Blue, as the red row comes first.
std::vector<GridItemType> GetColors(GridItemType type)
{
    std::vector<GridItemType> colors;
    for (auto& [color, matching] : MatchesByColor)
        if (matching.Contains(type))
            colors.push_back(color);
    return colors;
}

std::array<GridItemType, 6> GetEmptyColorArray()
{
    // Has no defined content until it is filled.
    std::array<GridItemType, 6> colors;
    colors.fill(Empty);
    return colors;
}
}
