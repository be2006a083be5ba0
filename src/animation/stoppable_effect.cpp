/*
 * Runs an effect as a check, a start delay, the act and then Complete(). Play() hands out the
 * token of _playSource, and StopPlay() cancels that source to end the waits. ReplayableEffect
 * makes a new source for each play, tied to the caller's token, and calls Cancel() itself when the
 * play is cancelled.
 */
#include "animation/stoppable_effect.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void StoppableEffect::Play()
{
    if (!_playSource)
        MakePlaySource();
    Forget(PlayAsync(_playSource->Token()));
}

Task<> StoppableEffect::PlayAsync(CancellationToken cancellationToken)
{
    if (!CanPlay())
        co_return;
    SetIsPlaying(true);
    co_await Delay(StartDelaySeconds(), cancellationToken);
    co_await ActAsync(cancellationToken);
    // An act may return normally although its token was cancelled; such a play must not go on to
    // Complete().
    cancellationToken.ThrowIfCancelled();
    Complete();
}

void StoppableEffect::StopPlay(std::move_only_function<void()> first)
{
    SetIsPlaying(false);
    // Taken out before it is cancelled, so that a play begun by somebody who hears of the
    // cancelling gets its own source.
    auto source = std::exchange(_playSource, std::nullopt);
    if (!source || source->IsCancelled())
        return first();
    _first = std::move(first);
    source->Cancel();
}

CancellationToken StoppableEffect::MakePlaySource(CancellationToken parent)
{
    auto token = _playSource.emplace({std::move(parent), CancellationTokenOnDestroy()}).Token();
    // Registered before anybody who plays with it.
    _hearing = token.Register(
        [this]
        {
            if (auto first = std::exchange(_first, nullptr))
                first();
        });
    return token;
}

Task<> ReplayableEffect::PlayAsync(CancellationToken cancellationToken)
{
    // A cancelled source left from an earlier play is cleared first, along with the playing flag.
    if (_playSource && _playSource->IsCancelled())
        Cancel();
    if (!CanPlay())
        co_return;
    auto token = MakePlaySource(cancellationToken);
    SetIsPlaying(true);
    try
    {
        co_await Delay(StartDelaySeconds(), token);
        co_await ActAsync(token);
        token.ThrowIfCancelled();
    }
    catch (const OperationCancelled&)
    {
        // Unless another play has begun meanwhile.
        if (_playSource && _playSource->Token() == token)
            Cancel();
        throw;
    }
    Complete();
}
}
