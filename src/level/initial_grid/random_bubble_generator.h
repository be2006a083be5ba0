#pragma once

#include "grid/bubbles_game_field_repository.h"

#include <vector>

namespace velmora
{
// The colours that the level's fixed items have, in the order of their first appearance.
struct ActiveColorsProvider
{
    static std::vector<GridItemColor> GetActiveColors(const BubblesGameFieldRepository& repository);
};

// Gives the cells whose colour the level leaves open one of its active colours, or two different ones. Where the
// level has too few, the plain colours fill up.
struct RandomBubbleGenerator
{
    static void Generate(BubblesGameFieldRepository& repository, const std::vector<GridItemColor>& activeColors);
};
}
