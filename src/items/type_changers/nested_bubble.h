#pragma once

#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// Shows an item as another one that was made for it and isn't on the grid. The item keeps its id, its place and its
// collider; the new look comes into it, follows its type, and hands over its pop effect. The old look goes when the
// new one has faded in.
void ReplaceLook(IBubbleView& item, IBubbleView& newLook, PopEffectPool& popEffectPool, float fadeSeconds);
}
