#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"

namespace velmora
{
void TasksProgressionCheckpointReachedPopupPresenter::ShowPopup(int roomIndex)
{
    if (!IsWindowOpenOrOpening())
        Forget(ShowPopupAsync(roomIndex));
}

Task<> TasksProgressionCheckpointReachedPopupPresenter::ShowPopupAsync(int roomIndex)
{
    auto gift = Make<GiftProperties>(_rewards.GetRewards(roomIndex), [this] { CollectButtonClicked(); });
    if (co_await OfferAsync(gift, _lifetimeToken))
        co_return;
    _lifetimeToken.ThrowIfCancelled();
    // The player gets it unseen, or the room would never be finished.
    Tell("A room's gift is given", CollectButtonClicked);
    CollectEffectCompleted();
}

void TasksProgressionCheckpointReachedPopupPresenter::OnRewardsArrived()
{
    if (_lifetimeToken.IsCancelled())
        return;
    if (IsWindowOpen())
        CloseWindow(true);
    CollectEffectCompleted();
}
}
