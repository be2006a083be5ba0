/*
 * Draws a text and tells where its letters and links stand, all from one kept layout. Setters only
 * store their values; whoever needs the layout has it compared with the text, style and box, and
 * built anew if one of them differs. A second layout is kept for measuring.
 */
#include "engine/widgets/label.h"

#include "engine/drawing/painter.h"
#include "engine/widgets/text_styles.h"

namespace engine
{
namespace
{
const RegisterComponent<Label> LabelRegistered;
constexpr float Unlimited = 1e6f;

const TextLayout& Known(TextLayout& layout, const std::string& text, const TextStyle& style, Rect box)
{
    if (!layout.IsOf(text, style, box))
        layout = TextLayout(text, style, box);
    return layout;
}
}

void Label::Describe(Fields<Label>& fields)
{
    fields.Of<Graphic>();
    fields("text", &Label::_text)("style", &Label::_style);
    // What differs from the style.
    fields.Through("size", &Label::SetSize).Through("minSize", &Label::SetMinSize).Through("color", &Label::SetColor);
    fields.Through("align", &Label::SetAlign).Through("verticalAlign", &Label::SetVerticalAlign);
    fields.Through("wrap", &Label::SetWrap).Through("tags", &Label::SetTags);
}

const TextLayout& Label::Layout() const
{
    return Known(_layout, _text, _style, Object().LocalRect());
}

Vec2 Label::PreferredSize(float width) const
{
    TextStyle style = _style;
    // Without a width there is nothing to wrap at, and the text is measured in a practically
    // endless box.
    style.wrap = style.wrap && width > 0;
    // Measuring uses another box than drawing. With one layout for both, each would throw out the
    // other's.
    return Known(_preferred, _text, style, {0, 0, width > 0 ? width : Unlimited, Unlimited}).Size();
}

Vec2 Label::PenAt(std::size_t letter) const
{
    // An empty text stands where its first letter will.
    const auto& letters = Layout().Letters();
    if (letters.empty())
        return TextLayout("|", _style, Object().LocalRect()).Letters().front().pen;
    const auto& last = letters.back();
    // A number past the end means the place behind the last letter: with three letters, 3 and
    // above.
    return letter < letters.size() ? letters[letter].pen : last.pen + Vec2{last.width, 0};
}

std::optional<std::string> Label::LinkAt(Vec2 world) const
{
    return Layout().LinkAt(Object().ToLocal(world));
}

void Label::Draw(Painter& painter)
{
    const Matrix& place = Object().World();
    if (painter.Sees(place, TextLayout::Reach(_text, _style, Object().LocalRect())))
        painter.DrawText(Layout(), place, {.color = Tint()});
}
}
