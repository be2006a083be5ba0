#pragma once

#include "engine/drawing/text.h"
#include "engine/widgets/graphic.h"

#include <optional>
#include <string>

namespace engine
{
// A text on a canvas. TextLayout tells which tags it may hold.
class Label : public Graphic
{
public:
    static void Describe(Fields<Label>& fields);
    Label()
        : Graphic(false)
    {
    }

    const std::string& Text() const { return _text; }
    void SetText(std::string text) { _text = std::move(text); }
    const TextStyle& Style() const { return _style; }
    void SetSize(float size) { _style.size = size; }
    void SetMinSize(float size) { _style.minSize = size; }
    void SetColor(Color color) { _style.color = color; }
    void SetAlign(HorizontalAlign align) { _style.horizontal = align; }
    void SetVerticalAlign(VerticalAlign align) { _style.vertical = align; }
    void SetWrap(bool wrap) { _style.wrap = wrap; }
    void SetTags(bool tags) { _style.tags = tags; }

    // Where each letter stands, in the object's own space.
    const TextLayout& Layout() const;
    // The size that the text would like, with lines no longer than `width` if that is more than 0.
    Vec2 PreferredSize(float width = 0) const;
    // Where the letter with this number would stand, in the object's own space.
    Vec2 PenAt(std::size_t letter) const;
    // The id of the link there.
    std::optional<std::string> LinkAt(Vec2 world) const;

    void Draw(Painter& painter) override;

private:
    std::string _text;
    TextStyle _style;
    mutable TextLayout _layout;
    mutable TextLayout _preferred;
};
}
