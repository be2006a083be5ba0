/*
 * Checks when hints appear in a level and when they give way to others. HintsModel holds one lock,
 * which is taken while a hint shows, so most tests read IsHintLocked after moving time. Pass moves
 * the game's clock together with the frames, whereas the player's own Wait only plays frames.
 * Begin brings a level to a state in which the swap hint can come, and the other tests set up
 * shots, boosters or the jar themselves.
 */
#include "economy/inventory/user_inventory_model.h"
#include "engine/outside/files.h"
#include "foundation/time/date_time_provider.h"
#include "level/session/bubble_level_model.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"
#include "round/hints/boosters_hint.h"
#include "round/hints/chargeable_booster_hint.h"
#include "round/hints/swap_hint.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class Hints : public testing::Test
{
protected:
    // The game's clock stands still while frames fly by.
    void Pass(double seconds)
    {
        // Small steps let the frames see time pass gradually. Ten times 0.1 adds up to slightly
        // less than 1 in floating point, so a pass can run one step longer than asked; the checks
        // keep some distance from the limits for this.
        for (double passed = 0; passed < seconds; passed += 0.1)
        {
            clock.Pass(TimeSpan::FromSeconds(0.1));
            player->Wait(0.1);
        }
    }
    void Begin(int level, const std::filesystem::path& content = {})
    {
        player.emplace(level, 7, content);
        player->WaitForTurn();
        // Two shots, at x = -0.5 and x = 0.5.
        for (int i = 0; i < 2; i++)
        {
            player->Shoot({i - 0.5f, 0});
            player->WaitForTurn();
        }
        auto& queue = player->Get<GridItemTypeQueue>();
        // Shoots on until the first and the last bubble of the queue differ, because swapping two
        // of the same type would change nothing.
        while (queue.First()->Type == queue.Last()->Type)
        {
            player->Shoot({1, 0});
            player->WaitForTurn();
        }
    }

    // Declared before the player, so the moved clock is still there while the player is destroyed.
    MovedClock clock;
    std::optional<Player> player;
};

