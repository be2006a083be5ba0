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
}
