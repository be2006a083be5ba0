/*
 * Runs one tween from start to end. PlayAsync() has the derived class build it in Create(), adds
 * delay, easing and loops, keeps it in _tweener and waits for it before telling Finished.
 * Complete() and Cancel() take the tween out of _tweener and end it early.
 */
#include "animation/tweens/base_tween_effect.h"

namespace velmora
{
void BaseTweenEffect::Describe(Fields<BaseTweenEffect>& fields)
{
    fields.Of<Effect>()("durationSeconds", &BaseTweenEffect::_durationSeconds);
    fields("easeType", &BaseTweenEffect::_easeType)("easeEnum", &BaseTweenEffect::_easeEnum);
    fields("easeCurve", &BaseTweenEffect::_easeCurve)("isLooped", &BaseTweenEffect::_isLooped);
    fields("loopsCount", &BaseTweenEffect::_loopsCount)("loopingType", &BaseTweenEffect::_loopingType);
}

void BaseTweenEffect::Play()
{
    Forget(PlayAsync(CancellationTokenOnDestroy()));
}

Task<> BaseTweenEffect::PlayAsync(CancellationToken cancellationToken)
{
    if (IsPlaying())
    {
        Report(Severity::Error, "Tween effect is playing now! You must complete it before starting new.");
        co_return;
    }
    SetIsPlaying(true);
    Tween tween = Create();
    // The guard that clears the flag does not exist yet, so it is cleared by hand before throwing.
    if (!tween.IsRunning())
    {
        SetIsPlaying(false);
        throw std::invalid_argument("There is nothing to play in " + Object().Path());
    }
    tween.Delay(StartDelaySeconds());
    SetTweenerEasing(tween);
    if (_isLooped)
        tween.Loops(_loopsCount, _loopingType);
    _tweener = tween;

    // Clears the flag however the wait is left, also by an exception.
    Disposable idle([this] { SetIsPlaying(false); });
    CancellationSource source{CancellationTokenOnDestroy(), cancellationToken};
    co_await tween.AsTask(source.Token(), OnCancel::Complete);
    Tell(Object().Path(), Finished);
}

void BaseTweenEffect::SetTweenerEasing(const Tween& tween) const
{
    if (_easeType == EaseTypes::Enum)
        tween.Ease(_easeEnum);
    else if (_easeType == EaseTypes::Curve)
        tween.Ease(_easeCurve);
    else
        throw std::out_of_range(fmt::format("There is no ease type {}", static_cast<int>(_easeType)));
}

void BaseTweenEffect::Complete()
{
    // Completing the tween can call back into this method; the inner call then does nothing.
    if (_isCompleting)
        return;
    _isCompleting = true;
    try
    {
        // The member is emptied before the tween completes. If it runs afterwards, it belongs to a
        // new play, whose flag and state must be left alone.
        std::exchange(_tweener, {}).Complete();
        // Who waited for the end may have begun the next play.
        if (!_tweener.IsRunning())
        {
            SetIsPlaying(false);
            OnCompleted();
        }
    }
    catch (...)
    {
        Report(Severity::Error, engine::Describe(std::current_exception()));
    }
    _isCompleting = false;
}

void BaseTweenEffect::Cancel()
{
    // Emptied first for the same reason as in Complete().
    std::exchange(_tweener, {}).Kill();
    if (!_tweener.IsRunning())
        SetIsPlaying(false);
}
}
