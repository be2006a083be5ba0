/*
 * Follows goods from a GoodsService through its appliers into the models that keep them, and coins
 * from the user to what they pay for. The fixture shares one set of preferences among the models,
 * so tests can look at the saved text as well as at the counts. Analytics events are collected as
 * strings, and log messages go into problems. The tests cover limits, refusals, saved formats and
 * what remains after the preferences are deleted.
 */
#include "account/auth/offline_mode_auth_service.h"
#include "economy/goods/goods_appliers.h"
#include "economy/goods/goods_bundle_configuration.h"
#include "economy/goods/goods_report.h"
#include "engine/base/enum_names.h"
#include "engine/loop/frame_loop.h"
#include "tests/analytics/heard_events.h"
#include "tests/economy/no_cloud.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;

GoodsPayloadPtr Coins(int amount)
{
    return std::make_shared<BaseGoodsPayload>(GoodsType::Coins, amount);
}

// Somebody who owns things, and the reports of what comes and goes.
class Owning : public Clocks
{
protected:
    Owning()
    {
        // A report is the event's name followed directly by its parameters as JSON, in the order
        // in which they were added.
        analytics.Tracked.Add(this, [this](AnalyticsEvent event, auto& parameters)
                              { reports.push_back(std::string(EnumName(event)) + Json(parameters).Write()); });
    }
    // Empties the list as it hands it over, so a check sees just what was reported since the one
    // before.
    std::vector<std::string> Reports() { return std::exchange(reports, {}); }

    // A shop whose answer the test decides. onRequest has to be set before a purchase gets this
    // far, since calling an empty std::function throws, and it has to raise RequestEnded, or the
    // one who asked goes on waiting.
    struct Shop : IPurchaseRequestInvoker
    {
        bool IsReady() const override { return true; }
        void RequestPurchase(PopupOpeningTrigger trigger) override { onRequest(trigger); }
        std::function<void(PopupOpeningTrigger)> onRequest;
    };

    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    HeardEvents analytics;
    std::vector<std::string> reports;
    Shop shop;
    // Needs user, analytics and shop above it; the shop is reached through a Lazy.
    CoinsProvider coins{user, analytics, Lazy<IPurchaseRequestInvoker>(shop), {}};
    PersistantLivesConfig livesRules;
    CommonRemoteConfig remote;
    LivesConfig livesConfig{livesRules, remote};
    LivesModel lives{livesConfig, preferences};
    UserInventoryModel inventory{preferences};
    std::string problems;
    // Writes into problems, which is declared first and so outlives it.
    LogListener listener = NoteLog(problems);
};

TEST_F(Owning, GoodsArriveTogetherOrNotAtAll)
{
    // The service gets pointers to the appliers, so they are declared before it and stay alive
    // longer.
    GridItemTypeGoodsApplier boosters(inventory);
    CoinsGoodsApplier money(coins);
    UnlimitedLivesGoodsApplier unlimited(lives);
    GoodsService goods({&boosters, &money, &unlimited}, analytics);
    // Three goods make one report, not three. The -1 stands for no price in coins, so the report
    // tells the dollars alone.
    goods.AddGoods({Coins(50), std::make_shared<GridItemTypeGoodsPayload>(2, GridItemType::LineBlastBooster),
                    std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, 60)},
                   GoodsChangeReason::Payment, GoodsChangeSubReason::PaymentPage, CurrencyType::Real, -1, 4.99);
    EXPECT_EQ(user.UserCoins(), 50);
    EXPECT_EQ(inventory.GetAmount(GridItemType::LineBlastBooster), 2);
    EXPECT_TRUE(lives.IsLivesUnlimited());
    EXPECT_THAT(Reports(), ElementsAre("GoodsEarned{\"coins\":50,\"line_boosters\":2,\"unlimited_lives\":60,"
                                       "\"currency\":\"real\",\"reason\":\"payment\",\"sub_reason\":\"payment_page\","
                                       "\"price_usd\":4.99}"));

    // No applier takes stars here. The coins stand first in the bundle, so a service that applied
    // goods one by one would have paid them out, making 100, before it failed on the stars.
    auto stars = std::make_shared<BaseGoodsPayload>(GoodsType::Stars, 1);
    EXPECT_THROW(goods.AddGoods({Coins(50), stars}, GoodsChangeReason::Bonus, GoodsChangeSubReason::None),
                 std::logic_error);
    EXPECT_EQ(user.UserCoins(), 50) << "a store that tries again would pay twice";
    EXPECT_THAT(Reports(), ElementsAre());
}

