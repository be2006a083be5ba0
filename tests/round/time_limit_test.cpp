#include "foundation/time/date_time_provider.h"
#include "level/session/bubble_level_interaction_model.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A level against time. Nothing in it goes.
class TimeLimit : public testing::Test
{
protected:
    ~TimeLimit() override { DateTimeProvider::Instance = _usual; }

    void Begin(int seconds, int shots)
    {
        DateTimeProvider::Instance = _clock;
        player.WaitForTurn();
        player.BeginLevel(fmt::format(R"({{"shotsCount": {}, "IsRecolorEnabled": false,
            "bubbles": "1,1,3,3,1,1,3,3,1,1", "buckets": [{{"shotsCount": -1, "weights": [0, 0, 1]}}],
            "goals": [{{"LevelGoalType": "CleaAllBubbles"}}], "failConditions": [
                {{"LevelFailConditionType": "TimeSpan", "seconds": {}}}, {{"LevelFailConditionType": "OutOfShots"}}]}})",
                                      shots, seconds));
    }
    void UseUpTheShot()
    {
        player.Shoot({-4, 5});
        player.WaitFor([this] { return player.Sees("900") || IsLost(); });
    }
    void Pass(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            _clock->Shift = _clock->Shift + TimeSpan::FromSeconds(1.1);
            player.Wait(0.1);
        }
    }
    bool IsLost() { return player.Get<LevelFailedWindowController>().IsWindowOpen(); }

    Player player{1};

private:
    std::shared_ptr<IDateTimeProvider> _usual = DateTimeProvider::Instance;
    std::shared_ptr<ShiftedDateTimeProvider> _clock = std::make_shared<ShiftedDateTimeProvider>(_usual);
};

TEST_F(TimeLimit, EndsTheLevelAfterAWindowThatWasOpenOverIt)
{
    Begin(5, 12);
    auto window = player.Get<BubbleLevelInteractionModel>().LockInteraction(); // as "Leave the level?" does
    Pass(10);
    EXPECT_FALSE(IsLost());
    window.Dispose();
    Pass(2);
    player.WaitFor([this] { return IsLost(); }, 6);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, StandsWhileMovesAreOffered)
{
    Begin(30, 1);
    UseUpTheShot();
    Pass(60); // they think about it, or are in the shop
    player.Press("900");
    player.WaitForTurn();
    Pass(5);
    EXPECT_TRUE(player.IsTurn());
    EXPECT_EQ(player.ShotsLeft(), 5);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(TimeLimit, SellsNoMovesThatCantBeUsed)
{
    Begin(8, 1);
    UseUpTheShot();
    EXPECT_TRUE(IsLost());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
