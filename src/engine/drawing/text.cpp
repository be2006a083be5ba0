/*
 * Lays out text with tags: which letters there are, how they look and where they stand in a box.
 * Parsed reads the tags once; Place() then starts from its untouched letters as often as needed,
 * breaks them into lines, aligns these in the box and measures the result. The constructor places
 * the text at full size, shrinks it if it doesn't fit, and then evens out centred lines. These
 * steps share _shrink and _size, so their order matters. Heights grow upwards, and a letter's pen
 * lies on its baseline.
 */
#include "engine/drawing/text.h"

#include "engine/drawing/font.h"
#include "engine/text/color.h"
#include "engine/text/numbers.h"

#include <array>

namespace engine
{
namespace
{
constexpr float WidestLetter = 1.25f; // of the font's height
constexpr float Overhang = 0.2f;      // of a letter's size: how far it may lean out of its own width and line
constexpr float SmallestStep = 0.02f; // auto-sizing tries no finer than this part of the full size

// A number with an optional unit: "40", ".5em", "80%".
std::optional<float> Length(std::string_view text, float em)
{
    if (text.ends_with("em"))
        return ParseNumber<float>(text.substr(0, text.size() - 2)).transform([&](float value) { return value * em; });
    if (text.ends_with("%"))
        return ParseNumber<float>(text.substr(0, text.size() - 1))
            .transform([&](float value) { return value * em / 100; });
    return ParseNumber<float>(text);
}

// Adds up the widths that BreakIntoLines() has set, so the letters must have been placed before. A
// blank or a line break starts the count again.
float LongestWord(const std::vector<TextLayout::Letter>& letters)
{
    float longest = 0, length = 0;
    for (auto& letter : letters)
    {
        length = letter.character <= ' ' ? 0 : length + letter.width;
        longest = std::max(longest, length);
    }
    return longest;
}
}

std::u32string Characters(std::string_view utf8)
{
    std::u32string result;
    for (std::size_t at = 0; at < utf8.size();)
    {
        auto first = static_cast<unsigned char>(utf8[at++]);
        // How many bytes should follow the first; -1 for 0x80 to 0xC1, which can't begin a
        // character.
        int more = first < 0x80 ? 0 : first >= 0xF0 && first < 0xF8 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : -1;
        // The mask keeps the first byte's share of the bits. For C3 A9 that is 3, and the next
        // byte makes it 3 << 6 | 0x29 = 0xE9.
        char32_t character = more <= 0 ? first : first & (0x3F >> more);
        for (; more > 0 && at < utf8.size() && (utf8[at] & 0xC0) == 0x80; more--)
            character = character << 6 | (utf8[at++] & 0x3F);
        // A sequence that breaks off leaves more above 0 and becomes one replacement character.
        // The byte that broke it wasn't consumed and is read as a new beginning.
        result += more == 0 && character <= 0x10FFFF ? character : U'\uFFFD';
    }
    return result;
}

std::string Utf8(std::u32string_view characters)
{
    std::string result;
    for (char32_t character : characters)
    {
        int more = character < 0x80 ? 0 : character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
        constexpr std::array First{0x00, 0xC0, 0xE0, 0xF0};
        // The first byte takes the highest bits, the loop the rest in sixes: 0xE9 becomes 0xC0 | 3
        // and 0x80 | 0x29.
        result += static_cast<char>(First[static_cast<std::size_t>(more)] | character >> 6 * more);
        while (more-- > 0)
            result += static_cast<char>(0x80 | (character >> 6 * more & 0x3F));
    }
    return result;
}

// The text without its tags: letters with their looks, not yet in their places.
struct TextLayout::Parsed
{
    struct Look
    {
        Color color;
        float size;
        // The width of the cell that a letter gets, or 0 for its natural width.
        float monospace = 0;
        // Index into links, or -1 outside of any.
        int link = -1;
    };

    std::vector<Letter> letters;
    // Runs parallel to letters, one entry for each; Add() keeps the two in step.
    std::vector<float> monospace;
    std::vector<std::string> links;
    std::vector<std::pair<std::string, Look>> open; // each tag with the look before it
    Look look;

