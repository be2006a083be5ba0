/*
 * Follows a tournament from its table row to the final board: rewards are read per place, rivals'
 * scores are drawn around the player's, and the finished board is saved, read back and damaged.
 * Chance is scripted: a ScriptedRandom lives for one block and hands out its numbers in turn, so a
 * list of draws has to match the order in which the tested code asks for them. Files to be read
 * are entries of texts.
 */
#include "foundation/random/random_number_generator.h"
#include "tests/actions/scripted_random.h"
#include "tests/tournaments/tournament_tables.h"

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;

class Leaderboards : public TournamentTables
{
protected:
    // "1: chest coins 500, 3 MultiColorBooster / 2: ..."
    static std::string Rewards(const std::vector<TournamentsRewardsConfig>& rewards)
    {
        std::string text;
        for (auto& reward : rewards)
        {
            text += fmt::format("{}{}:{}", text.empty() ? "" : " / ", reward.Rank, reward.RewardSkinId);
            for (auto& goods : reward.Goods)
                text += fmt::format(" {} {}", goods->Amount(), EnumName(goods->GoodsType()));
        }
        return text;
    }
    static std::vector<RankConfiguration> Rows(const std::vector<int>& points, int userRank)
    {
        // Places count from 1. Only the row of userRank has the weight 1 for the player and the
        // others have 0, which leaves one place to be drawn.
        std::vector<RankConfiguration> rows;
        for (int points : points)
        {
            auto& row = rows.emplace_back();
            row.Rank = static_cast<int>(rows.size());
            row.UserPoints.Add(1, row.Rank == userRank);
            row.BotPoints.Add(7, points);
        }
        return rows;
    }
};

// ---- What places win

TEST_F(Leaderboards, PlacesWinWhatTheFileAndTheTableSay)
{
    // Rows without a rank go on with the place above them, so the last two tickets belong to place
    // 1. The Coins row has no place above it and is dropped, as is the unknown type. Another row
    // for place 1 adds its goods, but the skin stays "gold".
    texts["chests.csv"] = "rank,reward_skin,reward_type,reward_amount,reward_grid_item_type\n"
                          ",lost,Coins,9,\n"
                          "2,silver,TournamentTickets,1,\n"
                          "1,gold,GridItemType,3,MultiColorBooster\n"
                          "1,ignored,UnlimitedLives,3600,\n"
                          ",,Nonsense,1,\n"
                          ",,TournamentTickets,2,\n";
    const std::string header = "name,players_count,cost_coins,cost_tickets,prize:1,prize:2,prize:3,rewards_file,"
                               "level_config_file,rank_config_file_id,first_time_tournament,platforms\n";
    ReadTournaments(header + "Cup,50,100,0,500,0,50,chests.csv,long.json,four,false,\n"
                             "Plain,50,0,1,500,-5,,,long.json,four,false,\n"
                             "Gone,50,0,1,700,,,gone.csv,long.json,four,false,\n"
                             "Others,50,0,1,800,,,,long.json,four,false,Mars\n"
                             "Spoilt,many,0,1,900,,,,long.json,four,false,\n");
    auto& all = tournaments.Configurations();
    ASSERT_EQ(all.size(), 3u);
    // Prizes of the table follow the goods of the file: 500 coins join place 1, the 0 adds nothing
    // to place 2, and 50 coins open a place 3 that the file doesn't have.
    EXPECT_EQ(Rewards(all[0]->TournamentRewards), "1:gold 3 GridItemType 3600 UnlimitedLives 2 TournamentTickets 500 "
                                                  "Coins / 2:silver 1 TournamentTickets / 3: 50 Coins");
    EXPECT_EQ(Rewards(all[1]->TournamentRewards), "1: 500 Coins");
    // A negative prize wins nothing but counts in the pool: 500 - 5 = 495.
    EXPECT_EQ(all[1]->PrizePool(), 495);
    EXPECT_TRUE(all[1]->IsCoinsOnly());
    EXPECT_EQ(Rewards(all[2]->TournamentRewards), "1: 700 Coins");
    EXPECT_THAT(Problems(), HasSubstr("tournaments.csv"));

    // Players and prizes make the id: 32 00 00 00 F4 01 00 00.
    EXPECT_EQ(all[1]->Hash(), "4d05bf094a3d7be3dddb94d78ffe96f9");
    EXPECT_EQ(tournaments.Find(all[1]->Hash()), all[1]);
    // Players and prizes are enough to find the row for Mars, which Configurations() leaves out.
    // Its second prize is blank in the table and 0 here, so a prize of 0 doesn't change the id.
    auto others = TournamentConfiguration();
    others.PlayersCount = 50;
    others.Prizes = {{1, 800}, {2, 0}};
    ASSERT_TRUE(tournaments.Find(others.Hash())) << "who has paid for it still gets its board";
    EXPECT_EQ(tournaments.Find(others.Hash())->Name, "Others");
}

