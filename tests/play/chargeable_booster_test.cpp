/*
 * Checks the jar beside the shooter, first through a player who fills, taps and fires it, then
 * through its model alone. Popped bubbles charge it, and a tap feeds it the bubble in the shooter
 * for a shot and some charge. When it is full, the booster comes to the front of the queue and the
 * charge starts over.
 */
#include "foundation/preferences/player_prefs_repository.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/chargeable_booster/chargeable_booster_model.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody in a level with the jar beside the shooter.
class PlayersBooster : public testing::Test
{
protected:
    PlayersBooster()
    {
        player.WaitForTurn();
        player.Wait(1);
    }
    void TapJar()
    {
        player.Tap(Booster().ChargeableBoosterPosition());
        player.WaitForTurn();
        player.Wait(0.6);
    }
    GridItemType Front() { return player.Get<GridItemTypeQueue>().First()->Type; }

    Player player{5};
    IChargeableBoosterController& Booster() { return player.Get<IChargeableBoosterController>(); }
    IChargeableBoosterModel& Model() { return player.Get<IChargeableBoosterModel>(); }
};

TEST_F(PlayersBooster, FillsWithWhatPopsAndIsFiredForNothing)
{
    player.KeepPicture("jar_empty");
    // Stops at eight shots even if nothing was charged, since the taps below use up shots as well.
    while (Model().ChargeValue() == 0 && player.ShotsLeft() > 8)
    {
        player.ShootWell();
        player.WaitForTurn();
    }
    EXPECT_GT(Model().ChargeValue(), 0);
    int shots = player.ShotsLeft(), charge = Model().ChargeValue(), taps = 0;
    for (; Front() != GridItemType::ChargeableBooster && taps < 5; taps++)
    {
        TapJar();
        if (taps == 1)
            player.KeepPicture("jar_half");
    }
    // Rounds up the number of taps at 25 each: with a charge of 30, 70 are missing and (70 + 24) /
    // 25 gives 3. An empty jar takes 4, within the loop's limit of 5.
    EXPECT_EQ(taps, (100 - charge + 24) / 25);
    EXPECT_EQ(Model().ChargeValue(), 0);
    player.KeepPicture("jar_booster");
    EXPECT_FALSE(Booster().CanConsumeShooterBubble()) << "the booster waits";

    int bubbles = player.CountBubbles();
    player.Shoot({0, 2});
    player.Wait(0.4);
    player.KeepPicture("jar_fired");
    player.WaitForTurn();
    // The taps cost a shot each, and firing the booster adds nothing to that.
    EXPECT_EQ(player.ShotsLeft(), shots - taps);
    EXPECT_LT(player.CountBubbles(), bubbles - 3);
    EXPECT_TRUE(Booster().CanConsumeShooterBubble());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// A flight that nobody sees the end of costs the player a bubble, not the level.
TEST_F(PlayersBooster, ThatCannotComeLeavesTheLevelOpen)
{
    Booster().BoosterFilling.Add(this, [] { throw std::runtime_error("nobody listens"); });
    player.Get<AddChargeableBoosterToShooterAnimation>().Object().Find("Booster")->Destroy();
    // With 90 of 100, a single tap is enough to fill the jar and set off the broken flight.
    Model().Charge(90);
    TapJar();
    EXPECT_NE(Front(), GridItemType::ChargeableBooster);
    player.ShootWell();
    player.WaitForTurn();
    TapJar();
    EXPECT_TRUE(player.IsTurn());
}

TEST(ChargeableBoosterModels, RoundToTheEvenNeighbourAndTopOut)
{
    InMemoryPlayerPrefsRepository preferences;
    LevelsModel levels(preferences);
    levels.ChargeableBoosterMaxCharge = 5;
    ChargeableBoosterModel model(levels);
    model.MaxChargeModifier = 1.5f;
    // 5 * 1.5 = 7.5 goes up to 8, while 5 * 0.5 = 2.5 goes down to 2: halves go to the even
    // neighbour.
    EXPECT_EQ(model.MaxCharge(), 8);
    model.MaxChargeModifier = 0.5f;
    EXPECT_EQ(model.MaxCharge(), 2);
    int full = 0;
    model.Charged.Add(&full, [&] { full++; });
    EXPECT_EQ(model.Charge(-3), 0);
    {
        // Charging is locked as long as this object lives, so the block ends before the next
        // charge.
        auto lock = model.LockCharging();
        EXPECT_EQ(model.Charge(2), 0);
    }
    EXPECT_EQ(model.Charge(1), 1);
    model.ConsumeCharge();
    EXPECT_EQ(model.ChargeValue(), 1) << "it isn't full";
    // Charge returns the level reached, not the amount added: 1 + 30 tops out at 2.
    EXPECT_EQ(model.Charge(30), 2);
    EXPECT_EQ(full, 1);
    model.ConsumeCharge();
    EXPECT_EQ(model.ChargeValue(), 0);
    // A maximum below zero leaves the charge at 0 instead of pulling it under.
    levels.ChargeableBoosterMaxCharge = -100;
    EXPECT_EQ(model.Charge(5), 0);
}
}
}
