#include "round/reactions/snapped_bubbles_controller.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

#include <algorithm>

namespace velmora
{
void SnappedBubblesController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &SnappedBubblesController::OnSnappedBubble);
}

void SnappedBubblesController::Dispose()
{
    if (_lastActionsExecution)
        _lastActionsExecution->Cancel();
    if (_lastReactions)
        _lastReactions->Cancel();
}

void SnappedBubblesController::OnSnappedBubble(const Message& message)
{
    Forget(ReactAsync(message.Data<SnappedBubbleMessagePayload>()));
}

Task<> SnappedBubblesController::ReactAsync(SnappedBubbleMessagePayload payload)
{
    auto reactions = _lastReactions = _interaction.StartReactions();
    try
    {
        co_await ExecuteActionsAsync(payload.GridItemId);
    }
    catch (const OperationCancelled&)
    {
        // The level is being left.
    }
    catch (...)
    {
        _logger.Error("What the shot at {} set off ended early: {}",
                      BubbleGridUtils::IdFromGridCoordinates(payload.GridCoordinates),
                      Describe(std::current_exception()));
    }
    reactions->Dispose();
    if (co_await WasCancelled(reactions->WaitForInvocationAsync()) || _lifetimeToken.IsCancelled())
        co_return;
    if (_lastReactions == reactions)
        _lastReactions = nullptr;
    MessageDispatcher::SendMessageData(
        BubbleEvents::ReactionsFinished,
        ReactionsFinishedMessagePayload{payload.GridItemId, payload.GridItemType, payload.GridCoordinates});
}

Task<> SnappedBubblesController::ExecuteActionsAsync(GridItemIdList triggeredGridItemIds)
{
    if (_lastActionsExecution)
        _lastActionsExecution->Cancel();
    _lastActionsExecution.emplace();
    auto actions = _analyzer.Analyze(triggeredGridItemIds);
    bool pops = std::ranges::any_of(actions,
                                    [](auto& action)
                                    {
                                        return action->ActionType == BubbleActionType::Pop ||
                                               action->ActionType == BubbleActionType::SequentialPop;
                                    });
    if (!pops)
        PlaySound(_signalBus, BubbleAttachSound, MixerGroups::FX);
    return _executor.ExecuteAsync(std::move(actions), _lifetimeToken, _lastActionsExecution->Token());
}
}
