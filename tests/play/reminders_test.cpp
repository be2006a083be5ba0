/*
 * Loses a life and watches, through a fake notify-send, whether the desktop hears of full lives:
 * with an hour gone by it does once the game is put away, but not while the game is being played.
 */
#include "economy/lives/lives_model.h"
#include "economy/lives/refill_lives_model.h"
#include "engine/drawing/screen.h"
#include "engine/loop/application.h"
#include "foundation/time/date_time_provider.h"
#include "tests/engine/fake_program.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who sees the game on their desktop.
class RemindedPlayer : public testing::Test
{
protected:
    RemindedPlayer()
    {
        player.WaitForTurn();
        player.GoHome();
        Screen::IsSeen = true;
    }
    ~RemindedPlayer() override { Screen::IsSeen = false; }
    void LoseLife()
    {
        // The loss is dated to the clock's present time, so the hour that the tests add later
        // counts from here.
        player.Get<IRefillLivesModel>().SetLifeSpendLastTime(DateTimeProvider::Instance->Now());
        player.Get<ILivesModel>().SetUserLives(4);
    }

    ClockInUse<LaterClock> clock;
    Player player{2};
};

TEST_F(RemindedPlayer, HearsOfFullLivesWhileTheGameIsPutAway)
{
    FakeProgram desktop("notify-send");
    LoseLife();
    Application::PauseChanged(true);
    Application::PutAway();
    EXPECT_FALSE(desktop.WasCalled());
    clock->later = TimeSpan::FromHours(1);
    Application::PutAway();
    EXPECT_THAT(desktop.WaitForWords(), testing::HasSubstr("FULL LIVES"));
    Application::PauseChanged(false);
}

TEST_F(RemindedPlayer, IsLeftAloneWhilePlaying)
{
    FakeProgram desktop("notify-send");
    LoseLife();
    clock->later = TimeSpan::FromHours(1);
    player.Wait(1);
    // A notice would come from a program of its own, so it gets 50 ms of real time to show up
    // before its absence counts.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_FALSE(desktop.WasCalled());
}
}
}
