/*
 * Holds what effects that play one other effect have in common, and two kinds of them: one repeats
 * it, the other ties it to its object being enabled. CanPlay turns down a missing effect, which is
 * why the ActAsync methods use it unchecked. Complete and Cancel are passed on through StopPlay.
 */
#include "animation/composites/wrapping_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<LoopedEffect> LoopedEffectRegistered;
const RegisterComponent<OnEnableEffect> OnEnableEffectRegistered;
}

void WrappingEffect::Describe(Fields<WrappingEffect>& fields)
{
    fields.Of<Effect>()("effect", &WrappingEffect::_effect);
}

bool WrappingEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, Type().name + ": Currently in the playing state");
    else if (!_effect)
        Report(Severity::Warning, Type().name + ": has no effect to play");
    else
        return true;
    return false;
}

void WrappingEffect::Complete()
{
    StopPlay(
        [this]
        {
            if (_effect)
                _effect->Complete();
        });
}

void WrappingEffect::Cancel()
{
    StopPlay(
        [this]
        {
            // Cancel can come without a play before it, for example from OnDisable, so the effect
            // may be missing here.
            if (_effect)
                _effect->Cancel();
        });
}

// ---- LoopedEffect

void LoopedEffect::Describe(Fields<LoopedEffect>& fields)
{
    fields.Of<WrappingEffect>()("loopsCount", &LoopedEffect::_loopsCount);
}

Task<> LoopedEffect::ActAsync(CancellationToken cancellationToken)
{
    int runs = 0;
    // The count is tested after each run: 3 gives three runs, while 0 or a negative number still
    // gives one.
    do
    {
        co_await _effect->PlayAsync(cancellationToken);
        // Without this, a wrapped effect that returns normally when cancelled would be started
        // again.
        cancellationToken.ThrowIfCancelled();
    } while (++runs < _loopsCount);
}

// ---- OnEnableEffect

void OnEnableEffect::Describe(Fields<OnEnableEffect>& fields)
{
    fields.Of<WrappingEffect>()("deactivateObjectAfterEffect", &OnEnableEffect::_deactivateObjectAfterEffect);
}

void OnEnableEffect::Complete()
{
    // The effect is completed before the object is switched off, since that can bring on
    // OnDisable, which would cancel it instead.
    WrappingEffect::Complete();
    if (_deactivateObjectAfterEffect)
        Object().SetActive(false);
}

void OnEnableEffect::Cancel()
{
    // OnDisable comes through here as well, so with the flag set the object is also deactivated
    // when something else disables it.
    WrappingEffect::Cancel();
    if (_deactivateObjectAfterEffect)
        Object().SetActive(false);
}
}
