#pragma once

#include "engine/drawing/text.h"
#include "engine/visuals/renderer.h"

#include <optional>
#include <string>

namespace engine
{
// A text in the world, in the middle of its object: the points above a bubble, the number on a crate. It is sorted and
// minds masks like a sprite. Its style's lengths are those of a canvas, so both show it at the same size.
class TextRenderer : public Renderer
{
public:
    static void Describe(Fields<TextRenderer>& fields);

    const std::string& Text() const { return _text; }
    void SetText(std::string text);
    const TextStyle& Style() const { return _style; }

    void Draw(Painter& painter) override;

private:
    std::string _text;
    TextStyle _style;
    std::optional<TextLayout> _layout; // once it was seen
};
}