// A table's slip of the pen makes somebody rich, not poor.
TEST_F(Owning, AbsurdAmountsBecomeNoDebts)
{
    constexpr int Absurd = std::numeric_limits<int>::max();
    OfflineModeAuthService nobody;
    NoCloud cloud;
    UserService users(nobody, preferences, cloud);
    PreLevelBoostersInventoryModel preLevel(preferences, users);
    TournamentTicketsInventoryModel tickets(preferences);
    GridItemTypeGoodsApplier boosters(inventory);
    CoinsGoodsApplier money(coins);
    UnlimitedLivesGoodsApplier unlimited(lives);
    PreLevelBoosterGoodsApplier swaps(preLevel);
    TournamentTicketsGoodsApplier entries(tickets);
    GoodsService goods({&boosters, &money, &unlimited, &swaps, &entries}, analytics);
    // The second round adds 2,147,483,647 to counts that are already that high. Each has to stay
    // at the top, where a plain int addition would overflow.
    for (int time = 0; time < 2; time++)
        goods.AddGoods({Coins(Absurd),
                        std::make_shared<GridItemTypeGoodsPayload>(Absurd, GridItemType::LineBlastBooster),
                        std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, Absurd),
                        std::make_shared<PreLevelBoosterGoodsPayload>(Absurd, PreLevelBooster::ExtraSwap),
                        std::make_shared<BaseGoodsPayload>(GoodsType::TournamentTickets, Absurd)},
                       GoodsChangeReason::Bonus, GoodsChangeSubReason::None);
    // Starts from one life, so that adding the absurd amount would overflow unless it is limited
    // first. The result is the usual five.
    lives.SetUserLives(1);
    lives.RestoreLivesFromAds(Absurd);
    EXPECT_EQ(user.UserCoins(), Absurd);
    EXPECT_EQ(inventory.GetAmount(GridItemType::LineBlastBooster), Absurd);
    EXPECT_EQ(preLevel.GetBoosterCount(PreLevelBooster::ExtraSwap), Absurd);
    EXPECT_EQ(tickets.UserTickets(), Absurd);
    EXPECT_EQ(lives.UserLives(), 5);
    // The clock stands still in this test, so the distance to the end is what was granted: two
    // grants together reach no further than one.
    EXPECT_EQ((*lives.LivesUnlimitedTillTime() - clock->now).TotalSeconds(), Absurd);
}

TEST_F(Owning, PacksOfCardsWaitToBeOpened)
{
    using enum AlbumCollectionsCardsPackType;
    AlbumCollectionsCardsPackInventoryModel packs(preferences);
    AlbumCollectionsCardsPackGoodsApplier applier(packs);
    GoodsService goods({&applier}, analytics);
    goods.AddGoods({std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(2, Gold),
                    std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(1, Bronze)},
                   GoodsChangeReason::Bonus, GoodsChangeSubReason::None);
    // The one bronze pack can be taken once. The second attempt would go below zero and is
    // refused, as is one for silver, which was never owned.
    EXPECT_TRUE(packs.TryChangeAmount(Bronze, -1));
    EXPECT_FALSE(packs.TryChangeAmount(Bronze, -1));
    EXPECT_FALSE(packs.TryChangeAmount(Silver, -1));
    EXPECT_EQ(packs.GetAmount(Gold), 2);
    // A kind that has run out stays in the text with 0, while the refused attempt on silver leaves
    // no entry behind.
    EXPECT_EQ(preferences.GetString("AlbumCollections.CardsPackInventory", ""), "Gold:2;Bronze:0");
}

