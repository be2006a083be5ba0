/*
 * Joins two sources of reward taps to one tooltip presenter, all three borrowed by reference and
 * so needed for as long as the controller can be called.
 */
#pragma once

#include "live_events/rewards/reward_tooltip_presenter.h"
#include "tournaments/leaderboard/leaderboard_window_presenter.h"
#include "tournaments/windows/tournament_preview_window.h"

namespace velmora
{
// Tells what is in a chest that the player taps, on a board and before a tournament.
class TournamentRewardsTooltipController : public IInitializable
{
public:
    TournamentRewardsTooltipController(TournamentPreviewWindowPresenter& preview, RewardTooltipPresenter& tooltip,
                                       LeaderboardWindowPresenter& leaderboard, CancellationToken lifetimeToken)
        : _preview(preview)
        , _tooltip(tooltip)
        , _leaderboard(leaderboard)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    void OnPreviewRankRewardClicked(Vec2 position, const TournamentsRewardsConfig& reward);
    void OnLeaderboardRankClicked(Vec2 position, const TournamentsRewardsConfig& reward);
    // The reward comes by value so that the coroutine keeps its own copy: the handlers don't wait
    // for it, and the reference they were given may end before the tooltip has been shown.
    Task<> TryShowTooltipAsync(TournamentsRewardsConfig reward, Vec2 position, TooltipPointerPosition pointer);

    TournamentPreviewWindowPresenter& _preview;
    RewardTooltipPresenter& _tooltip;
    LeaderboardWindowPresenter& _leaderboard;
    CancellationToken _lifetimeToken;
};
}
