/*
 * Checks how ad removal, rewarded attempts and the hourly bonus follow the calendar, without
 * playing the game. Each test builds its model over preferences in a temporary folder, sets the
 * time with GoTo and asks again. The models get no notice of a new day and have to find it out
 * from the clock.
 */
#include "ads/hourly_bonus/hourly_bonus_model.h"
#include "ads/placements/ads_rechargeable_rewards_model.h"
#include "ads/remove_ads/ads_model.h"
#include "economy/goods/goods_payload.h"
#include "engine/outside/saved_values.h"
#include "tests/engine/temporary_folder.h"
#include "tests/foundation/hand_clock.h"

namespace velmora
{
namespace
{
// What ads pay and hide goes by the calendar.
class DaysOfAds : public Clocks
{
protected:
    DaysOfAds()
    {
        // The bus has to be installed before it can be resolved. Nobody listens to the signal in
        // these tests, so it is declared as one that may go unheard.
        SignalBus::Install(*container);
        container->Resolve<SignalBus>().Declare<ChangeRemoveAdsStatusSignal>().MayBeUnheard();
    }
    void GoTo(int day, int hour, int minute = 0) { clock->now = {2026, 3, day, hour, minute}; }

    // The order matters: the saved values need the folder, the preferences need the saved values,
    // and they are destroyed the other way round.
    TemporaryFolder folder;
    SavedValues saved{folder.Path() / "saved.db"};
    PersistantPlayerPrefsRepository preferences{saved};
    std::shared_ptr<Container> container = Container::Create("Days");
};

TEST_F(DaysOfAds, WithoutAdsBeginWithTheDayOfThePurchase)
{
    AdsModel ads(preferences, container->Resolve<SignalBus>());
    GoTo(2, 18);
    EXPECT_TRUE(ads.ShouldShowAds());
    RemoveAdsConfig week;
    // Seven days bought on the 2nd last through the whole of the 9th, since 2 + 7 = 9. The hour of
    // the purchase doesn't count.
    week.DaysToRemove = 7;
    ads.SetAsPurchased(week);
    GoTo(9, 23);
    EXPECT_FALSE(ads.ShouldShowAds());
    GoTo(10, 0, 1);
    EXPECT_TRUE(ads.ShouldShowAds());
    // Zero days still cover the rest of the day of purchase: bought on the 10th, they end as the
    // 11th begins.
    week.DaysToRemove = 0;
    ads.SetAsPurchased(week);
    EXPECT_FALSE(ads.ShouldShowAds());
    GoTo(11, 0);
    EXPECT_TRUE(ads.ShouldShowAds());
    preferences.DeleteKey("Ads.RemoveAdsDaysPurchaseDate");
    EXPECT_FALSE(ads.ShouldShowAds()) << "nobody knows when it would end";
    ads.RestoreAds();
    EXPECT_TRUE(ads.ShouldShowAds());
}

TEST_F(DaysOfAds, CountRewardsAnew)
{
    AdsRechargeableRewardsModel attempts(preferences);
    constexpr auto Lives = AdPlacement::RefillLives;
    GoTo(1, 12);
    EXPECT_EQ(attempts.GetUsedAttemptsCount(Lives), 0);
    for (int i = 0; i < 3; i++)
        attempts.IncreaseAttemptCount(Lives);
    EXPECT_EQ(attempts.GetUsedAttemptsCount(Lives), 3);
    EXPECT_EQ(attempts.GetUsedAttemptsCount(AdPlacement::TasksWindow), 0);
    GoTo(2, 0);
    EXPECT_EQ(attempts.GetUsedAttemptsCount(Lives), 0);
    // The first attempt of the new day is stored as 1, not as 4 on top of yesterday's three.
    attempts.IncreaseAttemptCount(Lives);
    EXPECT_EQ(attempts.GetUsedAttemptsCount(Lives), 1);
    EXPECT_EQ(preferences.GetInt("Ads.RefillLives.AttemptCount"), 1);
}

TEST_F(DaysOfAds, BringANewHourlyBonusAtMidnight)
{
    HourlyBonusModel bonus(preferences);
    auto& config = bonus.ActiveConfiguration;
    // Two attempts, then an hour's wait. The reference lets later lines change the cooldown that
    // the model uses.
    config = {HourlyBonusType::Free, 2, TimeSpan::FromHours(1)};
    GoTo(1, 10);
    EXPECT_TRUE(bonus.IsReady());
    EXPECT_EQ(bonus.CurrentAttemptNumber(), 1);
    bonus.IncreaseAttempt();
    EXPECT_EQ(bonus.CurrentAttemptNumber(), 2);
    bonus.IncreaseAttempt();
    // The number stops at the last attempt, 2, even when both are used.
    EXPECT_EQ(bonus.CurrentAttemptNumber(), 2);
    EXPECT_TRUE(bonus.IsAllAttemptsFinished());
    bonus.StartCooldown();
    EXPECT_FALSE(bonus.IsAllAttemptsFinished());
    EXPECT_EQ(bonus.CooldownLeft(), TimeSpan::FromHours(1));
    GoTo(1, 11);
    EXPECT_TRUE(bonus.IsReady());

    // Neither a wait over midnight nor one of days lasts longer than today, or ends at once.
    for (double hours : {1.0, 30.0, 50.0, 1e6})
    {
        config.Cooldown = TimeSpan::FromHours(hours);
        GoTo(1, 23, 30);
        bonus.StartCooldown();
        // From 23:30:00 to 23:59:59 are 29 minutes and 59 seconds, which is 1799 seconds for each
        // of the four waits.
        EXPECT_EQ(bonus.CooldownLeft(), TimeSpan::FromSeconds(29 * 60 + 59)) << hours;
    }
    GoTo(2, 0);
    EXPECT_TRUE(bonus.IsReady());
    bonus.IncreaseAttempt();
    GoTo(3, 8);
    // Asking for the count doesn't reset it. IsReady notices the new day and does, so the order of
    // these checks matters.
    EXPECT_EQ(bonus.UsedAttemptsCount(), 1);
    EXPECT_TRUE(bonus.IsReady());
    EXPECT_EQ(bonus.UsedAttemptsCount(), 0) << "yesterday's step counts today";
}
}
}