TEST_F(Hints, InviteAPlayerWhoWaitsToSwapTheBubbles)
{
    Begin(3);
    auto& hints = player->Get<HintsModel>();
    Pass(3);
    EXPECT_FALSE(hints.IsHintLocked());
    // 4.5 seconds in all: the hint comes somewhere between 3 and 4.5 seconds of waiting.
    Pass(1.5);
    EXPECT_TRUE(hints.IsHintLocked());
    player->KeepPicture("hint_swap");
    player->PressAt({0, 0});
    player->Wait(0.5);
    EXPECT_FALSE(hints.IsHintLocked()) << "aiming hides it";
    player->MoveTo({0, -9.5f});
    player->Release();

    // The wait starts anew after the aiming, so the hint needs its full time again.
    Pass(4.5);
    EXPECT_TRUE(hints.IsHintLocked());
    // A hint that nobody follows ends and frees the lock. It returns after another wait, which the
    // next lines check.
    Pass(4);
    EXPECT_FALSE(hints.IsHintLocked()) << "others may come when it has ended by itself";
    Pass(3.5);
    EXPECT_TRUE(hints.IsHintLocked());
    player->Tap(player->Get<IBubbleShooterView>().Object().Find("Canvas/Swap")->Position());
    player->Wait(0.5);
    EXPECT_FALSE(hints.IsHintLocked());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Two hands would point at two things.
TEST_F(Hints, WaitUntilALessonIsReadThatDarkensTheLevel)
{
    player.emplace(3);
    player->knowsTheGame = false;
    player->WaitForTurn();
    auto& level = player->Get<BubbleLevelModel>();
    // Lowers the count to 7, so that the two shots below leave 5.
    while (level.ShotsLeft() > 7)
        level.DecrementShotsLeft();
    for (int i = 0; i < 2; i++)
    {
        player->Shoot({0, 2});
        player->WaitForTurn();
    }
    auto& hint = player->Get<SwapHintView>();
    Pass(4.5);
    player->KeepPicture("hint_waits");
    EXPECT_FALSE(hint.AppearEffectIsPlaying());
    player->Press("End");
    // The waiting counts from the end of the lesson, so the hint needs its time once more.
    Pass(4.5);
    EXPECT_TRUE(hint.AppearEffectIsPlaying());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Somebody has broken a template.
TEST_F(Hints, ThatCannotBeShownKeepNoOthersAway)
{
    TemporaryFolder content;
    // A lone brace is not valid JSON, so the template of the glow cannot be read and showing the
    // hint fails.
    WriteFolder(content.Path() / "templates", {{"BubbleGlow.json", "{"}});
    Begin(3, content.Path());
    Pass(4.5);
    EXPECT_FALSE(player->errors.empty());
    // A hint that failed must give back the lock, or no other hint could ever come.
    EXPECT_FALSE(player->Get<HintsModel>().IsHintLocked());
    auto failures = player->errors.size();
    Pass(2);
    EXPECT_EQ(player->errors.size(), failures) << "the next one comes after the same while";
}

TEST_F(Hints, PointAtTheJarThatOneBubbleFills)
{
    Begin(6);
    auto& jar = player->Get<IChargeableBoosterModel>();
    // Leaves the jar 20 short of full, whatever is in it. With a maximum of 100 and 30 inside it
    // would add 50 and end at 80.
    jar.Charge(jar.MaxCharge() - 20 - jar.ChargeValue());
    auto& hints = player->Get<HintsModel>();
    Pass(3.3);
    EXPECT_TRUE(hints.IsHintLocked());
    player->Wait(0.5);
    player->KeepPicture("hint_jar");
    // Longer than the four seconds after which the swap hint has gone by itself; this one stays
    // until the shot.
    Pass(6);
    EXPECT_TRUE(player->Get<ChargeableBoosterHintView>().AppearEffectIsPlaying()) << "it stays";
    player->Shoot({0, 0});
    player->WaitForTurn();
    EXPECT_FALSE(player->Get<ChargeableBoosterHintView>().AppearEffectIsPlaying());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Hints, ShowTheBoosterThatSuitsWhenFewShotsAreLeft)
{
    // One level past the one that the achievements name as the condition for the line blast.
    player.emplace(LevelFrom("achievements", "line_blast", "condition_level") + 1);
    player->WaitForTurn();
    player->Get<IUserInventoryModel>().AddItem(GridItemType::LineBlastBooster, 3);
    auto& level = player->Get<BubbleLevelModel>();
    while (level.ShotsLeft() > 6)
        level.DecrementShotsLeft();
    auto& hints = player->Get<HintsModel>();
    // Only frames are played here, without moving the game's clock: this hint depends on the shots
    // left and not on waiting.
    player->Wait(0.5);
    EXPECT_FALSE(hints.IsHintLocked());
    level.DecrementShotsLeft();
    player->Wait(0.6);
    EXPECT_TRUE(hints.IsHintLocked());
    player->KeepPicture("hint_booster");
    // The limit lies between 6 and 5 shots. Going back to 6 takes the hint away again.
    level.IncrementShotsLeft();
    player->Wait(0.5);
    EXPECT_FALSE(hints.IsHintLocked());
    level.DecrementShotsLeft();
    player->Wait(0.5);
    // Leaves while the hint is showing, which must not cause errors.
    player->GoHome();
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// The shots that are left become fireworks, down to the last one.
TEST_F(Hints, LeaveTheWinnerAlone)
{
    TemporaryFolder folder;
    // A single bubble and nine shots: the first good shot wins, and the rest count down to 0
    // through the range in which the booster hint would otherwise come.
    WriteFolder(folder.Path(), {{"level.json", R"({"id": "two", "shotsCount": 9, "bubbles": "0,0",
        "goals": [{"LevelGoalType": "CleaAllBubbles"}], "failConditions": [{"LevelFailConditionType": "OutOfShots"}]})"}});
    player.emplace(10, 7, "", folder.Path() / "level.json");
    player->WaitForTurn();
    player->Get<IUserInventoryModel>().AddItem(GridItemType::LineBlastBooster, 3);
    player->ShootWell();
    while (!player->Sees("Continue"))
    {
        player->Wait(0.1);
        // Looked at every tenth of a second, since a hint that showed only briefly would be missed
        // by a check at the end.
        ASSERT_FALSE(player->Get<HintsModel>().IsHintLocked()) << player->ShotsLeft();
    }
    EXPECT_EQ(player->ShotsLeft(), 0);
}

TEST_F(Hints, ShowNoBoosterWhereShotsNeverRunOut)
{
    player.emplace(56);
    player->WaitForTurn();
    player->Get<IUserInventoryModel>().AddItem(GridItemType::LineBlastBooster, 3);
    player->ShootWell();
    player->WaitForTurn();
    player->Wait(0.5);
    EXPECT_FALSE(player->Get<HintsModel>().IsHintLocked());
}
}
}
