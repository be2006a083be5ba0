#pragma once

#include "game.h"

#include <string_view>

// What grid items are called in scenes and templates.
namespace velmora
{
// What an item is drawn with, at rest and while it flies.
namespace SortingLayers
{
inline constexpr std::string_view Default = "Default";
inline constexpr std::string_view Animations = "Animations";
}

namespace Tags
{
inline constexpr std::string_view Bubble = "Bubble";
inline constexpr std::string_view Edge = "Edge"; // the sides of the grid
}

// By which casts and flying bubbles tell what is what.
namespace Layers
{
inline constexpr int Default = 0;
inline constexpr int Detached = 8;     // bubbles that have left the grid
inline constexpr int Bounds = 9;       // the walls
inline constexpr int BubbleGame = 10;  // bubbles that hang on the grid
inline constexpr int BubbleGame2 = 15; // what the aim has chosen for a shot to meet
constexpr int Mask(auto... layers)
{
    return (0 | ... | (1 << layers));
}
}
}
