/*
 * Shows what a place's reward holds when it is tapped in the preview window or on the leaderboard.
 * Both handlers end in TryShowTooltipAsync, which fills the tooltip and then lines it up with the
 * tapped position. They differ in the pointer: the preview picks it by rank, the leaderboard uses
 * Right.
 */
#include "tournaments/rewards/tournament_rewards_tooltip_controller.h"

namespace velmora
{
namespace
{
// As the places stand on the podium.
TooltipPointerPosition PointerFor(const TournamentsRewardsConfig& reward)
{
    if (reward.Rank == 3)
        return TooltipPointerPosition::TopRight;
    // Second place with exactly two goods shares TopMiddle with first place; with three goods it
    // gets TopLeft.
    return reward.Rank == 2 && reward.Goods.size() != 2 ? TooltipPointerPosition::TopLeft
                                                        : TooltipPointerPosition::TopMiddle;
}
}

void TournamentRewardsTooltipController::Initialize()
{
    _preview.RankRewardClicked.Add(this, &TournamentRewardsTooltipController::OnPreviewRankRewardClicked);
    _leaderboard.RankRewardClicked.Add(this, &TournamentRewardsTooltipController::OnLeaderboardRankClicked);
}

void TournamentRewardsTooltipController::OnPreviewRankRewardClicked(Vec2 position,
                                                                    const TournamentsRewardsConfig& reward)
{
    Forget(TryShowTooltipAsync(reward, position, PointerFor(reward)));
}

void TournamentRewardsTooltipController::OnLeaderboardRankClicked(Vec2 position, const TournamentsRewardsConfig& reward)
{
    Forget(TryShowTooltipAsync(reward, position, TooltipPointerPosition::Right));
}

// A single reward is seen as it is.
Task<> TournamentRewardsTooltipController::TryShowTooltipAsync(TournamentsRewardsConfig reward, Vec2 position,
                                                               TooltipPointerPosition pointer)
{
    // A reward with no goods ends here too.
    if (reward.Goods.size() < 2)
        co_return;
    // Ranks count from 1 and Show gets one less, so rank 1 passes 0.
    co_await _tooltip.Show(reward.Rank - 1, reward.Goods, _lifetimeToken);
    co_await _tooltip.AlignPointerAndPositionAsync(position, pointer, _lifetimeToken);
}
}
