#pragma once

#include "engine/base/math.h"
#include "engine/container/container.h"
#include "game.h"

#include <string>

namespace engine
{
class SceneObject;
}

namespace velmora
{
// Pictures over the level for those who work on it. Developers switch them on; players never see them.
struct BubbleDebugUtil
{
    // While somebody aims: how large the shot is at its end, and the free places around it.
    static inline bool DebugEnabled = false;

    // Writes its number into every cell of the grid, or takes the numbers away again.
    static void DrawGrid(Container& container);
    // A ring as large as a bubble, with a text in it.
    static SceneObject& CreateMarker(std::string name, SceneObject& parent, Color color = {});
    static void SetText(const SceneObject& marker, std::string text);
};
}
