/*
 * Draws a text with a layout that is made when the text is first in view and kept until the text
 * changes.
 */
#include "engine/visuals/text_renderer.h"

#include "engine/widgets/canvas.h"
#include "engine/widgets/text_styles.h"

namespace engine
{
namespace
{
const RegisterComponent<TextRenderer> TextRendererRegistered;
}

void TextRenderer::Describe(Fields<TextRenderer>& fields)
{
    fields("text", &TextRenderer::_text)("style", &TextRenderer::_style).Of<Renderer>();
}

void TextRenderer::SetText(std::string text)
{
    if (text == _text)
        return;
    _text = std::move(text);
    _layout.reset();
}

void TextRenderer::Draw(Painter& painter)
{
    // The layout is in canvas units: 100 of them become one world unit.
    constexpr float Scale = 1 / Canvas::UnitsPerWorldUnit;
    Matrix place = Object().World() * Matrix{Scale, 0, 0, Scale, 0, 0};
    // The reach is judged without a layout, so a text out of view never has to be laid out.
    if (!painter.Sees(place, TextLayout::Reach(_text, _style, {})))
        return;
    if (!_layout)
    {
        TextStyle style = _style;
        style.minSize = 0; // it has no box to fit in
        _layout.emplace(_text, style, Rect{});
    }
    painter.DrawText(*_layout, place, GetPaint());
}
}
