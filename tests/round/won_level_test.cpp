/*
 * Wins the first level and checks what is saved at that very moment. One test kills the game
 * during the celebration and compares the user after the restart; the other copies the database
 * while the win is being announced and compares it with the frame before.
 */
#include "account/user_model.h"
#include "engine/events/signal_bus.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/outside/saved_values.h"
#include "level/records/levels_model.h"
#include "round/scene/level_success_command.h"
#include "round/success/level_succeed_sequence_controller.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A level is won when its last bubble goes, not when the fireworks are over.
TEST(WonLevel, IsThePlayersWhenTheGameIsKilledOverItsCelebration)
{
    Player player(1);
    player.WaitForTurn();
    auto& celebration = player.Get<ILevelSucceedSequenceController>();
    // The last shot brings no further turn, so the wait must also end with the celebration.
    while (!celebration.IsExecuting())
    {
        player.ShootWell();
        player.WaitFor([&] { return player.IsTurn() || celebration.IsExecuting(); });
    }
    player.Wait(0.5);
    auto& record = player.Get<LevelsModel>();
    // The sum is worked out before the game is killed, because record belongs to that game.
    int coins = UserModelDefaultValues::Coins + record.LevelCoinsReward + record.ShotsLeft * record.RewardPerShot;
    EXPECT_EQ(player.Get<IUserModel>().UserStarsVisible(), 0) << "it hasn't flown there yet";
    player.KillAndRestartGame();
    player.WaitForLobby();
    auto& user = player.Get<IUserModel>();
    EXPECT_EQ(user.UserLevel(), 2);
    EXPECT_EQ(user.UserStars(), 1);
    EXPECT_EQ(user.UserCoins(), coins);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Else what comes with a win would come again with the next one.
TEST(WonLevel, IsOnTheDiskAsAWholeOrNotAtAll)
{
    Player player(1);
    player.WaitForTurn();
    SavedValues::Values lastFrame, before;
    // Written as a frame ends, this still holds the values from before the win when the signal
    // comes in the middle of the next frame.
    FrameLoop::Ended.Add(&lastFrame, [&] { lastFrame = player.Get<SavedValues>().All(); });
    Disposable end([&] { FrameLoop::Ended.Remove(&lastFrame); });
    TemporaryFolder killed;
    auto booked = player.Get<SignalBus>().Subscribe<LevelWonSignal>(
        [&](const LevelWonSignal&)
        {
            before = lastFrame;
            // SQLite keeps recent commits in the -wal file, so the database alone could lack them.
            for (auto* file : {"saved.db", "saved.db-wal"})
                std::filesystem::copy(DataFolder() / file, killed.Path() / file);
        });
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    EXPECT_THAT(SavedValues(killed.Path() / "saved.db").All(), testing::ContainerEq(before));
}
}
}
