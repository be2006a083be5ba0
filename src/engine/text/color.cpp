/*
 * Turns #RRGGBB, #RRGGBBAA or a $name from the palette into four parts from 0 to 1, and other text
 * into nothing.
 */
#include "engine/text/color.h"

#include "engine/text/palette.h"

#include <charconv>

namespace engine
{
std::optional<Color> ParseColor(std::string_view text)
{
    if (text.starts_with('$'))
    {
        const std::string* named = PaletteColor(text.substr(1));
        // A name that leads to another name is refused, so the recursion goes one step deep.
        return named && !named->starts_with('$') ? ParseColor(*named) : std::nullopt;
    }
    std::uint32_t value = 0;
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return {};
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (error != std::errc{} || end != text.data() + text.size())
        return {};
    // Six digits get full alpha: FF8000 becomes FF8000FF, which gives 1, about 0.5, 0 and 1.
    if (text.size() == 7)
        value = value << 8 | 0xFF;
    auto part = [&](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}
}
