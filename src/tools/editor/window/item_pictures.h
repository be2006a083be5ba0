#pragma once

#include "engine/drawing/painter.h"
#include "engine/drawing/render_texture.h"
#include "grid/bubble_game_settings.h"

#include <map>

struct ImDrawList;
struct ImVec2;

namespace velmora
{
// The game's own pictures of all that can stand in a grid, painted once for the editor's widgets.
class ItemPictures
{
public:
    explicit ItemPictures(const IBubbleGameSettings& settings)
        : _settings(settings)
    {
    }

    // For a cell this wide, around its middle. What has no picture shows its name.
    void Draw(ImDrawList& list, GridItemType type, const ImVec2& middle, float cell, float opacity = 1);

private:
    void Paint();

    const IBubbleGameSettings& _settings;
    std::optional<Painter> _painter; // the sheet is its own
    std::shared_ptr<RenderTexture> _sheet;
    std::map<GridItemType, int> _places;
};
}
