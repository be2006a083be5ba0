#include "lobby/intro/progress_elsewhere_controller.h"

#include "account/cloud_save/answer_wait.h"
#include "engine/loop/application.h"

namespace velmora
{
void ProgressElsewhereController::Initialize()
{
    if (!_features.IsFeatureEnabled(FeatureType::SaveProgress))
        return;
    _queue.Enqueue([this](CancellationToken) { return LookFirstAsync(); }, LobbyInitializedActionsQueue::AuthPopup);
    Application::FocusChanged.Add(this, &ProgressElsewhereController::OnFocusChanged);
}

void ProgressElsewhereController::OnFocusChanged(bool hasFocus)
{
    if (hasFocus && !_hasAsked)
        Forget(SettleLaterAsync(_progress.IsToBeSettledAsync(_lobbyToken)));
}

Task<> ProgressElsewhereController::LookFirstAsync()
{
    auto looking = _progress.IsToBeSettledAsync(_lobbyToken);
    if (!co_await AnswersWithin(looking, SecondsForAnswer))
        Forget(SettleLaterAsync(looking));
    else if (looking.Result())
        co_await SettleAsync();
}

Task<> ProgressElsewhereController::SettleLaterAsync(Task<bool> looking)
{
    if (co_await looking)
        _queue.Enqueue([this](CancellationToken) { return SettleAsync(); }, LobbyInitializedActionsQueue::AuthPopup);
}

// However long they take to decide, as long as they stay.
Task<> ProgressElsewhereController::SettleAsync()
{
    if (std::exchange(_hasAsked, true))
        co_return;
    // It may lead to a new start, which must not cross the way here.
    co_await _loading.WaitLoadingFinishedAsync(_lobbyToken);
    co_await _progress.ResolveUserProgress(_lobbyToken);
}
}