TEST_F(Owning, APriceIsToldWhenThereIsOne)
{
    // Neither appliers nor goods are needed: an empty bundle is reported too, which leaves the
    // price as the thing to look at.
    GoodsService goods({}, analytics);
    // The third value is the text expected in the report, "" for no price at all, or "!" for a
    // pair that must be logged as a problem and told without a price. Zero coins is a price, -1 is
    // none. Two real prices at once are odd, and so is -5 coins, but -2 dollars beside -1 coins
    // passes quietly as no price.
    for (auto [priceCoins, priceUsd, told] : {std::tuple(-1, -1.0, ""),
                                              {0, -1.0, "\"price_coins\":0"},
                                              {-1, 4.99, "\"price_usd\":4.99"},
                                              {0, 0.0, "\"price_coins\":0"},
                                              {100, 4.99, "!"},
                                              {-5, -2.0, "!"},
                                              {-1, -2.0, ""}})
    {
        SCOPED_TRACE(fmt::format("{} coins, {} dollars", priceCoins, priceUsd));
        goods.AddGoods({}, GoodsChangeReason::Bonus, GoodsChangeSubReason::None, CurrencyType::Free, priceCoins,
                       priceUsd);
        bool isOdd = std::string(told) == "!";
        auto report = Reports().at(0);
        // The first character of an empty text is the terminating zero, so *told is false exactly
        // when no price is expected.
        EXPECT_EQ(report.contains("price"), !isOdd && *told);
        EXPECT_TRUE(isOdd || report.contains(told)) << report;
        // Takes the messages away as it looks, or one odd pair would count against those after it.
        EXPECT_EQ(!std::exchange(problems, "").empty(), isOdd);
    }
}

TEST_F(Owning, WhoCannotPayIsOfferedCoins)
{
    user.AddUserCoins(80);
    shop.onRequest = [&](PopupOpeningTrigger)
    {
        // The purchase ends before RequestPurchase has returned. A provider that began to listen
        // only afterwards would miss the end and wait on.
        user.AddUserCoins(500);
        shop.RequestEnded();
    };
    auto bought = coins.TrySpend(100, PopupOpeningTrigger::BoosterButton);
    // Gives the waiting task frames to go on in; its result is read after that.
    FrameLoop::Play(0.1);
    EXPECT_TRUE(bought.Result());
    // 80 and 500 make 580, less the price of 100. The coins added straight to the user leave no
    // report, so the spending stands alone.
    EXPECT_EQ(user.UserCoins(), 480);
    EXPECT_THAT(Reports(), ElementsAre(HasSubstr("GoodsSpent{\"coins\":100,\"currency\":\"soft\"")));

    // The shop closes without a sale. The answer is then no, the coins stay, and the provider must
    // have stopped listening to the shop.
    shop.onRequest = [&](PopupOpeningTrigger) { shop.RequestEnded(); };
    auto declined = coins.TrySpend(1000, PopupOpeningTrigger::BoosterButton);
    FrameLoop::Play(0.1);
    EXPECT_FALSE(declined.Result());
    EXPECT_EQ(user.UserCoins(), 480);
    EXPECT_FALSE(shop.RequestEnded.HasListeners());
    // A negative price would pay somebody for buying, so it is refused, without a report.
    EXPECT_FALSE(coins.TrySpend(-5, PopupOpeningTrigger::Unknown).Result());
    EXPECT_THAT(Reports(), ElementsAre());
}

TEST_F(Owning, UnlimitedLivesGoOnFromTheirEnd)
{
    lives.SetUserLives(2);
    auto start = clock->now;
    lives.MakeLivesUnlimited(TimeSpan::FromHours(1));
    // Two lives count as full while they are unlimited.
    EXPECT_TRUE(lives.IsMaxLives());
    clock->Pass(1800);
    lives.MakeLivesUnlimited(TimeSpan::FromHours(1));
    // Half an hour was left, and the new hour is added to the old end: two hours from the start,
    // not one and a half.
    EXPECT_EQ(lives.LivesUnlimitedTillTime(), start + TimeSpan::FromHours(2));
    clock->Pass(7200);
    EXPECT_FALSE(lives.IsLivesUnlimited());
    // Two and a half hours have gone by and the old end is past, so this hour counts from now.
    lives.MakeLivesUnlimited(TimeSpan::FromHours(1));
    EXPECT_EQ(lives.LivesUnlimitedTillTime(), clock->now + TimeSpan::FromHours(1));
    lives.SetUserLives(-3);
    EXPECT_EQ(lives.UserLives(), 0);
    lives.SetUserLives(99);
    EXPECT_EQ(lives.UserLives(), 5);
}

