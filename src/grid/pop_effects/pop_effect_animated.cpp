/*
 * Finds the item's view by id and returns the pop animation of the PopEffectAnimated within it, or
 * a finished task if either is missing.
 */
#include "grid/pop_effects/pop_effect_animated.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationAwaiterPopEffect> AnimationAwaiterPopEffectRegistered;
}

Task<> AnimationAwaiterPopEffect::PlayAsyncImplementation(GridItemId id)
{
    auto* view = _views->Get(id);
    auto* item = view ? view->Object().GetInChildren<PopEffectAnimated>() : nullptr;
    return item ? item->AnimatePopAsync() : DoneTask();
}
}
