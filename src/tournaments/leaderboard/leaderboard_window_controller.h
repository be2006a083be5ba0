#pragma once

#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/leaderboard/leaderboard_window_presenter.h"
#include "tournaments/played/tournaments_status_model.h"
#include "tournaments/rewards/tournaments_rewards_popup_presenter.h"
#include "tournaments/screen/tournaments_lobby_actions_queue.h"
#include "tournaments/windows/tournament_messages.h"

namespace velmora
{
// Shows the results on the tournaments' screen, one after the other, and pays what the player has won. A board that
// nobody has taken the prize of comes again.
class LeaderboardWindowController : public IInitializable
{
public:
    LeaderboardWindowController(LeaderboardWindowPresenter& window, LeaderboardPayloadService& boards,
                                TournamentsLobbyActionsQueue& queue, TournamentsStatusModel& statuses,
                                TournamentsPanelPresenter& panel, TournamentsRulesWindowPresenter& rules,
                                GoodsService& goods, TournamentsRewardsPopupPresenter& rewardsPopup, IUserModel& user,
                                CancellationToken lifetimeToken);

    void Initialize() override;
    // Does nothing for one that isn't there.
    void EnqueueOpening(Guid guid);

private:
    void OnStatusChanged(Guid guid);
    Task<> ShowAsync(Guid guid, CancellationToken token);
    void OnContinueButtonClicked(IDeferredInvocation&);
    Task<> PayAsync(TournamentsRewardsConfig reward, std::function<void()> give);
    void OnTournamentsRulesButtonClicked();

    LeaderboardWindowPresenter& _window;
    LeaderboardPayloadService& _boards;
    TournamentsLobbyActionsQueue& _queue;
    TournamentsStatusModel& _statuses;
    TournamentsPanelPresenter& _panel;
    TournamentsRulesWindowPresenter& _rules;
    GoodsService& _goods;
    TournamentsRewardsPopupPresenter& _rewardsPopup;
    IUserModel& _user;
    CancellationToken _lifetimeToken;
    Task<> _paying = DoneTask();
};
}
