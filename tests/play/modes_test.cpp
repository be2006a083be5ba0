/*
 * Plays small levels written as JSON in the tests, with the goals and fail conditions each one
 * needs, and checks the models, the pictures and the way they end. A test calls Begin, shoots
 * through the fixture and, where the level is to end, closes with KeepEnd, which waits for one of
 * three windows. Where something is to be seen in between, it uses the player's own Shoot, since
 * the fixture's comes back only at the next turn or at the end. Rows count down from the top,
 * where y is 0.
 */
#include "engine/loop/frame_loop.h"
#include "grid/bubble_level.h"
#include "grid/views/bubble_views_repository.h"
#include "level/lead_up/lead_up_model.h"
#include "level/session/bubble_level_model.h"
#include "round/characters/reze/rat_character_view.h"
#include "round/fail_conditions/time_span_level_fail_panel.h"
#include "round/generate_rows/generate_rows_model.h"
#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"
#include "round/score/score_progress_bar_panel_presenter.h"
#include "round/sink/water_model.h"
#include "round/sink/water_view.h"
#include "round/top_panel/level_top_panel_view.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::IsEmpty;

// Every way to win and to lose. All shots are red.
class Modes : public testing::Test
{
protected:
    // The grid, and what else the level says.
    void Begin(const std::string& bubbles, const std::string& more, int shots = 12)
    {
        player.WaitForTurn();
        // The value of more goes in after a comma and before the closing brace, so it needs at
        // least one JSON member. In bubbles each row takes ten entries; odd rows hold nine bubbles
        // and leave the tenth empty. The weights leave only the third colour, which is type 2 in
        // the cells.
        player.BeginLevel(fmt::format(R"({{"shotsCount": {}, "IsRecolorEnabled": false, "bubbles": "{}",
            "buckets": [{{"shotsCount": -1, "weights": [0, 0, 1]}}], {}}})",
                                      shots, bubbles, more));
    }
    void Shoot(Vec2 at)
    {
        player.Shoot(at);
        player.WaitFor([this] { return player.IsTurn() || IsOver(); });
    }
    // Where nothing red is.
    void Miss() { Shoot({static_cast<float>(_misses++ % 5 * 2 - 4), 5}); }
    bool IsOver() { return IsWon() || IsLost() || IsCounted(); }
    bool IsWon() { return player.Get<LevelCompletedPresenter>().IsWindowOpen(); }
    bool IsLost() { return player.Get<LevelFailedWindowController>().IsWindowOpen(); }
    bool IsCounted() { return player.Get<MaxScoreTimeLimitedLevelFinishedPresenter>().IsWindowOpen(); }
    void KeepEnd(const std::string& name)
    {
        player.WaitFor([this] { return IsOver(); });
        player.Wait(1.5);
        player.KeepPicture(name);
        EXPECT_THAT(player.errors, IsEmpty());
    }

    // Nineteen bubbles in two rows, with no type 2 among them, so a red shot finds nothing to
    // match at first.
    const std::string TwoRows = "1,1,3,3,1,1,3,3,1,1,3,3,1,1,3,3,1,1,3,";
    Player player{1};

private:
    // Turns into x = -4, -2, 0, 2, 4 and then -4 again, which spreads the misses instead of piling
    // them up in one place.
    int _misses = 0;
};