TEST_F(Owning, BoostersAreSavedUnderTheirNames)
{
    // Starting with nothing saved must not write an empty list.
    inventory.Initialize();
    EXPECT_FALSE(preferences.HasKey("Inventory.ItemTypes"));
    inventory.AddItem(GridItemType::LineBlastBooster, 3);
    inventory.AddItem(GridItemType::MultiColorBooster, 1);
    inventory.AddItem(GridItemType::LineBlastBooster, -1);
    // The list holds the numbers of the kinds, once each and in the order they came, while the
    // amounts lie under keys made from the names. Three line boosters less one leave 2.
    EXPECT_EQ(preferences.GetString("Inventory.ItemTypes", ""),
              fmt::format("70,{}", static_cast<int>(GridItemType::MultiColorBooster)));
    EXPECT_EQ(preferences.GetInt("Inventory.ItemType.LineBlastBooster"), 2);
    preferences.DeleteAll();
    // Deleting the preferences must reach what the inventory remembers too, or the old amount
    // would still be told.
    EXPECT_EQ(inventory.GetAmount(GridItemType::LineBlastBooster), 0);
    // The piece that is no number is skipped and the repeated 70 counts once, so a single kind is
    // left with its amount of 7.
    preferences.SetString("Inventory.ItemTypes", "70,x,70");
    preferences.SetInt("Inventory.ItemType.LineBlastBooster", 7);
    // Raised by hand to make the inventory read again what was just written beneath it.
    preferences.PreferencesDeleted();
    EXPECT_EQ(inventory.Items().size(), 1u);
    EXPECT_EQ(inventory.GetAmount(GridItemType::LineBlastBooster), 7);
}

TEST_F(Owning, BoostersForTheStartBelongToTheirAccount)
{
    OfflineModeAuthService nobody;
    NoCloud cloud;
    UserService users(nobody, preferences, cloud);
    PreLevelBoostersInventoryModel boosters(preferences, users);
    boosters.Initialize();
    // One call both adds the boosters and marks their lessons as rewarded, in two separate texts.
    boosters.SetTutorialRewardReceived({{PreLevelBooster::ExtraSwap, 2}, {PreLevelBooster::BagOfBlasts, 1}});
    EXPECT_EQ(preferences.GetString("PreLevelBoostersInventory", ""), "ExtraSwap*2;BagOfBlasts*1");
    EXPECT_EQ(preferences.GetString("PreLevelBoostersTutorialRewards", ""), "ExtraSwap*True;BagOfBlasts*True");
    preferences.DeleteAll();
    EXPECT_FALSE(boosters.IsTutorialRewardReceived(PreLevelBooster::ExtraSwap));
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::ExtraSwap), 0);

    // Somebody has asked between the deletion and what comes from the cloud.
    users.UpdateLocalUser(Json::Parse(R"({"PreLevelBoostersInventory": ";SuperCharge*4;;",
                                          "PreLevelBoostersTutorialRewards": "SuperCharge*True"})"));
    // The empty pieces around the semicolons are skipped, and the record replaces the empty state
    // that the questions above have just seen.
    EXPECT_EQ(boosters.GetBoosterCount(PreLevelBooster::SuperCharge), 4);
    boosters.SetTutorialRewardReceived({{PreLevelBooster::ExtraSwap, 1}});
    // The new mark joins the one from the cloud; writing from an older memory would have lost
    // SuperCharge.
    EXPECT_EQ(preferences.GetString("PreLevelBoostersTutorialRewards", ""), "SuperCharge*True;ExtraSwap*True");
}
}
}
