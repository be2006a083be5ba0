#pragma once

#include "grid/views/colored_bubble_view.h"

namespace velmora
{
// An item whose pictures come in tones ("items/fruit:red"): all of them take that of its first colour.
class ToneColorBubble : public AColoredBubbleView
{
protected:
    void ChangeColorFromType(const Colors& colors) override;
};
}
