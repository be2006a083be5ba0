/*
 * Fills the leaderboard window from the board in its properties. InitView makes a row for each
 * place, and the player's own row also listens for the places and scores it is counted through.
 * OnWindowOpened then words the button and starts the rows' show without waiting for it.
 */
#include "tournaments/leaderboard/leaderboard_window_presenter.h"

#include "engine/text/numbers.h"
#include "foundation/random/numbers.h"

namespace velmora
{
void LeaderboardWindowPresenter::InitView()
{
    auto& board = Properties()->Leaderboard;
    View()->Init(board.Name);
    Listen(View()->RulesButton().Clicked, &LeaderboardWindowPresenter::OnRulesButtonClicked);
    for (int place = 1; place <= std::ssize(board.Results); place++)
        Tell("A board's row is made", [&] { AddRow(board, place); });
    // Fitted once, when the last row is in.
    View()->Rows().FitRows();
}

void LeaderboardWindowPresenter::AddRow(const LeaderboardPayload& board, int place)
{
    // Places count from 1 and results from 0: place 3 reads Results[2].
    auto& result = board.Results[place - 1];
    bool isPlayer = place == board.PlayerPlace;
    auto& row = View()->Rows().AddRow(isPlayer);
    row.SetPlace(IntExtensions::ToOrdinal(place));
    row.SetName(isPlayer ? _user.UserName() : result.Name);
    row.SetScore(WithThousands(result.Score));
    if (auto face = _avatars.GetAvatarOrRandom(isPlayer ? _user.UserAvatarGuid().value_or("") : result.IconGuid))
        row.SetFace(*face);
    // Gives the row the look of a place's trophy, or leaves it alone if there are no settings for
    // that. The listener below keeps a copy, so it holds the number of players rather than the
    // board.
    auto shine = [this, &row, players = static_cast<int>(board.Results.size())](int atPlace)
    {
        if (auto* look = _trophies.GetTrophySettings(LeaderboardTrophyDistribution::GetTrophy(atPlace, players)))
            row.SetLook(*look);
    };
    shine(place);
    auto* reward = FindReward(board.TournamentRewards, place);
    row.SetReward(_rewardViews.Create(reward, &row.Object()));
    // The reward is copied into the handler, which can run long after this call.
    if (reward)
        row.RewardClicked.Add(this, [this, reward = *reward](Vec2 at) { RankRewardClicked(at, reward); });
    if (isPlayer)
        View()->Rows().PlayerCounted.Add(&row,
                                         [&row, shine](int atPlace, int score)
                                         {
                                             shine(atPlace);
                                             row.SetPlace(IntExtensions::ToOrdinal(atPlace));
                                             row.SetScore(WithThousands(score));
                                         });
}

void LeaderboardWindowPresenter::OnWindowOpened()
{
    auto& board = Properties()->Leaderboard;
    auto* reward = board.PlayerReward();
    // No reward counts as 0, which gives the button its plain "Continue".
    View()->ShowOkButton(reward ? static_cast<int>(reward->Goods.size()) : 0, reward && reward->IsCoinsOnly());
    Forget(View()->Rows().ShowAsync(board.PlayerPlace, board.PlayerScore()));
    BaseWindowPresenter::OnWindowOpened();
}
}
