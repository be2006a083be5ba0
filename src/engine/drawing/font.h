#pragma once

#include "engine/base/math.h"

#include <functional>
#include <memory>

struct SDL_Surface;

namespace engine
{
// One letter as it is kept on the graphics card.
struct GlyphKey
{
    char32_t character = 0;
    int pixels = 0;  // height of the font
    int outline = 0; // grown by so many pixels; 0 for the letter itself
    bool operator==(const GlyphKey&) const = default;
};

// Where a letter's pixels lie around the pen, in pixels, y up.
using GlyphPlace = Rect;

// The game's letters: big, bold and round. Lengths are for a font of height 1, the same at every size, so a text
// breaks into the same lines on every screen.
struct Font
{
    static constexpr const char* File = "/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf";
    static constexpr float Ascent = 1;
    static constexpr float Descent = 0.25f;
    static constexpr float LineHeight = Ascent + Descent;

    static float Advance(char32_t character);
    // How much closer two letters stand than their widths say: "To", "AV".
    static float Kerning(char32_t left, char32_t right);
    static std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> Rasterise(const GlyphKey& glyph, GlyphPlace& place);
};
}

template <>
struct std::hash<engine::GlyphKey>
{
    std::size_t operator()(const engine::GlyphKey& key) const
    {
        return std::size_t{key.character} << 32 | static_cast<std::size_t>(key.pixels << 16 | key.outline);
    }
};
