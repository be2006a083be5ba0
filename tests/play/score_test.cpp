/*
 * Plays the gallery for points and checks what shots bring: the factor for hits in a row, cells
 * that count once, boosters, changed bubbles and the table of values. PointsLevel writes the level
 * file, PlayField plays it, and tests hang small grids in it. ShootFor measures the total before
 * and after one shot, so results don't add up from shot to shot, though the row of hits goes on
 * between them.
 */
#include "engine/data/json.h"
#include "engine/text/text.h"
#include "round/score/score_controller.h"
#include "tests/engine/temporary_folder.h"
#include "tests/play/play_field.h"

#include <fstream>

namespace velmora
{
namespace
{
using testing::IsEmpty;

// The gallery, played for points.
struct PointsLevel
{
    // The temporary stream closes at the end of its statement, so the file is complete before
    // PlayField reads it. That order holds because PointsLevel is the first base of Points.
    PointsLevel()
    {
        auto text = ReplaceAll(ReadAsset("levels/gallery.json").value(), "CleaAllBubbles", "MaxScore");
        std::ofstream(Path()) << text;
    }
    std::filesystem::path Path() const { return folder.Path() / "points.json"; }
    TemporaryFolder folder;
};

class Points : private PointsLevel, public PlayField
{
protected:
    Points()
        : PlayField(PointsLevel::Path())
    {
    }
    // What a shot brings.
    int ShootFor(Vec2Int cell, GridItemType type)
    {
        int before = Get<ScoreModel>().TotalScore();
        Wait(Shoot(cell, type));
        player.Wait(1);
        return Get<ScoreModel>().TotalScore() - before;
    }
};

TEST_F(Points, GrowWithEveryShotInARowThatPopsSomething)
{
    Hang(R"(
    R R Y Y G G B B P P
     R . Y . G . B . .)");
    // Two reds above, one beside and the shot itself make four at 10 each. The yellow hit is the
    // second in a row and counts double. The purple one pops nothing and ends the row, so blue is
    // back at 10.
    EXPECT_EQ(ShootFor({1, 1}, GridItemType::Red), 4 * 10);
    player.KeepPicture("points");
    EXPECT_EQ(ShootFor({3, 1}, GridItemType::Yellow), 4 * 20);
    EXPECT_EQ(ShootFor({5, 1}, GridItemType::Purple), 0);
    EXPECT_EQ(ShootFor({7, 1}, GridItemType::Blue), 4 * 10);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Points, ACellThatDropsCountsOnceForTheBestOfIt)
{
    Hang(R"(
    R R . . . . . . . G
     . a . . . . . . .
    . h B . . . . . . .
    a=Blue+Cloud h=CircleBlast)");
    // Two hanging reds and the shot bring 30. The cell with blue under a cloud brings the cloud's
    // 100 and nothing for the blue, the helper 100 and the plain blue 50, together 280.
    int popped = 3 * 10, cloud = 100, helper = 100, bubble = 50;
    EXPECT_EQ(ShootFor({2, 0}, GridItemType::Red), popped + cloud + helper + bubble);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Points, BoostersOfThePlayersOwnBringMore)
{
    Hang(R"(
    R Y G B P R Y G B P
     Y . . . . . . . .)");
    int plain = ShootFor({1, 1}, GridItemType::ChargeableBooster);
    EXPECT_GT(plain, 0);
    // Ten points for the booster itself would leave a remainder of 10.
    EXPECT_EQ(plain % 250, 0) << "nothing but what it hits, and nothing for itself";
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Points, TheLaterOfTwoChangesOfABubbleCounts)
{
    Hang("R R R");
    auto id = At(1, 0).Id();
    auto change = [&](GridItemType type)
    { return std::make_shared<ChangeGridItemTypeActionVo>(id, id, std::vector{type}); };
    auto pop = std::make_shared<PopBubbleActionVo>(id, id);
    ScoreCalculator::Scores scores;
    // Both changes concern the same bubble, and the last one before the pop decides. Blue brings
    // 10 times the factor 3, which is 30. A cloud gets no entry at all.
    Get<ScoreCalculator>().Calculate({change(GridItemType::Cloud), change(GridItemType::Blue), pop}, 3, scores);
    EXPECT_EQ(scores[id], 30);
    scores.clear();
    Get<ScoreCalculator>().Calculate({change(GridItemType::Blue), change(GridItemType::Cloud), pop}, 3, scores);
    EXPECT_FALSE(scores.Contains(id)) << "coverings bring nothing";
}

TEST_F(Points, ComeFromATableWhoseFirstRowForANameCounts)
{
    Hang("R");
    auto& points = Get<ScoreCalculationConfig>();
    EXPECT_EQ(points.BouncePoints, 25);
    class Table : public ScoreCalculationConfigInitializer
    {
    public:
        using ScoreCalculationConfigInitializer::ParseConfig;
        using ScoreCalculationConfigInitializer::ScoreCalculationConfigInitializer;
    };
    Table table(Get<RemoteConfigFiles>(), points);
    table.ParseConfig("name,value\nTimeLeftPoints,3\n");
    // The 7 stays and the 9 after it is ignored. Neither the unknown name nor the value that is no
    // number may disturb the rest. The 3 from the first table is gone, as each table starts from
    // the usual values.
    table.ParseConfig("name,value\nBouncePoints,7\nBouncePoints,9\nNoSuchPoints,1\nBubblePopPoints,many\n");
    EXPECT_EQ(points.BouncePoints, 7);
    EXPECT_EQ(points.TimeLeftPoints, 25) << "what a table doesn't name has its usual value";
}
}
}
