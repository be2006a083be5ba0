/*
 * Measures and draws single letters with SDL_ttf. Advance and Kerning measure at 256 pixels and
 * divide by that, so their lengths fit a font of height 1, while Rasterise works at the size and
 * outline asked for. Advance and Rasterise pick the font through the same function, so a letter's
 * width and picture come from the same file. The maps kept here have no lock, so calls belong on
 * one thread.
 */
#include "engine/drawing/font.h"

#include "engine/drawing/picture.h"
#include "engine/drawing/text.h"

#include <SDL_ttf.h>
#include <fmt/format.h>

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>

namespace engine
{
namespace
{
constexpr int MeasuredPixels = 256;
// Players write their names in letters that the game's own font lacks, as Greek and Cyrillic ones.
constexpr const char* SpareFile = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";

TTF_Font* Open(const char* file, int pixels, int outline)
{
    static auto& open = *new std::map<std::tuple<std::string_view, int, int>, TTF_Font*>; // for the whole run
    // The outline is a setting of the opened font, so each outline width needs a font of its own.
    // The key only views the file name, which must outlive the map. A failed opening leaves null
    // here, and the next call tries again.
    auto& font = open[{file, pixels, outline}];
    if (font)
        return font;
    if (!TTF_WasInit() && TTF_Init() != 0)
        throw std::runtime_error(fmt::format("Starting the text drawing: {}", TTF_GetError()));
    font = TTF_OpenFont(file, pixels);
    if (!font)
        throw std::runtime_error(
            fmt::format("Opening the font {} (Debian: fonts-quicksand): {}", file, TTF_GetError()));
    TTF_SetFontHinting(font, TTF_HINTING_NONE);
    TTF_SetFontOutline(font, outline);
    return font;
}

TTF_Font* OpenFor(char32_t character, int pixels, int outline)
{
    static const bool hasSpare = std::filesystem::exists(SpareFile);
    TTF_Font* own = Open(Font::File, pixels, outline);
    return !hasSpare || TTF_GlyphIsProvided32(own, character) ? own : Open(SpareFile, pixels, outline);
}

float Width(const std::u32string& characters)
{
    int width = 0;
    TTF_SizeUTF8(Open(Font::File, MeasuredPixels, 0), Utf8(characters).c_str(), &width, nullptr);
    return static_cast<float>(width) / MeasuredPixels;
}
}

float Font::Advance(char32_t character)
{
    static std::map<char32_t, float> known;
    auto [entry, isNew] = known.try_emplace(character, 0.0f);
    if (isNew)
    {
        int advance = 0;
        TTF_GlyphMetrics32(OpenFor(character, MeasuredPixels, 0), character, nullptr, nullptr, nullptr, nullptr,
                           &advance);
        entry->second = static_cast<float>(advance) / MeasuredPixels;
    }
    return entry->second;
}

float Font::Kerning(char32_t left, char32_t right)
{
    if (left <= ' ' || right <= ' ')
        return 0;
    static std::map<std::pair<char32_t, char32_t>, float> known;
    // For "To" this is HToH - HTH - HoH + HH: the widths cancel out and the kerning between T and
    // o is left, below 0 where they stand closer.
    auto [entry, isNew] = known.try_emplace({left, right}, 0.0f);
    // The library applies the font's kerning but has no question for it. Nothing moves closer to an H.
    if (isNew)
        entry->second =
            Width({U'H', left, right, U'H'}) - Width({U'H', left, U'H'}) - Width({U'H', right, U'H'}) + Width(U"HH");
    return entry->second;
}

std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> Font::Rasterise(const GlyphKey& glyph, GlyphPlace& place)
{
    TTF_Font* font = OpenFor(glyph.character, glyph.pixels, glyph.outline);
    SurfacePtr letter(TTF_RenderGlyph32_Blended(font, glyph.character, {255, 255, 255, 255}), SDL_FreeSurface);
    int left = 0;
    TTF_GlyphMetrics32(font, glyph.character, &left, nullptr, nullptr, nullptr, nullptr);
    // Without a picture, a surface of one pixel lets the lines below still read a size.
    if (!letter)
        letter = NewSurface(1, 1);
    // The picture starts at the pen, or at the letter where that reaches further left; an outline adds its width.
    float baseline = static_cast<float>(TTF_FontAscent(font) - glyph.outline);
    // With y up, an ascent of 40 and a height of 50 without outline put the lower edge at -10.
    place = {static_cast<float>(std::min(left, 0) - glyph.outline), baseline - static_cast<float>(letter->h),
             static_cast<float>(letter->w), static_cast<float>(letter->h)};
    return Premultiplied(std::move(letter));
}
}
