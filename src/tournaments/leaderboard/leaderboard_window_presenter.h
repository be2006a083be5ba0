/*
 * Ties the leaderboard window to its data: the properties carry one board, and the presenter fills
 * the view from it and passes clicks on. What the rules and the rewards open is decided by whoever
 * listens to its events; nothing is paid here.
 */
#pragma once

#include "account/user_model.h"
#include "live_events/rivals/avatar_settings.h"
#include "tournaments/leaderboard/leaderboard_payload.h"
#include "tournaments/leaderboard/leaderboard_trophies.h"
#include "tournaments/leaderboard/leaderboard_window.h"
#include "tournaments/rewards/tournament_reward_views.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct LeaderboardWindowProperties : WindowProperties
{
    explicit LeaderboardWindowProperties(LeaderboardPayload leaderboard)
        : Leaderboard(std::move(leaderboard))
    {
    }
    // The window's own board, so it stays whole when the service drops its one during the payment.
    LeaderboardPayload Leaderboard;
};

// Shows a board: rivals with their faces, the player by name, and what each place wins.
class LeaderboardWindowPresenter : public BaseWindowPresenter<LeaderboardWindow, LeaderboardWindowProperties>
{
public:
    LeaderboardWindowPresenter(UIFrame& frame, const IUserModel& user, const AvatarSettings& avatars,
                               const LeaderboardSettings& trophies, const TournamentRewardViews& rewardViews)
        : BaseWindowPresenter(frame, ScreenIds::LeaderboardWindow)
        , _user(user)
        , _avatars(avatars)
        , _trophies(trophies)
        , _rewardViews(rewardViews)
    {
    }

    Event<> RulesButtonClicked;
    // With the point that a tooltip points at, and what the place wins.
    Event<Vec2, const TournamentsRewardsConfig&> RankRewardClicked;

protected:
    void InitView() override;
    void OnWindowOpened() override;

private:
    void AddRow(const LeaderboardPayload& board, int place);
    void OnRulesButtonClicked() { RulesButtonClicked(); }

    // These four are only borrowed and must outlive the presenter. _trophies is read again each
    // time the player's row is counted to a new place.
    const IUserModel& _user;
    const AvatarSettings& _avatars;
    const LeaderboardSettings& _trophies;
    const TournamentRewardViews& _rewardViews;
};
}
