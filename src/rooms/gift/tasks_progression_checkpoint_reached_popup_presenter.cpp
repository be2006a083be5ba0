#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"

#include "economy/rewards/give_before_flight.h"

namespace velmora
{
void TasksProgressionCheckpointReachedPopupPresenter::ShowPopup(int roomIndex)
{
    if (IsWindowOpenOrOpening())
        return;
    _roomIndex = roomIndex;
    Forget(ShowPopupAsync());
}

Task<> TasksProgressionCheckpointReachedPopupPresenter::ShowPopupAsync()
{
    if (co_await TryInstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken))
        co_return;
    _lifetimeToken.ThrowIfCancelled();
    // The player gets it unseen, or the room would never be finished.
    Tell("A room's gift is given", CollectButtonClicked);
    CollectEffectCompleted();
}

void TasksProgressionCheckpointReachedPopupPresenter::InitView()
{
    auto view = View();
    view->SetRewards(_rewards.GetRewards(_roomIndex), &_views, &_targets);
    Listen(view->GiftEventFired, &TasksProgressionCheckpointReachedPopupPresenter::OnGiftEvent);
    Listen(view->RewardCollected, &TasksProgressionCheckpointReachedPopupPresenter::OnRewardCollected);
    Listen(view->CollectClicked, &TasksProgressionCheckpointReachedPopupPresenter::OnCollectClicked);
}

Task<> TasksProgressionCheckpointReachedPopupPresenter::CollectAsync()
{
    auto flying = GiveBeforeFlight(_user, "A room's gift is given", CollectButtonClicked);
    co_await View()->HideRewardsAsync();
    flying.Dispose();
    _lifetimeToken.ThrowIfCancelled();
    if (IsWindowOpen())
        CloseWindow(true);
    CollectEffectCompleted();
}
}