// ---- Scores of rivals

TEST_F(Leaderboards, NobodyAboveThePlayerHasLess)
{
    // The player's score takes the place of the rival at userRank, and rivals above who have less
    // are lifted over it. With 350 at place 3 the 300 above becomes 375; with 600 both 500 and 300
    // become 625. Rivals get multiples of 5, so 1233 turns into 1235 and 1232 into 1230, while the
    // player's own 7 stays.
    struct
    {
        std::vector<int> bots;
        int userRank, userScore;
        std::vector<int> scores;
    } cases[]{{{500, 300, 200, 100}, 3, 250, {500, 300, 250, 100}},
              {{500, 300, 200, 100}, 3, 350, {500, 375, 350, 100}},
              {{500, 300, 200, 100}, 3, 600, {625, 625, 600, 100}},
              {{500, 300, 200, 100}, 1, 900, {900, 300, 200, 100}},
              {{1233, 1232, 10, 0}, 4, 7, {1235, 1230, 10, 7}}};
    for (auto& [bots, userRank, userScore, scores] : cases)
    {
        // The place, the field, and three rivals who reach no more than they must.
        ScriptedRandom random({0.5, 0, 0, 0, 0});
        std::ranges::sort(scores, std::greater());
        EXPECT_EQ(RanksCalculator::Calculate(Rows(bots, userRank), userScore), scores);
    }
    EXPECT_EQ(Problems(), "");
}

TEST_F(Leaderboards, RivalsReachUpToTheNextOneAbove)
{
    {
        // The first up to 1.3 times its value: 500 + 0.5 * 150. Others up to the next different value.
        ScriptedRandom random({0.5, 0, 0.5, 0.5, 0.99, 0.25});
        // The second has 300 + 0.5 * 200 = 400. The third skips the equal 300 and also reaches for
        // 500: 300 + 0.99 * 200 = 498, rounded to 500. The last has 100 + 0.25 * 100 = 125.
        // Sorting then puts the third before the second.
        EXPECT_THAT(RanksCalculator::Calculate(Rows({500, 300, 300, 200, 100}, 4), 200),
                    ElementsAre(575, 500, 400, 200, 125));
    }
    {
        // All fields are better than the player, so that any may be taken; then some drop below.
        ScriptedRandom random({0.5, 0, 0, 0.9});
        EXPECT_THAT(RanksCalculator::Calculate(Rows({500, 300, 200}, 2), 100), ElementsAre(500, 110, 100));
        // Place 2 was drawn, but 500 and 110 both beat the player's 100. That is logged, and the
        // scores are returned all the same.
        EXPECT_EQ(Problems(), "User rank is wrong, userRank=\"2\" , actualRank=\"3\" , userScore=\"100\"\n");
    }
    {
        // Where nobody has anything, there is no way up.
        ScriptedRandom random({0, 0.9});
        EXPECT_THAT(RanksCalculator::Calculate(Rows({0, 0}, 1), 0), ElementsAre(0, 0));
    }
}

TEST_F(Leaderboards, BetterScoresHaveBetterPlaces)
{
    for (auto [score, place] : {std::pair(99, 4), {100, 3}, {995, 3}, {1000, 1}, {5000, 1}, {-3, 4}})
    {
        auto scores = ranks.Calculate("four", score);
        EXPECT_EQ(std::ranges::find(scores, score) - scores.begin() + 1, place) << score;
    }
    EXPECT_THROW(ranks.Calculate("none", 1), std::runtime_error);
    // A header without rows leaves no place to draw, so it throws just as an unknown table does.
    texts["ranks_empty.csv"] = "rank,points:0,bots_points:1\n";
    EXPECT_THROW(ranks.Calculate("empty", 1), std::runtime_error);
}

// ---- The whole board

