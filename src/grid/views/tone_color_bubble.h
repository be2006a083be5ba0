#pragma once

#include "grid/views/colored_bubble_view.h"

namespace velmora
{
// Shows the pictures on an object and below it that come in tones ("items/fruit:red") in that of the colour.
void ShowTone(SceneObject& object, GridItemColor color);

// An item whose pictures come in tones : all of them take that of its first colour.
class ToneColorBubble : public AColoredBubbleView
{
protected:
    void ChangeColorFromType(const Colors& colors) override { ShowTone(Object(), colors.at(0)); }
};
}
