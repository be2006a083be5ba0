/*
 * Paints the items that have a sprite into one sheet and copies single pictures from it into
 * ImGui's draw lists. The first Draw calls Paint, which numbers the types in _places and renders
 * each at its number; later calls only look the number up. Paint and Draw must agree on columns,
 * rows and gap, or the wrong part of the sheet is shown.
 */
#include "tools/editor/window/item_pictures.h"

#include "engine/drawing/window.h"

#include <SDL.h>
#include <imgui.h>

#include <algorithm>

namespace velmora
{
namespace
{
constexpr int PerRow = 10;
constexpr int Pixels = 128;            // of one picture
constexpr float PictureOfCell = 1.04f; // as the grid of a level shows them
constexpr float Gap = 0.05f;           // around each, so that none shows its neighbour's edge

// Rockets have one picture, which points up.
float AngleOf(GridItemType type)
{
    // Degrees away from upward, positive to the left.
    switch (type)
    {
    case GridItemType::RocketLeft:
        return 90;
    case GridItemType::RocketTopLeft:
        return 30;
    case GridItemType::RocketTopRight:
        return -30;
    case GridItemType::RocketRight:
        return -90;
    default:
        return 0;
    }
}

// Some are put together from several sprites in the grid, and panels elsewhere show one of them. A name that ends with
// a colon takes the colour.
struct Composed
{
    std::string_view sprite;
    std::vector<std::string> parts;
};
// Parts are painted in this order, so later ones lie over earlier ones.
const Composed Composition[] = {
    {"items/butterfly_left", {"items/butterfly_left:", "items/butterfly_right:", "items/butterfly_body"}},
    {"items/energy_bubble", {"items/energy_bubble:", "items/energy_core", "items/energy_gloss"}},
    {"items/golem_top", {"items/golem_bottom", "items/golem_top", "items/golem_lids"}},
    {"items/clone", {"items/clone", "items/clone_face"}},
    {"items/otter", {"items/otter_paws", "items/otter"}},
    {"items/egg_top", {"items/egg_bottom", "items/egg_top", "items/nest"}},
    {"items/paint_pot", {"items/paint_brush", "items/paint_pot"}},
    {"items/cannon_barrel", {"items/cannon_base", "items/cannon_barrel"}},
};

std::vector<Sprite> PartsOf(const BubbleSettings& bubble)
{
    if (bubble.Type == GridItemType::GolemOpened) // awake
        return {Sprite("items/golem_bottom"), Sprite("items/golem_top"), Sprite("items/golem_eyes")};
    std::string_view name = bubble.Sprite.Name();
    auto colon = name.find(':');
    auto tone = colon == name.npos ? "" : name.substr(colon + 1);
    // A sprite "items/energy_bubble:red" is found without its colour, and its first part becomes
    // "items/energy_bubble:red" again, while the core and the gloss stay plain.
    auto composed = std::ranges::find(Composition, name.substr(0, colon), &Composed::sprite);
    if (composed == std::end(Composition))
        return {bubble.Sprite};
    std::vector<Sprite> parts;
    for (auto& part : composed->parts)
        parts.emplace_back(part.ends_with(':') ? part + std::string(tone) : part);
    return parts;
}

// The painter leaves colours that have their opacity in them already.
void BlendAsPainted(SDL_Texture* texture)
{
    // The colour is added as it is, and only what lies beneath is dimmed by the opacity. Ordinary
    // blending would multiply by the opacity twice and darken soft edges.
    SDL_SetTextureBlendMode(texture,
                            SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                                       SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                                       SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));
}
}

void ItemPictures::Paint()
{
    // A type that comes twice keeps its first number and the map doesn't grow, so the numbers have
    // no holes.
    for (auto& bubble : _settings.Bubbles())
        if (bubble.Sprite)
            _places.emplace(bubble.Type, static_cast<int>(_places.size()));
    // Rounds up: 23 pictures need 3 rows.
    int rows = (static_cast<int>(_places.size()) + PerRow - 1) / PerRow;
    _sheet = Make<RenderTexture>(Vec2Int{PerRow * Pixels, rows * Pixels});

    auto& painter = _painter.emplace(*Window::Shown());
    auto height = static_cast<float>(rows);
    painter.Begin({.size = height / 2}, Color{0, 0, 0, 0}, _sheet.get());
    for (auto [type, place] : _places)
    {
        // One unit is one picture, with zero in the sheet's middle and y upwards. In 3 rows, place
        // 12 lies at -2.5, 0.
        Vec2 middle{static_cast<float>(place % PerRow) + 0.5f - PerRow / 2.f,
                    height / 2 - static_cast<float>(place / PerRow) - 0.5f};
        constexpr float Size = 1 - 2 * Gap;
        for (auto& part : PartsOf(*_settings.GetBubbleSettingsByType(type)))
            painter.DrawSprite(part, Matrix::Place(middle, AngleOf(type), {1, 1}), Rect::Around({}, {Size, Size}));
    }
    painter.End();
}

void ItemPictures::Draw(ImDrawList& list, GridItemType type, const ImVec2& middle, float cell, float opacity)
{
    // Put off until something is drawn, because painting needs a window.
    if (!_sheet)
        Paint();
    auto place = _places.find(type);
    if (place == _places.end())
    {
        auto name = std::string(EnumName(type));
        list.AddText(ImGui::GetFont(), cell / 5, {middle.x - cell / 2, middle.y - cell / 10}, IM_COL32_WHITE,
                     name.c_str());
        return;
    }
    BlendAsPainted(_sheet->texture.get());
    float half = cell * PictureOfCell / 2;
    // Place 12 is column 2, row 1; in 3 rows it spans 0.205 to 0.295 across and 0.35 to 0.65 down.
    float column = static_cast<float>(place->second % PerRow), row = static_cast<float>(place->second / PerRow);
    float rows = static_cast<float>(_sheet->size.y / Pixels);
    // The opacity goes into all four channels, as the sheet's colours already contain theirs: 0.5
    // gives 127 in each.
    auto part = static_cast<int>(opacity * 255);
    list.AddImage(_sheet->texture.get(), {middle.x - half, middle.y - half}, {middle.x + half, middle.y + half},
                  {(column + Gap) / PerRow, (row + Gap) / rows}, {(column + 1 - Gap) / PerRow, (row + 1 - Gap) / rows},
                  IM_COL32(part, part, part, part));
}
}
