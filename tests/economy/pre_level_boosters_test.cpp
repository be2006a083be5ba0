#include "round/pre_level_boosters/pre_level_boosters_controller.h"

#include "account/auth/offline_mode_auth_service.h"
#include "tests/analytics/heard_events.h"
#include "tests/economy/no_cloud.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using enum PreLevelBooster;

struct Shooter : IBubbleShooterController
{
    IBubbleShooterView& View() const override { throw std::logic_error("nobody sees it"); }
    std::optional<Vec2> FrontBubblePosition() const override { return {}; }
    velmora::AimingMode AimingMode() const override { return {}; }
    int InitialBubblesCount() const override { return 0; }
    void SetInitialBubblesCount(int) override {}
    Task<> TryClearInactiveTypesAndUpdateQueueAsync() override { return DoneTask(); }
    Task<std::optional<GridItem>> NextFromQueueAsync() override { return DoneTask(std::optional<GridItem>()); }
    Task<> AddBubbleAsync(GridItem, IShooterAdditionalBubbleProvider&) override { return DoneTask(); }
    Task<> SwapBubblesInQueueAsync() override { return DoneTask(); }
    Task<> OnShootTriggeredAsync() override { return DoneTask(); }
    DisposableAction RegisterShootInput(IBubbleShootTrigger&) override { return {}; }
    IBubbleView* Take() override { return nullptr; }
    Task<> AdjustBubblesAsync() override { return DoneTask(); }

    void Shoot() { BubbleTaking.Raise(GridItemType::Red); }
};

struct ServingBooster : IPreLevelBoosterController
{
    explicit ServingBooster(PreLevelBooster type)
        : type(type)
    {
    }
    void OnLevelStart() override
    {
        starts++;
        if (isBroken)
            throw std::runtime_error("empty");
    }
    PreLevelBooster BoosterType() const override { return type; }
    PreLevelBooster type;
    bool isBroken = false;
    int starts = 0;
};

class BoostedStart : public testing::Test
{
protected:
    BoostedStart()
    {
        inventory.SetBoosterCount(ExtraSwap, 2);
        inventory.SetBoosterCount(BagOfBlasts, 2);
        analytics.Tracked.Add(this, [this](AnalyticsEvent event, auto& parameters)
                              { reports.push_back(std::string(EnumName(event)) + Json(parameters).Write()); });
    }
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
    UserService users{nobody, preferences, cloud};
    PreLevelBoostersInventoryModel inventory{preferences, users};
    PreLevelBoosterModel model;
    HeardEvents analytics;
    std::vector<std::string> reports;
    Shooter shooter;
    ChallengeModel challenge;
    ServingBooster charge{SuperCharge}, bag{BagOfBlasts}, swap{ExtraSwap};
    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(BoostedStart, CostsOneOfEachThatServesWithTheFirstShot)
{
    model.SelectedPreLevelBoosters = {ExtraSwap, BagOfBlasts};
    bag.isBroken = true;
    auto controller = Begin();
    EXPECT_EQ(swap.starts, 1);
    EXPECT_EQ(charge.starts, 0);
    EXPECT_EQ(challenge.UsedPreLevelBoostersCount, 1);
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 2);
    shooter.Shoot();
    shooter.Shoot();
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 1);
    EXPECT_EQ(inventory.GetBoosterCount(BagOfBlasts), 2) << "it never served";
    EXPECT_TRUE(model.UsedPreLevelBoosters.Contains(ExtraSwap));
    EXPECT_TRUE(model.SelectedPreLevelBoosters.empty());
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_THAT(reports[0], testing::AllOf(testing::HasSubstr("GoodsSpent"), testing::HasSubstr(R"("extra_swap":1)")));
}

TEST_F(BoostedStart, CanBeTriedWithoutPaying)
{
    model.SelectedPreLevelBoosters = {ExtraSwap};
    model.SpendAndDisableBoostersOnUse = false;
    for (int i = 0; i < 2; i++)
    {
        auto controller = Begin();
        shooter.Shoot();
        controller->Dispose();
    }
    EXPECT_EQ(swap.starts, 2);
    EXPECT_EQ(inventory.GetBoosterCount(ExtraSwap), 2);
    EXPECT_TRUE(reports.empty());
}
}
}
