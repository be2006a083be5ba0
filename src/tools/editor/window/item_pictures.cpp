#include "tools/editor/window/item_pictures.h"

#include "engine/drawing/window.h"

#include <SDL.h>
#include <imgui.h>

namespace velmora
{
namespace
{
constexpr int PerRow = 10;
constexpr int Pixels = 128;           // of one picture
constexpr float PictureOfCell = 1.04f; // as the grid of a level shows them
constexpr float Gap = 0.05f;          // around each, so that none shows its neighbour's edge

// Rockets have one picture, which points up.
float AngleOf(GridItemType type)
{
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

// The painter leaves colours that have their opacity in them already.
void BlendAsPainted(SDL_Texture* texture)
{
    SDL_SetTextureBlendMode(texture, SDL_ComposeCustomBlendMode(
                                         SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                         SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));
}
}

void ItemPictures::Paint()
{
    for (auto& bubble : _settings.Bubbles())
        if (bubble.Sprite)
            _places.emplace(bubble.Type, static_cast<int>(_places.size()));
    int rows = (static_cast<int>(_places.size()) + PerRow - 1) / PerRow;
    _sheet = Make<RenderTexture>(Vec2Int{PerRow * Pixels, rows * Pixels});

    auto& painter = _painter.emplace(*Window::Shown());
    auto height = static_cast<float>(rows);
    painter.Begin({.size = height / 2}, Color{0, 0, 0, 0}, _sheet.get());
    for (auto [type, place] : _places)
    {
        Vec2 middle{static_cast<float>(place % PerRow) + 0.5f - PerRow / 2.f,
                    height / 2 - static_cast<float>(place / PerRow) - 0.5f};
        constexpr float Size = 1 - 2 * Gap;
        painter.DrawSprite(_settings.GetBubbleSettingsByType(type)->Sprite, Matrix::Place(middle, AngleOf(type), {1, 1}),
                           Rect::Around({}, {Size, Size}));
    }
    painter.End();
}

void ItemPictures::Draw(ImDrawList& list, GridItemType type, const ImVec2& middle, float cell, float opacity)
{
    if (!_sheet)
        Paint();
    auto place = _places.find(type);
    if (place == _places.end())
    {
        auto name = std::string(EnumName(type));
        list.AddText(ImGui::GetFont(), cell / 5, {middle.x - cell / 2, middle.y - cell / 10}, IM_COL32_WHITE, name.c_str());
        return;
    }
    BlendAsPainted(_sheet->texture.get());
    float half = cell * PictureOfCell / 2;
    float column = static_cast<float>(place->second % PerRow), row = static_cast<float>(place->second / PerRow);
    float rows = static_cast<float>(_sheet->size.y / Pixels);
    auto part = static_cast<int>(opacity * 255);
    list.AddImage(_sheet->texture.get(), {middle.x - half, middle.y - half}, {middle.x + half, middle.y + half},
                  {(column + Gap) / PerRow, (row + Gap) / rows}, {(column + 1 - Gap) / PerRow, (row + 1 - Gap) / rows},
                  IM_COL32(part, part, part, part));
}
}
