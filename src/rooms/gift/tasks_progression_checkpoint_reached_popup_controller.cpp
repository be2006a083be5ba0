#include "rooms/gift/tasks_progression_checkpoint_reached_popup_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void TasksProgressionCheckpointReachedPopupController::Initialize()
{
    _popup.CollectButtonClicked.Add(this, &TasksProgressionCheckpointReachedPopupController::OnCollectButtonClicked);
    if (_rooms.IsRoomFinished() && !_rooms.RoomRewardsCollected())
        _queue.Enqueue([this](CancellationToken token) { return ShowPopupAsync(std::move(token)); },
                       LobbyInitializedActionsQueue::TasksProgressionCheckpointReached);
}

Task<> TasksProgressionCheckpointReachedPopupController::ShowPopupAsync(CancellationToken token)
{
    _popup.ShowPopup(_rooms.ActiveRoomConfig().RoomIndex);
    // Until then, what comes next would lie over the room's celebration.
    co_await WaitUntil(
        [this] { return !_popup.IsWindowOpenOrOpening() && !_completer.IsCompleting() && !_unlocker.IsUnlocking(); },
        token);
}

void TasksProgressionCheckpointReachedPopupController::OnCollectButtonClicked()
{
    if (_rooms.RoomRewardsCollected())
        return;
    // Before the goods, which are saved as they are given: so nobody gets them twice.
    _rooms.SetRoomRewardsCollected(true);
    GiveGift(_goods, _rewards.GetGoods(_rooms.ActiveRoomConfig().RoomIndex), GoodsChangeSubReason::TaskProgression);
}
}
