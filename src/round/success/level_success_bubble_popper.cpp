/*
 * Replaces each given view with a pop effect and announces it.
 */
#include "round/success/level_success_bubble_popper.h"

#include "engine/scene/scene_object.h"

namespace velmora
{
void LevelSuccessBubblePopper::PopEverything(const std::vector<IBubbleView*>& views)
{
    for (IBubbleView* view : views)
    {
        // The position is read while the object still stands; the effect is an object of its own
        // and outlasts it.
        _popEffect.Create().SetPosition(view->Object().Position());
        view->Object().Destroy();
        Tell("The grid pops", Popped, *view);
    }
}
}
