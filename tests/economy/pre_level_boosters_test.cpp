/*
 * Checks when boosters chosen before a level start to work and when they are paid for.
 * PreLevelBoostersController starts the selected ones in Initialize, but takes them from the
 * inventory with the first shot, which the tests fire by raising BubbleFiring themselves. The
 * boosters here merely count their starts and can be told to fail, and analytics events are
 * collected as strings to show what was reported as spent.
 */
#include "round/pre_level_boosters/pre_level_boosters_controller.h"

#include "account/auth/offline_mode_auth_service.h"
#include "level/session/bubble_level_model.h"
#include "tests/analytics/heard_events.h"
#include "tests/economy/no_cloud.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using enum PreLevelBooster;

struct ServingBooster : IPreLevelBoosterController
{
    explicit ServingBooster(PreLevelBooster type)
        : type(type)
    {
    }
    void OnLevelStart() override
    {
        // Counts before it may throw, so a failed start is counted as well.
        starts++;
        if (isBroken)
            throw std::runtime_error("empty");
    }
    PreLevelBooster BoosterType() const override { return type; }
    PreLevelBooster type;
    bool isBroken = false;
    int starts = 0;
};

// Is only heard here.
struct SilentShooter : IBubbleShooterController
{
    MOCK_METHOD(IBubbleShooterView&, View, (), (const));
    MOCK_METHOD(std::optional<Vec2>, FrontBubblePosition, (), (const));
    // Written with its namespace because the method of the same name hides the type inside this
    // struct.
    MOCK_METHOD(velmora::AimingMode, AimingMode, (), (const));
    MOCK_METHOD(int, InitialBubblesCount, (), (const));
    MOCK_METHOD(void, SetInitialBubblesCount, (int));
    MOCK_METHOD(Task<>, TryClearInactiveTypesAndUpdateQueueAsync, ());
    MOCK_METHOD(Task<std::optional<GridItem>>, NextFromQueueAsync, ());
    MOCK_METHOD(Task<>, AddBubbleAsync, (GridItem, IShooterAdditionalBubbleProvider&));
    MOCK_METHOD(Task<>, SwapBubblesInQueueAsync, ());
    MOCK_METHOD(Task<>, OnShootTriggeredAsync, ());
    MOCK_METHOD(DisposableAction, RegisterShootInput, (IBubbleShootTrigger&));
    MOCK_METHOD(IBubbleView*, Take, ());
    MOCK_METHOD(Task<>, AdjustBubblesAsync, ());
};

class BoostedStart : public testing::Test
{
protected:
    BoostedStart()
    {
        // Two each of the boosters that tests select; there is no SuperCharge to spend.
        inventory.SetBoosterCount(ExtraSwap, 2);
        inventory.SetBoosterCount(BagOfBlasts, 2);
        analytics.Tracked.Add(this, [this](AnalyticsEvent event, auto& parameters)
                              { reports.push_back(std::string(EnumName(event)) + Json(parameters).Write()); });
    }
    // Builds the controller and starts the level, so the selection has to be made before. It is
    // offered all three boosters, whatever is selected.
    std::shared_ptr<PreLevelBoostersController> Begin()
    {
        auto controller = Make<PreLevelBoostersController>(
            model, inventory, All<IPreLevelBoosterController>{&charge, &bag, &swap}, analytics, shooter, challenge);
        controller->Initialize();
        return controller;
    }

    InMemoryPlayerPrefsRepository preferences;
    OfflineModeAuthService nobody;
    NoCloud cloud;
    // Built before the inventory, which keeps a reference to the same preferences and takes the
    // users as well.
    UserService users{nobody, preferences, cloud};
    PreLevelBoostersInventoryModel inventory{preferences, users};
    PreLevelBoosterModel model;
    HeardEvents analytics;
    std::vector<std::string> reports;
    SilentShooter shooter;
    ChallengeModel challenge;
    ServingBooster charge{SuperCharge}, bag{BagOfBlasts}, swap{ExtraSwap};
    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(BoostedStart, CostsOneOfEachThatServesWithTheFirstShot)
{
    model.SelectedPreLevelBoosters = {ExtraSwap, BagOfBlasts};
    // The bag throws when the level starts. That must neither stop the swap beside it nor cost a
    // bag.
    bag.isBroken = true;
    auto controller = Begin();
    EXPECT_EQ(swap.starts, 1);
    EXPECT_EQ(charge.starts, 0);
    EXPECT_EQ(challenge.UsedPreLevelBoostersCount, 1);
    // Still 2 after the start: somebody who leaves before shooting has paid nothing.
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 2);
    // Fires twice to show that the price is taken once: ExtraSwap goes from 2 to 1, not to 0.
    for (int shot = 0; shot < 2; shot++)
        shooter.BubbleFiring(GridItemType::Red);
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 1);
    EXPECT_EQ(inventory.GetBoosterCount(BagOfBlasts), 2) << "it never served";
    EXPECT_TRUE(model.UsedPreLevelBoosters.Contains(ExtraSwap));
    // The selection is emptied, so the next level doesn't begin with the same boosters, and the
    // single report names the swap.
    EXPECT_TRUE(model.SelectedPreLevelBoosters.empty());
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_THAT(reports[0], testing::AllOf(testing::HasSubstr("GoodsSpent"), testing::HasSubstr(R"("extra_swap":1)")));
}

// Who left it the first time has them already.
TEST_F(BoostedStart, IsToldOfOnceWhenItsLessonComesAgain)
{
    int told = 0;
    inventory.TutorialRewardsReceived.Add(this, [&](auto&) { told++; });
    inventory.SetTutorialRewardReceived({{ExtraSwap, 3}});
    // With nothing to give, nobody is told: the count stays at 1.
    inventory.SetTutorialRewardReceived({});
    EXPECT_EQ(told, 1);
}

TEST_F(BoostedStart, CanBeTriedWithoutPaying)
{
    model.SelectedPreLevelBoosters = {ExtraSwap};
    // With this off the selection survives the shot, so the second round starts the swap again
    // without being asked. The inventory stays at 2 and nothing is reported as spent.
    model.SpendAndDisableBoostersOnUse = false;
    for (int i = 0; i < 2; i++)
    {
        auto controller = Begin();
        shooter.BubbleFiring(GridItemType::Red);
    }
    EXPECT_EQ(swap.starts, 2);
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 2);
    EXPECT_TRUE(reports.empty());
}
}
}
