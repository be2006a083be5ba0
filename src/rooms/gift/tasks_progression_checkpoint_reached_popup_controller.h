#pragma once

#include "economy/goods/goods_service.h"
#include "engine/container/lifecycle.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"
#include "rooms/unlock/room_unlocker.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Gives the player what is in a room's gift. One that wasn't taken is there again when the lobby opens the next time.
class TasksProgressionCheckpointReachedPopupController : public IInitializable
{
public:
    TasksProgressionCheckpointReachedPopupController(RoomModel& rooms,
                                                     TasksProgressionCheckpointReachedPopupPresenter& popup,
                                                     LobbyInitializedActionsQueue& queue, GoodsService& goods,
                                                     TasksProgressionRewardsConfiguration& rewards,
                                                     RoomCompleter& completer, RoomUnlocker& unlocker)
        : _rooms(rooms)
        , _popup(popup)
        , _queue(queue)
        , _goods(goods)
        , _rewards(rewards)
        , _completer(completer)
        , _unlocker(unlocker)
    {
    }

    void Initialize() override;

private:
    Task<> ShowPopupAsync(CancellationToken token);
    void OnCollectButtonClicked();

    RoomModel& _rooms;
    TasksProgressionCheckpointReachedPopupPresenter& _popup;
    LobbyInitializedActionsQueue& _queue;
    GoodsService& _goods;
    TasksProgressionRewardsConfiguration& _rewards;
    RoomCompleter& _completer;
    RoomUnlocker& _unlocker;
};
}