class WholeBoard : public Leaderboards
{
protected:
    WholeBoard()
    {
        tournament.Name = "Cup";
        tournament.PlayersCount = 50;
        tournament.RankConfigFileID = "four";
        tournament.TournamentRewards = {
            {1, "gold", {std::make_shared<GridItemTypeGoodsPayload>(3, GridItemType::MultiColorBooster)}},
            {3, "", {std::make_shared<BaseGoodsPayload>(GoodsType::Coins, 50)}}};
    }
    // The player is third; the fourth reaches the same, and the names come as they are listed.
    void Generate(const Guid& guid)
    {
        std::deque<double> draws{0.5, 0, 0, 0.5, 0.999};
        for (int last = 60; last > 0; last--)
            draws.push_back(last);
        ScriptedRandom random(draws);
        generator.Generate(100, guid, tournament, DateTime(2026, 1, 1, 12));
    }
    std::string Saved() { return preferences.GetString("Leaderboards", ""); }

    TournamentConfiguration tournament;
    Guid guid = *Guid::Parse("0f8fad5b-d9cb-469f-a165-70867728950e");
};

TEST_F(WholeBoard, HasRivalsPrizesAndThePlayerBehindWhoHasTheSame)
{
    Generate(guid);
    // PlayerPlace is the position in Results, counted from 1, and not the place that was drawn: a
    // rival with the same 100 points stands before the player. An empty skin is saved as null, and
    // coins have no GoodsSubType.
    EXPECT_EQ(Saved(), R"([{"Name":"Cup","TournamentHash":")" + tournament.Hash() +
                           R"(","Guid":"0f8fad5b-d9cb-469f-a165-70867728950e","PlayerPlace":4,"Results":[)"
                           R"({"Place":1,"Name":"Mina","IconGuid":"face","Score":900},)"
                           R"({"Place":2,"Name":"Otto","IconGuid":"face","Score":750},)"
                           R"({"Place":3,"Name":"Luna","IconGuid":"face","Score":100},)"
                           R"({"Place":4,"Name":"Captain Bo","IconGuid":"face","Score":100}],)"
                           R"("StartTime":"2026-01-01T12:00:00","TournamentRewards":[)"
                           R"({"Rank":1,"RewardSkinId":"gold","Goods":[{"GoodsType":0,"Amount":3,"GoodsSubType":69}]},)"
                           R"({"Rank":3,"RewardSkinId":null,"Goods":[{"GoodsType":1,"Amount":50}]}]}])");
    EXPECT_EQ(boards.Find(guid)->AnalyticsId(), fmt::format("Cup;{}", DateTime(2026, 1, 1, 12).Ticks()));
    Generate(guid);
    EXPECT_THAT(Problems(), HasSubstr("Leaderboard with this guid already existed"));
}

TEST_F(WholeBoard, OutlivesTheProgramAndABrokenNeighbour)
{
    Generate(guid);
    Generate(Guid::Random());
    auto saved = Saved();
    int changes = 0;
    boards.PayloadRemoved.Add(this, [&](Guid) { changes++; });
    // The half entry goes in front of the two whole boards; substr(1) drops their opening bracket,
    // since the new text brings its own.
    preferences.SetString("Leaderboards", "[{\"Name\":\"Half\"}," + saved.substr(1));
    boards.Initialize();
    EXPECT_THAT(Problems(), HasSubstr("Leaderboards: an entry can't be read"));
    EXPECT_EQ(boards.LeaderboardPayloads().size(), 2);
    // No board has this guid, yet one notice is heard, and the store is back to the two whole
    // boards without the half entry.
    boards.Remove(Guid::Random());
    EXPECT_EQ(Saved(), saved);
    EXPECT_EQ(changes, 1);

    // Goods that this game doesn't know cost only themselves.
    auto unknown = saved;
    // 13 is the length of the replaced text with its quotes and digit. Only the first match
    // changes, which lies in the first reward of the board made first. Without a match, replace()
    // would throw std::out_of_range.
    unknown.replace(unknown.find(R"("GoodsType":0)"), 13, R"("GoodsType":99)");
    preferences.SetString("Leaderboards", unknown);
    boards.Initialize();
    EXPECT_EQ(boards.Find(guid)->TournamentRewards.size(), 2u);
    EXPECT_TRUE(boards.Find(guid)->TournamentRewards[0].Goods.empty());
    preferences.SetString("Leaderboards", "half a te");
    boards.Initialize();
    EXPECT_TRUE(boards.LeaderboardPayloads().empty());
}
}
}
