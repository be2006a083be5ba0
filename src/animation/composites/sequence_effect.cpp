/*
 * Plays effects in the order of the list, each until it ends or for a time of its own. Awake
 * prepares the list and the duration, and ActAsync goes through the entries. Complete, Cancel and
 * Reset reach all entries, not just the one playing.
 */
#include "animation/composites/sequence_effect.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<SequenceEffect> SequenceEffectRegistered;
}

void SequenceEffect::TimeoutEffect::Describe(Fields<TimeoutEffect>& fields)
{
    fields("effect", &TimeoutEffect::Effect)("timeoutSeconds", &TimeoutEffect::TimeoutSeconds);
}

void SequenceEffect::Describe(Fields<SequenceEffect>& fields)
{
    fields.Of<Effect>()("effects", &SequenceEffect::_effects).Call("Reset", &SequenceEffect::Reset);
}

void SequenceEffect::Awake()
{
    // Empty entries must go first, as the sum below uses each effect unchecked.
    std::erase_if(_effects, [](auto& entry) { return !entry.Effect; });
    for (auto& entry : _effects)
        _duration += std::max(entry.TimeoutSeconds, entry.Effect->TotalDurationSeconds());
    // Comes last because it may start a play, which needs the cleaned list.
    Effect::Awake();
}

Task<> SequenceEffect::ActAsync(CancellationToken cancellationToken)
{
    // A copy, so that changes to _effects during the waits don't disturb this play.
    for (auto [effect, seconds] : std::vector(_effects))
    {
        auto* looped = dynamic_cast<ILoopedEffect*>(effect.Get());
        bool isLooped = looped && looped->IsLooped();
        // Only an effect that doesn't loop and has no timeout can be awaited directly, since its
        // own end moves the sequence on.
        if (!isLooped && seconds <= 0)
            co_await effect->PlayAsync(cancellationToken);
        else
        {
            // The effect stops when the caller cancels, when this component is destroyed or when
            // its time is up.
            CancellationSource timeout{cancellationToken, CancellationTokenOnDestroy()};
            Forget(effect->PlayAsync(timeout.Token()));
            // With a timeout of 2, an effect of 5 seconds is cut off at 2, and one of 1 second is
            // followed by a second of waiting.
            co_await Delay(seconds == 0 ? effect->TotalDurationSeconds() : seconds, cancellationToken);
            timeout.Cancel();
        }
        // Keeps the next effect from starting if the last one returned normally despite a
        // cancellation.
        cancellationToken.ThrowIfCancelled();
    }
}

void SequenceEffect::Complete()
{
    StopPlay([this] { ForChildren(&Effect::Complete); });
}

void SequenceEffect::Cancel()
{
    StopPlay([this] { ForChildren(&Effect::Cancel); });
}

void SequenceEffect::ForChildren(void (Effect::*action)())
{
    for (auto& entry : _effects)
        if (entry.Effect)
            (*entry.Effect.*action)();
}

void SequenceEffect::Reset()
{
    Cancel();
    for (auto& entry : _effects)
        if (auto* resettable = dynamic_cast<IResettable*>(entry.Effect.Get()))
            resettable->Reset();
}
}
