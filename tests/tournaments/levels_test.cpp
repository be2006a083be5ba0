#include "account/user_model.h"
#include "engine/base/assets.h"
#include "level/records/tournament_active_level_model.h"
#include "round/score/score_model.h"
#include "tests/play/player.h"
#include "tournaments/configuration/tournament_configuration.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
std::vector<std::string> TournamentLevels()
{
    SetAssetsFolder(VELMORA_ASSETS);
    std::vector<std::string> levels;
    for (auto& row : CSVParser::Parse<TournamentConfiguration>(ReadAsset("config/tournaments.csv").value(), ""))
        levels.push_back(row.LevelConfigFile);
    return levels;
}

// For whoever makes a ranks table: what somebody scores who takes two seconds for each shot.
class TournamentLevelScores : public testing::TestWithParam<std::string>
{
};

TEST_P(TournamentLevelScores, DISABLED_TellsThem)
{
    std::vector<int> scores;
    for (unsigned attempt = 1; attempt <= 12; attempt++)
    {
        Player player(1, attempt);
        player.WaitForTurn();
        player.BeginLevel(ReadAsset("levels/" + GetParam()).value());
        player.PlayUntilTheEnd(
            [&]
            {
                player.ShootWell();
                player.Wait(1.5);
            });
        player.Wait(1);
        scores.push_back(player.Get<ScoreModel>().TotalScore());
    }
    std::ranges::sort(scores);
    fmt::print("{}: {}\n", GetParam(), fmt::join(scores, " "));
}
INSTANTIATE_TEST_SUITE_P(Tournaments, TournamentLevelScores, testing::ValuesIn(TournamentLevels()),
                         [](auto& level) { return level.param.substr(0, level.param.find('.')); });
}
}