TEST_F(Modes, StarsLightUpWithTheScore)
{
    Begin("1,1,3,3,2,2,3,3,1,1,,,,1,2,1",
          R"("goals": [{"LevelGoalType": "CleaAllBubbles"}, {"LevelGoalType": "MaxScore"}],
        "scoreStarCosts": [20, 40, 200])");
    player.Wait(1);
    player.KeepPicture("score_begins");
    Shoot({0.5f, 6});
    auto& score = player.Get<ScoreModel>();
    // Two reds in the top row, one below them and the shot make four.
    EXPECT_EQ(score.TotalScore(), 4 * 10);
    player.Wait(1.5);
    player.KeepPicture("score_stars");
    int lit = 0;
    for (auto* star : player.Get<ScoreProgressBarPanelPresenter>()
                          .View()
                          ->Object()
                          .GetAllInChildren<ScoreProgressBarCheckpointView>())
        lit += star->Object().Find("Full")->IsActive();
    // 40 points reach the costs 20 and 40 but not 200; a score equal to the cost is enough.
    EXPECT_EQ(lit, 2);
    EXPECT_EQ(score.ShotsWithBounceCount, 0);
    int before = score.TotalScore();
    Shoot({5, -2.5f});
    EXPECT_EQ(score.ShotsWithBounceCount, 1);
    EXPECT_GE(score.TotalScore(), before + 25);
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(Modes, AClearedLevelTellsItsScoreAndStars)
{
    Begin(
        "2,2,2,2",
        R"("goals": [{"LevelGoalType": "CleaAllBubbles"}, {"LevelGoalType": "MaxScore"}], "scoreStarCosts": [40, 80, 100000])",
        4);
    player.Shoot({-3.5f, 6});
    player.Wait(0.9);
    player.KeepPicture("score_labels");
    player.Wait(1);
    player.KeepPicture("score_celebration");
    KeepEnd("score_complete");
    EXPECT_TRUE(IsWon());
}

TEST_F(Modes, AScoreLevelEndsWithItsPoints)
{
    Begin("2,2,2,2", R"("goals": [{"LevelGoalType": "MaxScore"}], "scoreStarCosts": [40, 80, 120],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 60}, {"LevelFailConditionType": "OutOfShots"}])",
          4);
    Shoot({-3.5f, 6});
    KeepEnd("score_won");
    ASSERT_TRUE(IsCounted());
    EXPECT_FALSE(player.Get<TimeSpanLevelFailPanelPresenter>().View()) << "the coins have taken its place";
    auto& score = player.Get<ScoreModel>();
    EXPECT_EQ(score.LevelCompleteScore(), 1000);
    EXPECT_GT(score.TimeLeftScore(), 50 * 25);
    // 50 for the bubbles and 6000 for the shots, each of which is worth 1000 more than the one
    // before.
    EXPECT_EQ(score.BubblesScore(), 5 * 10 + 1000 + 2000 + 3000) << "four and the shot, and three shots that are left";
    player.Press("Continue");
    player.WaitForLobby();
}

TEST_F(Modes, TimeRunsOut)
{
    Begin(TwoRows, R"("goals": [{"LevelGoalType": "CleaAllBubbles"}],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 5}])");
    player.KeepPicture("clock");
    KeepEnd("time_over");
    EXPECT_TRUE(IsLost());
    player.Press("Try again");
    player.WaitForTurn();
}

TEST_F(Modes, ACharacterIsLedToTheTop)
{
    Begin("3,3,3,2,2,2,1,1,1,1,1,1,1,2,2,1,1,1,1,,3,3,3,2,2,2,3,3,3,3",
          R"("goals": [{"LevelGoalType": "LeadUp"}], "failConditions": [{"LevelFailConditionType": "OutOfShots"}])");
    player.Wait(1);
    player.KeepPicture("lead_up");
    auto& model = player.Get<LeadUpModel>();
    // Three full rows hang at y = 0 to 2, so the character starts right below them.
    EXPECT_EQ(model.LeadUpGridPosition().y, 3);
    // The reds are one group through all three rows: 3, 2 and 3 of them. Popping it opens the way
    // from below up to row 0.
    player.Shoot({0, 4});
    player.WaitFor([&] { return model.LeadUpGridPosition().y < 3; });
    player.Wait(0.5);
    player.KeepPicture("lead_up_flies");
    EXPECT_EQ(model.LeadUpGridPosition().y, 0);
    KeepEnd("lead_up_won");
    EXPECT_TRUE(IsWon());
}

// With the top row gone, what a snowflake holds is the highest there is.
TEST_F(Modes, TheTopRowIsTheEndOfTheWay)
{
    Begin("2,2,2,1,1,1,1,1,1,1,,,,,,,,,,,1,34,1,,,,,3,34,3",
          R"("goals": [{"LevelGoalType": "LeadUp"}], "failConditions": [{"LevelFailConditionType": "OutOfShots"}])");
    auto& model = player.Get<LeadUpModel>();
    EXPECT_EQ(model.LeadUpGridPosition().y, 1);
    // Leaves the three reds as all there is in row 0. The shot then pops them, and the level has
    // to be won although that row is empty.
    for (auto* view : player.Get<BubbleViewsRepository>().GetByType(GridItemType::Yellow))
        if (player.Get<BubbleViewsRepository>().GetCoordinate(view->Id()).y == 0)
            view->Object().Destroy();
    Shoot({-3.5f, 6});
    KeepEnd("lead_up_pinned");
    EXPECT_TRUE(IsWon());
    EXPECT_EQ(model.LeadUpGridPosition().y, 0);
}

// The grid follows the character, and what it leaves behind drops.
TEST_F(Modes, BubblesBehindTheCharacterDrop)
{
    std::string bubbles;
    // The reds run down the middle as one group, two in even rows and one in odd ones.
    for (int row = 0; row < 20; row++)
        bubbles += row % 2 ? "1,1,1,1,2,3,3,3,3,," : "1,1,1,1,2,2,3,3,3,3,";
    // The way is open up to the third row.
    bubbles.replace(0, 40, "1,1,1,1,3,1,3,3,3,3,3,3,3,3,1,1,1,1,1,,");
    Begin(bubbles,
          R"("goals": [{"LevelGoalType": "LeadUp"}], "failConditions": [{"LevelFailConditionType": "OutOfShots"}])");
    player.KeepPicture("lead_up_long");
    int before = player.CountBubbles();
    Shoot({0, 1});
    // Rows 0 and 1 have no red, so the way ends at row 2.
    EXPECT_EQ(player.Get<LeadUpModel>().LeadUpGridPosition().y, 2);
    player.Wait(1);
    player.KeepPicture("lead_up_follows");
    // Rows 2 to 19 hold 27 reds, nine times two and nine times one. The other 50 can't have popped
    // with them, so they must have dropped.
    EXPECT_LT(player.CountBubbles(), before - 27 - 50) << "the red ones, and whole rows";
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(Modes, WaterRisesToTheTop)
{
    Begin(TwoRows, R"("goals": [{"LevelGoalType": "CleaAllBubbles"}], "characterIds": ["Reze"],
        "failConditions": [{"LevelFailConditionType": "SinkLevel"}, {"LevelFailConditionType": "OutOfShots"}])");
    player.Wait(1);
    player.KeepPicture("water");
    auto& water = player.Get<IWaterModel>();
    // One eighth for each miss: 2/8 after the first, 7/8 after the sixth. Eighths are exact as
    // floats, so they can be compared with EXPECT_EQ.
    for (int step = 2; step <= 7; step++)
    {
        Miss();
        EXPECT_EQ(water.FillProgress(), static_cast<float>(step) / 8);
        if (step == 4)
            player.KeepPicture("water_rises");
    }
    player.KeepPicture("water_high");
    // The seventh miss fills the last eighth. Five of the twelve shots are still left, so it isn't
    // OutOfShots that ends the level.
    Miss();
    KeepEnd("water_lost");
    EXPECT_TRUE(IsLost());
}

TEST_F(Modes, APotionDrainsTheWater)
{
    Begin("1,1,3,3,2,2,3,3,1,1,1,1,3,66,2,66,3,1,1",
          R"("goals": [{"LevelGoalType": "CleaAllBubbles"}], "characterIds": ["Reze"],
        "failConditions": [{"LevelFailConditionType": "SinkLevel"}])");
    auto& water = player.Get<IWaterModel>();
    Shoot({-4, 6});
    Shoot({4, 6});
    EXPECT_EQ(water.FillProgress(), 3.f / 8);
    player.Shoot({0, 5});
    // From 3/8 down to 1/8: the shot takes two eighths away and adds none of its own.
    player.WaitFor([&] { return water.FillProgress() == 1.f / 8; });
    player.Wait(0.5);
    player.KeepPicture("water_drains");
    player.WaitForTurn();
    EXPECT_EQ(water.FillProgress(), 1.f / 8) << "it doesn't rise after this shot";

    // However fast the next ones follow, what the player sees is how high it stands.
    for (int shot = 2; shot <= 4; shot++)
    {
        player.PressAt({-4, 5});
        player.Release();
        player.WaitForTurn();
        EXPECT_EQ(water.FillProgress(), static_cast<float>(shot) / 8);
        auto& view = *player.Get<BubbleLevel>().WaterPlaceholder().GetInChildren<WaterView>();
        // Checked as soon as the turn is back, so the surface must not lag behind the model. At
        // 2/8 it stands a quarter of the way from BottomHeight to TopHeight.
        EXPECT_NEAR(view.Object().Find("Surface")->LocalPosition().y,
                    std::lerp(view.BottomHeight(), view.TopHeight(), water.FillProgress()), 0.01f);
    }
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(Modes, AnAngryRatCanBeLeft)
{
    Begin(TwoRows, R"("goals": [{"LevelGoalType": "CleaAllBubbles"}], "characterIds": ["Reze"])");
    // Nobody waits for this task. The level is left 0.2 seconds after it starts, and an emotion
    // cut short must not end up in the errors.
    Forget(player.Get<LevelTopPanelView>()
               .CharactersContainer()
               .GetInChildren<RatCharacterView>()
               ->ShowAngryEmotionAsync());
    player.Wait(0.2);
    player.GoHome();
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(Modes, MissesBringNewRowsUntilThereAreTooMany)
{
    Begin(
        TwoRows,
        R"("goals": [{"LevelGoalType": "CleaAllBubbles"}], "generate_rows_config": {"generate_row_after_missed_matches_count": 2},
        "failConditions": [{"LevelFailConditionType": "OutOfShots"}, {"LevelFailConditionType": "RowsCountExceeded", "rows_count": 4}])",
        0);
    player.Wait(1);
    player.KeepPicture("rows");
    auto& left = player.Get<GenerateRowsModel>().MissedMatchesCountLeft;
    auto& views = player.Get<BubbleViewsRepository>();
    // Set to 2, the count goes to 1 and 0 without a new row; it is the third miss that brings one
    // and sets the count back to 2.
    for (int expected : {1, 0})
    {
        Miss();
        EXPECT_EQ(left.Value(), expected);
        EXPECT_EQ(views.GetMinGridY(), 0);
    }
    Miss();
    player.Wait(0.5);
    player.KeepPicture("rows_added");
    EXPECT_EQ(left.Value(), 2);
    EXPECT_EQ(views.GetMinGridY(), -1);
    EXPECT_EQ(views.Get(Vec2Int{0, -2}).front()->Type(), GridItemType::Ceiling) << "it has made room";
    // Row -1 is odd and has nine cells. A size of exactly 1 rules out gaps as well as a ceiling
    // left under a new bubble.
    for (int x = 0; x < 9; x++)
        EXPECT_EQ(views.Get(Vec2Int{x, -1}).size(), 1u);
    for (int misses = 0; misses < 20 && !IsOver(); misses++)
        Miss();
    KeepEnd("rows_lost");
    EXPECT_TRUE(IsLost());
}

TEST_F(Modes, CoinsOfABonusLevelArePaid)
{
    Begin("2,2,89,89,1,1,1", R"("goals": [{"LevelGoalType": "BonusLevel"}])", 3);
    player.KeepPicture("bonus");
    Shoot({-3.5f, 6});
    KeepEnd("bonus_won");
    EXPECT_TRUE(IsWon());
    // One of the three shots wins the level, and the two that are left are paid at RewardPerShot.
    int coins = 2, usual = player.Get<LevelsModel>().LevelCoinsReward + 2 * player.Get<LevelsModel>().RewardPerShot;
    EXPECT_EQ(player.Get<ILevelCompleteCoinsModel>().OverAllReward(), usual + coins);
}

TEST_F(Modes, GuestsAreCollected)
{
    Begin("2,20,2,1,1,21,1", R"("goals": [{"LevelGoalType": "CollectBubbles", "gridItemTypes": [20, 21]}])", 8);
    player.KeepPicture("collect");
    Shoot({-3.5f, 6});
    player.Wait(2);
    player.KeepPicture("collect_one");
    EXPECT_THAT(player.errors, IsEmpty());
}
}
}
