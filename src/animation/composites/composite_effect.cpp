/*
 * Plays several effects side by side and waits for all of them. PlayAsync passes the loop setting
 * to the children before the base class takes over, and ActAsync starts them with the caller's
 * token. Complete and Cancel reach the children through StopPlay.
 */
#include "animation/composites/composite_effect.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<CompositeEffect> CompositeEffectRegistered;
}

void CompositeEffect::Describe(Fields<CompositeEffect>& fields)
{
    fields.Of<Effect>().Call("Reset", &CompositeEffect::Reset);
    fields("effects", &CompositeEffect::_effects)("isLooped", &CompositeEffect::_isLooped);
    fields("applyToChildEffects", &CompositeEffect::_applyToChildEffects);
}

void CompositeEffect::Awake()
{
    // Done before the base Awake, which may start a play at once.
    std::erase_if(_effects, [](auto& effect) { return !effect; });
    Effect::Awake();
}

void CompositeEffect::OnDestroy()
{
    // The member is emptied before Cancel runs, so code set off by the cancellation finds no
    // source left.
    if (auto source = std::exchange(_playSource, std::nullopt))
        source->Cancel();
}

float CompositeEffect::DurationSeconds() const
{
    // Children of 1, 3 and 2 seconds give 3, and no children give 0.
    float longest = 0;
    for (auto& effect : _effects)
        if (effect)
            longest = std::max(longest, effect->DurationSeconds());
    return longest;
}

bool CompositeEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "CompositeEffect: Currently in the playing state");
    return !IsPlaying();
}

Task<> CompositeEffect::PlayAsync(CancellationToken cancellationToken)
{
    // A call during a play must not change the loop setting of children that are still running.
    if (_applyToChildEffects && !IsPlaying())
        for (auto& effect : _effects)
            if (auto* looped = dynamic_cast<ILoopedEffect*>(effect.Get()))
                looped->SetIsLooped(_isLooped);
    return ReplayableEffect::PlayAsync(std::move(cancellationToken));
}

Task<> CompositeEffect::ActAsync(CancellationToken cancellationToken)
{
    std::vector<AnyTask> plays;
    // Goes through a copy, so a change to _effects while a child starts can't upset the loop.
    for (auto& effect : std::vector(_effects))
        if (effect)
            plays.push_back(effect->PlayAsync(cancellationToken));
    auto all = WhenAll(plays);
    // The cancellation is held back here, so that the wait for every child below still takes
    // place.
    co_await WasCancelled(all);
    // A caller who gives up is heard by every child before this one stops those that still play.
    if (cancellationToken.IsCancelled())
        co_await WasCancelled(WhenEveryOne(plays));
    // Passes on the outcome held back above; otherwise a cancelled play would end like a finished
    // one.
    all.Result();
}

void CompositeEffect::Complete()
{
    StopPlay([this] { ForChildren(&Effect::Complete); });
}

void CompositeEffect::Cancel()
{
    StopPlay([this] { ForChildren(&Effect::Cancel); });
}

void CompositeEffect::ForChildren(void (Effect::*action)())
{
    for (auto& effect : std::vector(_effects))
        if (effect)
            (*effect.*action)();
}

void CompositeEffect::Reset()
{
    // Stops a running play first, so that it can't change the children again after their reset.
    // Children that aren't resettable are only cancelled.
    Cancel();
    for (auto& effect : _effects)
        if (auto* resettable = dynamic_cast<IResettable*>(effect.Get()))
            resettable->Reset();
}
}
