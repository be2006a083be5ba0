/*
 * Moves the bubble container vertically to the height that the target provider gives. Initialize
 * puts it there at once; afterwards each event of the provider asks for an animated move. A move
 * under way is kept if its goal still holds, otherwise it is cancelled and replaced.
 */
#include "round/animations/bubble_level_container_controller.h"

#include "engine/tweens/tweens.h"

#include <cmath>

namespace velmora
{
namespace
{
constexpr float SecondsPerRow = 0.15f;
constexpr float ShortestSeconds = 0.1f;
constexpr float SettlingSeconds = 0.1f; // many bubbles leave at once
}

void BubbleLevelContainerController::Initialize()
{
    SetTargetEventHandlerActive(true);
    auto& container = _level.BubbleContainer();
    container.SetLocalPosition({container.LocalPosition().x, _targetY = _target.GetTargetY()});
}

void BubbleLevelContainerController::Dispose()
{
    if (_alignment)
        _alignment->Cancel();
    SetTargetEventHandlerActive(false);
}

void BubbleLevelContainerController::SetTargetEventHandlerActive(bool isActive)
{
    for (auto& name : _target.GetEventNames())
        if (isActive)
            MessageDispatcher::AddListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
        else
            MessageDispatcher::RemoveListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
}

void BubbleLevelContainerController::OnTargetChanged(const Message& message)
{
    // After ReactionsFinished the move starts at once; the provider's other events wait
    // SettlingSeconds first.
    Forget(TryAnimateAsync(message.Name() == BubbleEvents::ReactionsFinished));
}

Task<> BubbleLevelContainerController::TryAnimateAsync(bool animateImmediate)
{
    if (IsAnimating())
    {
        // A move whose goal has not shifted goes on, so several events in a row don't restart it.
        if (std::abs(_targetY - _target.GetTargetY()) < 1e-5f)
            co_return;
        _alignment->Cancel();
    }
    auto token = _alignment.emplace().Token();
    SetIsAnimating(true);
    // The guard keeps its own token because _alignment may belong to a newer move by the time it
    // runs. A cancelled move must not clear the flag that its successor relies on.
    Disposable moving(
        [this, token]
        {
            if (!token.IsCancelled())
                SetIsAnimating(false);
        });
    co_await WasCancelled(AlignToTargetAsync(animateImmediate, token));
}

Task<> BubbleLevelContainerController::AlignToTargetAsync(bool animateImmediate, CancellationToken token)
{
    auto& container = _level.BubbleContainer();
    _targetY = _target.GetTargetY();
    // The distance is taken from where the container is now, so a replacing move is timed for what
    // remains. Four rows with a multiplier of 1 take 4 * 0.15 + 0.1 = 0.7 seconds, unless
    // MaxDuration is shorter.
    float rows = std::abs(container.LocalPosition().y - _targetY) / _settings.BubbleRowHeight();
    float seconds = std::min(rows * SecondsPerRow * _target.AlignToTargetRowDurationMultiplier + ShortestSeconds,
                             _target.MaxDuration());
    if (!animateImmediate)
        co_await Delay(SettlingSeconds, token);
    co_await MoveY(container, _targetY, seconds, Space::Local).AsTask(token);
}
}
