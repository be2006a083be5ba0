/*
 * Checks the real tournament files against each other: for each row of the table, its level, ranks
 * table and chest file must suit what the row promises. A second test, which is disabled, plays
 * the same levels by itself and prints the scores, as a help for filling in ranks tables.
 */
#include "account/user_model.h"
#include "engine/base/assets.h"
#include "level/records/tournament_active_level_model.h"
#include "round/score/score_model.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"
#include "tournaments/configuration/tournaments_level_service.h"
#include "tournaments/leaderboard/ranks_calculator.h"
#include "tournaments/rewards/tournament_reward_views.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

#include <set>

namespace velmora
{
namespace
{
// GoogleTest calls this while it registers the tests, before a test body has run, so it has to set
// the assets folder itself. A missing table throws here, whereas the test below reads a missing
// file as empty text.
std::vector<std::string> TournamentLevels()
{
    SetAssetsFolder(VELMORA_ASSETS);
    std::vector<std::string> levels;
    for (auto& row : CSVParser::Parse<TournamentConfiguration>(ReadAsset("config/tournaments.csv").value(), ""))
        levels.push_back(row.LevelConfigFile);
    return levels;
}

// Whoever changes a tournament's files learns here what they must agree about.
TEST(TournamentFiles, FitTogether)
{
    SetAssetsFolder(VELMORA_ASSETS);
    auto read = [](const std::string& file) { return ReadAsset(file).value_or(""); };
    auto chests = FindSettings<TournamentsChestsViewConfig>("tournament_chests");
    InMemoryPlayerPrefsRepository preferences;
    std::vector<std::string> errors;
    auto listening = NoteLog(errors, Severity::Error);
    std::set<std::string> ids;
    int firsts = 0;
    for (auto& row : CSVParser::Parse<TournamentConfiguration>(read("config/tournaments.csv"), "tournaments.csv"))
    {
        SCOPED_TRACE(row.Name);
        // Tournaments are looked up by this hash, so two rows with the same one couldn't be told
        // apart.
        EXPECT_TRUE(ids.insert(row.Hash()).second) << "another one has the same number of players and prizes";
        firsts += row.FirstTimeTournament;

        auto level = BubbleLevelVoFactory(preferences).ParseLevel(read("levels/" + row.LevelConfigFile));
        EXPECT_TRUE((TournamentLevel{"", level}.TimeLimit()));
        EXPECT_TRUE(level.HasGoal(LevelGoalType::MaxScore));
        // Each of these features must be listed and switched off. One that isn't listed fails too,
        // because any_of finds nothing.
        for (auto feature :
             {FeatureType::ChargeableBooster, FeatureType::Lives, FeatureType::WinStreak, FeatureType::RaceEvent})
            EXPECT_TRUE(std::ranges::any_of(level.Features,
                                            [=](auto& one) { return one.FeatureType == feature && !one.IsEnabled; }))
                << EnumName(feature) << " would seem to count there";

        auto ranks =
            CSVParser::Parse<RankConfiguration>(read("config/ranks_" + row.RankConfigFileID + ".csv"), "ranks");
        EXPECT_EQ(std::ssize(ranks), row.PlayersCount);
        for (int score : {0, 100, 5'000, 50'000, 500'000, 5'000'000})
            EXPECT_EQ(std::ssize(RanksCalculator::Calculate(ranks, score)), row.PlayersCount);
        // Whatever place is drawn for a score, there are rivals who leave it to the player.
        for (auto& [score, weight] : ranks.front().UserPoints)
            for (int i = 0; score > 0 && i < 50; i++)
                RanksCalculator::Calculate(ranks, score);

        // What follows needs a chest file, so checks meant for all tournaments belong above this
        // line.
        if (row.IsCoinsOnly())
            continue;
        auto rewards = CSVParser::Parse<TournamentsRewardsRawConfig>(read("config/" + row.RewardsFile), "rewards");
        EXPECT_FALSE(rewards.empty());
        // A skin may be left out, but one that is named must belong to exactly one chest; none or
        // two fail.
        for (auto& reward : rewards)
            EXPECT_TRUE(reward.RewardSkinId.empty() ||
                        std::ranges::count(chests->Chests, reward.RewardSkinId,
                                           &TournamentsChestsViewConfig::Chest::ChestId) == 1)
                << reward.RewardSkinId;
    }
    EXPECT_THAT(errors, testing::IsEmpty());
    EXPECT_EQ(firsts, 1);
    EXPECT_GE(ids.size(), 4u);
}

// For whoever makes a ranks table: what somebody scores who takes two seconds for each shot.
class TournamentLevelScores : public testing::TestWithParam<std::string>
{
};

// The prefix DISABLED_ keeps GoogleTest from running this unless disabled tests are asked for. It
// expects nothing and only prints twelve scores from lowest to highest, so the middle of the line
// shows a usual result.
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
// The test is named after the file up to its first dot, "long.json" giving "long". GoogleTest
// takes only letters, digits and underscores there and refuses a name that comes twice, as it
// would if two rows shared a level file.
INSTANTIATE_TEST_SUITE_P(Tournaments, TournamentLevelScores, testing::ValuesIn(TournamentLevels()),
                         [](auto& level) { return level.param.substr(0, level.param.find('.')); });
}
}
