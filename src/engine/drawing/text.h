#pragma once

#include "engine/drawing/sprite.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
enum class HorizontalAlign : unsigned char
{
    Left,
    Center,
    Right
};

enum class VerticalAlign : unsigned char
{
    Top,
    Middle,
    Bottom
};

// How a text looks. Lengths are in the units of the box it stands in.
struct TextStyle
{
    float size = 36;   // height of the font
    float minSize = 0; // above 0, a text too large for its box shrinks down to this
    Color color;
    HorizontalAlign horizontal = HorizontalAlign::Center;
    VerticalAlign vertical = VerticalAlign::Middle;
    bool wrap = true;
    bool tags = true; // otherwise a text is shown as it stands, as one that a player wrote
    float lineSpacing = 0;
    float outline = 0;
    Color outlineColor{0, 0, 0, 1};
    Vec2 shadow;
    Color shadowColor{0, 0, 0, 0.35f};
    bool operator==(const TextStyle&) const = default;
};

// A text with every letter in its place, ready to be drawn and to be asked what lies where.
//
// Rich text: <color=#rrggbb> <size=40> <size=80%> <mspace=.5em> <link=id> <sprite=name> <b> <br>, each closed by
// </...>. What isn't such a tag is shown as it stands.
class TextLayout
{
public:
    struct Letter
    {
        char32_t character;
        Vec2 pen; // on the line it stands on
        float size;
        Color color;
        float width;
        int link;      // index of its link, -1 without
        Sprite sprite; // a picture between the letters
    };

    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, Rect box);
    // Whether it was made from just this, so that it needn't be made anew.
    bool IsOf(std::string_view text, const TextStyle& style, Rect box) const
    {
        return box == _box && text == _text && style == _style;
    }

    // A box that no letter of the text would leave, told without placing one: what lies outside the view needs no
    // layout.
    static Rect Reach(std::string_view text, const TextStyle& style, Rect box);

    const TextStyle& Style() const { return _style; }
    const std::vector<Letter>& Letters() const { return _letters; }
    // What the text takes, which may be more than its box.
    Vec2 Size() const { return _size; }
    // No letter leaves it, nor what lies around the letters.
    const Rect& Bounds() const { return _bounds; }
    // How far auto-sizing has shrunk it, 1 for not at all.
    float Shrink() const { return _shrink; }
    // The id of the link under a point.
    std::optional<std::string> LinkAt(Vec2 point) const;

private:
    struct Parsed;
    struct Line;
    void ShrinkToFit(const Parsed& text);
    void BalanceLines(const Parsed& text);
    void Place(const Parsed& text, Rect box);
    std::vector<Line> BreakIntoLines(const Parsed& text, float mostWidth);
    void Align(const std::vector<Line>& lines, Rect box);
    Rect FindBounds() const;

    std::string _text;
    TextStyle _style;
    Rect _box{0, 0, -1, -1}; // none yet
    std::vector<Letter> _letters;
    std::vector<std::string> _links;
    Vec2 _size;
    Rect _bounds;
    float _shrink = 1;
};

// Text as single characters; a broken sequence becomes U+FFFD.
std::u32string Characters(std::string_view utf8);
std::string Utf8(std::u32string_view characters);
}
