/*
 * Lets others start a scroll of the grid, or switch off its reaction to events, through an
 * interface that the controller implements.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "engine/tasks/task.h"
#include "grid/bubble_level.h"
#include "level/session/level_animation.h"
#include "round/layout/grid_target_provider.h"

#include <optional>

namespace velmora
{
// Scrolls the grid to the rows that matter.
class IBubbleLevelContainerController : public ILevelAnimation
{
public:
    // This governs only the reaction to the provider's events; TryAnimateAsync works in either
    // state.
    virtual void SetTargetEventHandlerActive(bool isActive) = 0;
    // With false, a short wait comes before the move. The call ends early if a move to the same
    // height is already running.
    virtual Task<> TryAnimateAsync(bool animateImmediate) = 0;
};

class BubbleLevelContainerController : public IBubbleLevelContainerController, public IInitializable, public IDisposable
{
public:
    BubbleLevelContainerController(IGirdTargetProvider& target, BubbleLevel& level,
                                   IDynamicBubbleGameSettings& settings)
        : _target(target)
        , _level(level)
        , _settings(settings)
    {
    }

    void Initialize() override;
    void Dispose() override;
    void SetTargetEventHandlerActive(bool isActive) override;
    Task<> TryAnimateAsync(bool animateImmediate) override;

private:
    void OnTargetChanged(const Message& message);
    Task<> AlignToTargetAsync(bool animateImmediate, CancellationToken token);

    IGirdTargetProvider& _target;
    BubbleLevel& _level;
    IDynamicBubbleGameSettings& _settings;
    // Made anew for each move, and empty until the first one, which is why Dispose tests it.
    std::optional<CancellationSource> _alignment;
    // The height last aimed at, compared with the provider's to tell whether a running move is out
    // of date.
    float _targetY = 0;
};
}