    Parsed(std::string_view text, const TextStyle& style)
        : look{style.color, style.size}
    {
        while (!text.empty())
        {
            auto close = style.tags && text.front() == '<' ? text.find('>') : text.npos;
            // A tag that Apply() refuses is shown as it is written, like a '<' without a '>'.
            if (close != text.npos && Apply(text.substr(1, close - 1), style))
                text.remove_prefix(close + 1);
            else
            {
                // Searching from the second character makes sure that a refused '<' is consumed;
                // otherwise the loop would stand still. Cutting at '<' can't split a character,
                // since UTF-8 has no such byte inside longer ones.
                auto next = text.find('<', 1);
                for (char32_t character : Characters(text.substr(0, next)))
                    if (character != '\r')
                        Add(character);
                text.remove_prefix(std::min(next, text.size()));
            }
        }
    }

    void Add(char32_t character, Sprite sprite = {})
    {
        letters.push_back({character, {}, look.size, look.color, 0, look.link, std::move(sprite)});
        monospace.push_back(look.monospace);
    }

    // Returns false for what isn't a known tag or has a wrong value, and then has changed nothing,
    // since the caller shows the tag as text.
    bool Apply(std::string_view tag, const TextStyle& style)
    {
        if (tag == "br")
            return Add('\n'), true;
        if (tag.starts_with('/'))
            return Close(tag.substr(1));

        auto equals = tag.find('=');
        auto name = tag.substr(0, equals);
        auto value = equals == tag.npos ? "" : tag.substr(equals + 1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"')
            value = value.substr(1, value.size() - 2);
        if (name == "sprite")
            return Add(U'\uFFFC', Sprite(value)), true;

        Look changed = look;
        if (name == "color")
        {
            auto color = ParseColor(value);
            if (!color)
                return false;
            // Text whose style is half transparent stays so in coloured parts. The style's alpha
            // counts, not that of an enclosing tag, so nested colours don't fade each other.
            changed.color = color->WithAlpha(color->a * style.color.a);
        }
        else if (name == "size" || name == "mspace")
        {
            // Relative to the size around the tag: 50% within 50% of 40 is 10.
            auto length = Length(value, look.size);
            if (!length)
                return false;
            (name == "size" ? changed.size : changed.monospace) = *length;
        }
        else if (name == "link")
        {
            changed.link = static_cast<int>(links.size());
            links.emplace_back(value);
        }
        else if (name != "b") // the font is bold already
            return false;
        open.emplace_back(name, look);
        look = changed;
        return true;
    }

    bool Close(std::string_view name)
    {
        // Finds the innermost open tag of that name. Tags opened inside it end with it: after
        // "<color=red><size=80%>a</color>" both colour and size are back to what they were.
        auto tag = std::find_if(open.rbegin(), open.rend(), [&](const auto& entry) { return entry.first == name; });
        if (tag == open.rend())
            return false;
        look = tag->second;
        // The base of the next reverse iterator points at the tag itself, so it goes along with
        // all that were opened later.
        open.erase(std::next(tag).base(), open.end());
        return true;
    }
};

struct TextLayout::Line
{
    // `to` is one past the last and includes the blank or line break that ended the line.
    std::size_t from, to; // its letters
    // The width reaches from the line's start to its last visible letter, leading blanks included.
    float width, height;
    float indent; // the blanks that it begins with
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, Rect box)
    : _text(text)
    , _style(style)
    , _box(box)
{
    // Place() comes first because ShrinkToFit() looks at the size it finds. Balancing comes last,
    // as it must keep the height that the final size of the letters gives.
    Parsed parsed(text, style);
    _links = parsed.links;
    Place(parsed, box);
    ShrinkToFit(parsed);
    BalanceLines(parsed);
}

void TextLayout::ShrinkToFit(const Parsed& text)
{
    // The small allowance keeps rounding errors from shrinking a text that fits exactly.
    auto fits = [&] { return _size.x <= _box.width + 0.01f && _size.y <= _box.height + 0.01f; };
    if (_style.minSize <= 0 || _style.minSize >= _style.size || fits())
        return;
    float small = _style.minSize / _style.size, large = 1;
    // Halves the range between a scale that is too large and one that fits. From 40 down to 20 it
    // begins with 0.5 to 1, tries 0.75 and ends after five tries. If nothing fits, `small` stays
    // at the smallest size allowed and the text sticks out.
    while (large - small > SmallestStep)
    {
        _shrink = (small + large) / 2;
        Place(text, _box);
        (fits() ? small : large) = _shrink;
    }
    // The last try may have been too large, so the text is placed once more.
    _shrink = small;
    Place(text, _box);
}

// Centred lines are about as long as each other: a last word alone looks forgotten.
void TextLayout::BalanceLines(const Parsed& text)
{
    float height = _size.y;
    bool hasLines = height > 1.5f * _style.size * _shrink * Font::LineHeight;
    if (!hasLines || !_style.wrap || _box.width <= 0 || _style.horizontal != HorizontalAlign::Center)
        return;
    float narrow = std::min(LongestWord(_letters), _box.width), wide = _box.width;
    auto placeWithin = [&](float width) { Place(text, Rect::Around(_box.Center(), {width, _box.height})); };
    // Looks for the narrowest width that needs no more height than the whole box did. `wide` is
    // known to be enough throughout, which is why it is the one used in the end.
    while (wide - narrow > _box.width * SmallestStep)
    {
        float width = (narrow + wide) / 2;
        placeWithin(width);
        (_size.y <= height + 0.01f ? wide : narrow) = width;
    }
    placeWithin(wide);
}

// Estimates generously where a text may reach, without laying it out. Bytes are counted as
// letters, of which there can't be more, and every '<' as a possible <br>.
Rect TextLayout::Reach(std::string_view text, const TextStyle& style, Rect box)
{
    constexpr float Anywhere = 1e6f;
    if (style.tags && text.contains("<size"))
        return Rect::Around(box.Center(), {Anywhere, Anywhere});
    float length = static_cast<float>(text.size()) * style.size * WidestLetter;
    auto lines =
        static_cast<float>(1 + std::ranges::count(text, '\n') + (style.tags ? std::ranges::count(text, '<') : 0));
    bool wraps = style.wrap && box.width > 0;
    // 20 bytes at size 10 have a length of 250; in a box 100 wide that adds 5 lines.
    if (wraps) // a line is at least half full, or the next word would stand on it
        lines += 2 * length / box.width;
    float height = lines * (style.size * Font::LineHeight + std::max(style.lineSpacing, 0.0f));
    float around = style.size + style.outline + std::max(std::abs(style.shadow.x), std::abs(style.shadow.y));
    // Doubled because the box is measured from its centre, while a text aligned to one edge may
    // stick out on the opposite side by its whole length.
    return Rect::Around(box.Center(), {box.width + 2 * around + (wraps ? 0 : 2 * length),
                                       std::max(box.height, 2 * height) + 2 * around});
}

void TextLayout::Place(const Parsed& text, Rect box)
{
    // Starts from fresh copies, since Align() adds to the pens and sizes are multiplied here.
    _letters = text.letters;
    for (Letter& letter : _letters)
        letter.size *= _shrink;
    Align(BreakIntoLines(text, box.width), box);
    _bounds = FindBounds();
}

// Each letter gets its place on its line.
std::vector<TextLayout::Line> TextLayout::BreakIntoLines(const Parsed& text, float mostWidth)
{
    std::vector<Line> lines;
    std::size_t from = 0, wordStart = 0; // where the line and its last word start
    float x = 0;
    float height = _style.size * _shrink; // of the largest letter; an empty line is as high as any

    auto endLine = [&](std::size_t to)
    {
        // Blanks at either end don't count, or centred lines would stand askew.
        std::size_t first = from, last = to;
        while (last > from && _letters[last - 1].character <= ' ')
            last--;
        while (first < last && _letters[first].character <= ' ')
            first++;
        float width = last > from ? _letters[last - 1].pen.x + _letters[last - 1].width : 0;
        float indent = last > from ? _letters[first].pen.x : 0;
        lines.push_back({from, to, width, height * Font::LineHeight, indent});
        from = wordStart = to;
        x = 0;
        height = _style.size * _shrink;
    };

    for (std::size_t i = 0; i < _letters.size(); i++)
    {
        Letter& letter = _letters[i];
        if (letter.character == '\n')
        {
            // The line break belongs to the line it ends and keeps a width of 0.
            letter.pen.x = x;
            endLine(i + 1);
            continue;
        }
        float monospace = text.monospace[i] * _shrink;
        // A sprite is as high as the letters' size: one of 2 by 1 units at size 40 is 80 wide.
        if (letter.sprite)
            letter.width = letter.size * letter.sprite.Size().x / letter.sprite.Size().y;
        else
            letter.width = Font::Advance(letter.character) * letter.size;
        // No kerning across a line's start or next to letters in cells, which would leave their
        // columns.
        if (i > from && monospace == 0 && text.monospace[i - 1] == 0)
            x += Font::Kerning(_letters[i - 1].character, letter.character) * letter.size;
        // Letters of one width stand in the middle of theirs.
        letter.pen.x = monospace > 0 ? x + (monospace - letter.width) / 2 : x;
        x += monospace > 0 ? monospace : letter.width;
        height = std::max(height, letter.size);
        if (letter.character == ' ')
            wordStart = i + 1;
        else if (_style.wrap && mostWidth > 0 && x > mostWidth + 0.01f && i > from)
        {
            // The word moves to the next line; one that is longer than a line is broken.
            std::size_t next = wordStart > from ? wordStart : i;
            endLine(next);
            // Goes back to the letter that begins the new line, and those already measured get new
            // places. With a width of 10 and letters 1 wide, "hello big world" overflows at the w,
            // and the second line starts there.
            i = next - 1;
        }
    }
    // Happens for an empty text too, so there is at least one line, and Align() can subtract one
    // from their number.
    endLine(_letters.size());
    return lines;
}

void TextLayout::Align(const std::vector<Line>& lines, Rect box)
{
    _size = {};
    for (const Line& line : lines)
    {
        _size.x = std::max(_size.x, line.width);
        _size.y += line.height;
    }
    _size.y += _style.lineSpacing * _shrink * static_cast<float>(lines.size() - 1);

    float spareY = box.height - _size.y;
    // The spare height is negative when the text is too high: it then sticks out below, on both
    // sides or above, depending on the alignment.
    float top = box.Top() - (_style.vertical == VerticalAlign::Top      ? 0
                             : _style.vertical == VerticalAlign::Middle ? spareY / 2
                                                                        : spareY);
    for (const Line& line : lines)
    {
        float spareX = box.width - line.width;
        // Centres what is visible: in a box of 100, a line of width 40 with an indent of 10 starts
        // at 25, and its letters fill 35 to 65.
        float left = box.x + (_style.horizontal == HorizontalAlign::Left     ? 0
                              : _style.horizontal == HorizontalAlign::Center ? (spareX - line.indent) / 2
                                                                             : spareX);
        for (std::size_t i = line.from; i < line.to; i++)
            _letters[i].pen += Vec2{left, top - line.height * Font::Ascent / Font::LineHeight};
        top -= line.height + _style.lineSpacing * _shrink;
    }
}

Rect TextLayout::FindBounds() const
{
    if (_letters.empty())
        return {};
    float around = _style.outline + std::max(std::abs(_style.shadow.x), std::abs(_style.shadow.y));
    // Begins at a letter rather than at zero, or the origin would be part of the bounds.
    Vec2 low = _letters.front().pen, high = low;
    for (const Letter& letter : _letters)
    {
        float more = letter.size * Overhang + around;
        low.x = std::min(low.x, letter.pen.x - more);
        low.y = std::min(low.y, letter.pen.y - letter.size * Font::Descent - more);
        high.x = std::max(high.x, letter.pen.x + letter.width + more);
        high.y = std::max(high.y, letter.pen.y + letter.size * Font::Ascent + more);
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::optional<std::string> TextLayout::LinkAt(Vec2 point) const
{
    for (const Letter& letter : _letters)
    {
        // The box goes from the descent below the baseline up by a full line height, so a link can
        // also be hit between and above its low letters. The point is in the same coordinates as
        // the box of the layout.
        Rect box{letter.pen.x, letter.pen.y - Font::Descent * letter.size, letter.width,
                 Font::LineHeight * letter.size};
        if (letter.link >= 0 && box.Contains(point))
            return _links[static_cast<std::size_t>(letter.link)];
    }
    return {};
}
}
