/*
 * Draws a marker with its coordinates over the cells of the level's grid, and takes the markers
 * away on the next call. Their common parent, found by its name under the bubble container, is the
 * only record that the grid is shown. CreateMarker and SetText also serve on their own for other
 * markers.
 */
#include "grid/views/bubble_debug_util.h"

#include "engine/scene/template.h"
#include "engine/visuals/sprite_renderer.h"
#include "engine/widgets/label.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_level.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// A fixed depth, whatever hangs on the grid at the moment.
constexpr int Rows = 50;
}

void BubbleDebugUtil::DrawGrid(Container& container)
{
    auto& bubbles = container.Resolve<BubbleLevel>().BubbleContainer();
    // The name must match the one given to Create below, or a second call would draw another grid
    // over the first.
    if (auto* shown = bubbles.Find("DebugGrid"))
        return shown->Destroy();
    auto& level = container.Resolve<IBubbleLevelVo>();
    auto& positions = container.Resolve<IBubbleDynamicUtils>();
    auto& grid = SceneObject::Create("DebugGrid", &bubbles);
    // Rows may differ in width, so it is asked for row by row. The cell in column 3 of row 2 is
    // named and labelled 3_2.
    for (int y = 0; y < Rows; y++)
        for (int x = 0; x < level.GetRowWidth(y); x++)
        {
            auto name = fmt::format("{}_{}", x, y);
            auto& marker = CreateMarker(name, grid);
            marker.SetLocalPosition(positions.LocalPositionFromGridCoordinates({x, y}));
            marker.SetLocalScale(container.Resolve<IDynamicBubbleGameSettings>().BubbleSize());
            SetText(marker, name);
        }
}

SceneObject& BubbleDebugUtil::CreateMarker(std::string name, SceneObject& parent, Color color)
{
    auto& marker = Instantiate("debug_bubble", &parent);
    marker.SetName(std::move(name));
    marker.Require<SpriteRenderer>().SetTint(color);
    return marker;
}

void BubbleDebugUtil::SetText(const SceneObject& marker, std::string text)
{
    // The result is used unchecked, so a marker needs a Label among its children, as the template
    // debug_bubble must have.
    marker.GetInChildren<Label>(true)->SetText(std::move(text));
}
}
