/*
 * Turns finished tournaments into queued result windows and pays their prizes. A finished status
 * leads through EnqueueOpening to an action in the lobby queue, which shows the board and then
 * waits for the payment. The continue click starts that payment and leaves its task in _paying,
 * which the waiting ShowAsync reads. A board is removed when its prize is given, or at once if
 * there is none.
 */
#include "tournaments/leaderboard/leaderboard_window_controller.h"

#include "economy/rewards/give_before_flight.h"
#include "engine/tasks/waits.h"

namespace velmora
{
LeaderboardWindowController::LeaderboardWindowController(
    LeaderboardWindowPresenter& window, LeaderboardPayloadService& boards, TournamentsLobbyActionsQueue& queue,
    TournamentsStatusModel& statuses, TournamentsPanelPresenter& panel, TournamentsRulesWindowPresenter& rules,
    GoodsService& goods, TournamentsRewardsPopupPresenter& rewardsPopup, IUserModel& user,
    CancellationToken lifetimeToken)
    : _window(window)
    , _boards(boards)
    , _queue(queue)
    , _statuses(statuses)
    , _panel(panel)
    , _rules(rules)
    , _goods(goods)
    , _rewardsPopup(rewardsPopup)
    , _user(user)
    , _lifetimeToken(std::move(lifetimeToken))
{
}

void LeaderboardWindowController::Initialize()
{
    _window.ContinueButtonClicked.Add(this, &LeaderboardWindowController::OnContinueButtonClicked);
    _window.RulesButtonClicked.Add(this, &LeaderboardWindowController::OnTournamentsRulesButtonClicked);
    _statuses.StatusChanged.Add(this, &LeaderboardWindowController::OnStatusChanged);
    // Tournaments that had finished before the subscription are gone through once.
    for (auto& guid : _statuses.GetIdsFilteredByStatus(TournamentStatus::Finished))
        EnqueueOpening(guid);
}

void LeaderboardWindowController::OnStatusChanged(Guid guid)
{
    if (_statuses.GetStatusReactive(guid).Value() == TournamentStatus::Finished)
        EnqueueOpening(guid);
}

void LeaderboardWindowController::EnqueueOpening(Guid guid)
{
    if (_boards.Find(guid))
        _queue.Enqueue([this, guid](CancellationToken token) { return ShowAsync(guid, std::move(token)); },
                       TournamentsLobbyActionsQueue::Leaderboard);
}

Task<> LeaderboardWindowController::ShowAsync(Guid guid, CancellationToken token)
{
    // It may have been asked for twice.
    auto* board = _boards.Find(guid);
    if (!board)
        co_return;
    // The queue's action lasts until the prize is paid. _paying starts out as a done task, so a
    // window that closes with no payment doesn't hold the queue up.
    if (co_await _window.ShowAsync(std::make_shared<LeaderboardWindowProperties>(*board), {}, token))
        co_await WaitFor(_paying, token);
}

void LeaderboardWindowController::OnContinueButtonClicked(IDeferredInvocation&)
{
    // A copy, since the board leaves the service while its reward is still in use.
    auto board = _window.Properties()->Leaderboard;
    if (!_boards.Find(board.Guid))
        return;
    auto* reward = board.PlayerReward();
    if (!reward || reward->Goods.empty())
        return _boards.Remove(board.Guid);
    // Both in one frame: what was won is paid once.
    auto give = [this, goods = reward->Goods, guid = board.Guid]
    {
        GiveGift(_goods, goods, GoodsChangeSubReason::TournamentReward, GoodsChangeReason::Tournaments);
        _boards.Remove(guid);
    };
    _paying = PayAsync(*reward, give);
}

// Both parameters are taken by value: the coroutine can go on after the click handler's board and
// lambda are gone.
Task<> LeaderboardWindowController::PayAsync(TournamentsRewardsConfig reward, std::function<void()> give)
{
    if (!reward.IsCoinsOnly())
        co_return co_await _rewardsPopup.GiveAsync(std::move(reward), std::move(give), _lifetimeToken);
    // Held in a local, so that it lives until the animation has ended.
    auto flying = GiveBeforeFlight(_user, "A tournament's prize is given", std::move(give));
    co_await _panel.PlayCoinsAnimation(_window.View()->Rows().PlayersPrize());
}

void LeaderboardWindowController::OnTournamentsRulesButtonClicked()
{
    Forget(_rules.TryInstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken));
}
}
