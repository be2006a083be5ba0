/*
 * Plays a hand's demonstration in a loop until it is cancelled, and plays a closing effect when it
 * is to go. The loop has no exit of its own: it ends when something it awaits throws, as on a
 * cancelled token.
 */
#include "tutorials/hand_tutorial_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<HandTutorialView> HandTutorialViewRegistered;
}

void HandTutorialView::Describe(Fields<HandTutorialView>& fields)
{
    fields("finger", &HandTutorialView::_fingerTransform);
    fields("moveEffect", &HandTutorialView::_moveEffect);
    fields("activateEffect", &HandTutorialView::_activateEffect);
    fields("deactivateEffect", &HandTutorialView::_deactivateEffect);
}

Task<> HandTutorialView::PlayMoveLoopedEffectAsync(CancellationToken token)
{
    while (true)
    {
        // Runs beside the movement, which alone sets the length of a round.
        Forget(_activateEffect->PlayAsync(token));
        co_await _moveEffect->PlayAsync(token);
        // Gives up at least a frame per round, so a movement that ends at once cannot spin here
        // forever.
        co_await NextFrame(token);
    }
}

Task<> HandTutorialView::HideAsync(CancellationToken token)
{
    // Stopped first, so that it does not play against the closing effect.
    _activateEffect->Cancel();
    return _deactivateEffect->PlayAsync(std::move(token));
}
}
