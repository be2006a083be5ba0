/*
 * Tests personal offers at two depths. One fixture wires the offer model to in-memory preferences
 * and a clock moved by hand, so durations, rests, priorities and level marks are checked with
 * exact numbers. The others run the whole game through a Player who presses buttons by their
 * labels, then look at the screen and at what the player owns. Offers must be switched on before
 * that Player is built, and deleting a start date or level mark from the preferences brings an
 * offer back.
 */
#include "account/cloud_save/device_keys.h"
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/shop/i_purchase_request_invoker.h"
#include "engine/outside/files.h"
#include "offers/personal/i_personal_offer_trigger_processor.h"
#include "offers/personal/personal_offer_popup.h"
#include "offers/personal/personal_offer_top_panel.h"
#include "offers/piggy_bank/piggy_bank_main_window.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"
#include "tests/offers/customer.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A player who meets offers, and a clock.
class OfferRuns : public Clocks
{
protected:
    using Trigger = PersonalOfferTriggerType;
    // The tests' minutes count on this hour of running and two hours of rest. The id is the
    // package id too, which ties an offer to the product Sell makes.
    static PersonalOfferConfigVo Offer(std::string id, Trigger trigger, std::optional<int> priority = {})
    {
        PersonalOfferConfigVo offer;
        offer.Id = offer.PackageId = std::move(id);
        offer.PersonalOfferTriggerType = trigger;
        offer.SegmentPriority = priority;
        offer.Duration = TimeSpan::FromHours(1);
        offer.Cooldown = TimeSpan::FromHours(2);
        return offer;
    }
    // The products go in before the offers, because the configuration service is built over the
    // product service and may look them up as it takes the offers.
    void Sell(std::vector<PersonalOfferConfigVo> offers)
    {
        std::vector<MobileProduct> sold;
        for (auto& offer : offers)
        {
            sold.emplace_back().PackageId = offer.PackageId;
            sold.back().PaymentFeatureType = PaymentFeatureType::PersonalOffer;
        }
        products.SetMobileProducts(sold);
        config.SetConfigurations(std::move(offers));
    }
    std::string First(Trigger trigger)
    {
        auto offer = model.GetFirstActiveOffer(trigger);
        return offer ? offer->Id : "";
    }
    // Leaves the marks of a showing without a popup. First must find an offer for the trigger,
    // since the result is dereferenced at once.
    void Show(Trigger trigger)
    {
        auto offer = *model.GetFirstActiveOffer(trigger);
        model.TrySetStartDate(offer);
        model.TryMarkCurrentLevelAsPresented(offer);
    }

    // Later members are built over earlier ones, so their order matters. It also lets problems
    // outlive the listener that writes to it.
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    ConfigAvailabilityValidator validator{{}};
    MobileProductService products;
    GoodsBundleConfigurationService bundles;
    PersonalOfferConfigurationService config{validator, products, bundles};
    PersonalOfferModel model{preferences, user, config};
    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(OfferRuns, LastTheirTimeAndRestAfterwards)
{
    // Who plays on two machines needn't choose between their saves because one of them has made an offer.
    preferences.PreferenceChanged.Add(this, [](auto& key, auto&) { EXPECT_TRUE(ChangesByItself(key)) << key; });
    Sell({Offer("sun", Trigger::Login)});
    EXPECT_THAT(model.GetActiveOffers(), testing::IsEmpty()) << "nobody has seen it";
    Show(Trigger::Login);
    struct Moment
    {
        double minutes;
        bool isOffered, isRunning;
    };
    // The looks fall 30, 59, 60, 179 and 181 minutes after the showing. The offer is over at
    // minute 60 itself and rests for 120 more; at 181 it is on offer but not running, since nobody
    // has shown it again.
    for (auto [minutes, isOffered, isRunning] :
         {Moment{30, true, true}, {29, true, true}, {1, false, false}, {119, false, false}, {2, true, false}})
    {
        clock->Pass(minutes * 60);
        SCOPED_TRACE(minutes);
        EXPECT_EQ(First(Trigger::Login) == "sun", isOffered);
        EXPECT_EQ(model.GetActiveOffers().size() == 1, isRunning);
    }
    Show(Trigger::Login);
    clock->Pass(1800);
    // The rest counts from the purchase, not from the planned end: bought at minute 30, the offer
    // is back by 151, while a rest from minute 60 would last until 180.
    model.SetOfferAsBought(config.PersonalOffers()[0]);
    EXPECT_THAT(model.GetActiveOffers(), testing::IsEmpty());
    clock->Pass(119 * 60);
    EXPECT_EQ(First(Trigger::Login), "");
    clock->Pass(120);
    EXPECT_EQ(First(Trigger::Login), "sun");
}

TEST_F(OfferRuns, TheDearestToUsComesFirstAndOnlyAtItsMoment)
{
    auto atLevels = Offer("levels", Trigger::LevelStart, 9);
    atLevels.LevelUpsToPresent = ExpressionsSerializer::Deserialize("/5");
    auto spoilt = Offer("spoilt", Trigger::BackToLobby, 8);
    spoilt.BundleId = "nowhere";
    // For the lobby, spoilt would lead with its 8, but its bundle doesn't exist. Next come b and c
    // with 1, before a without a priority, and b wins the tie by standing first.
    Sell({Offer("a", Trigger::BackToLobby), Offer("b", Trigger::BackToLobby, 1), Offer("c", Trigger::BackToLobby, 1),
          Offer("d", static_cast<Trigger>(3), 7), atLevels, spoilt});
    EXPECT_EQ(First(Trigger::BackToLobby), "b");
    EXPECT_THAT(problems, testing::HasSubstr("bundle_id=\"nowhere\""));
    EXPECT_EQ(First(Trigger::StoreClosed), "");
    // The clock stands still, so at level 15 the offer still runs from level 10. What hides it
    // after a showing is the mark for that level.
    for (auto [level, offered] : {std::pair(9, ""), {10, "levels"}, {15, "levels"}})
    {
        user.SetUserLevel(level);
        EXPECT_EQ(First(Trigger::LevelStart), offered) << level;
        // Show would have no offer to dereference where the text is empty.
        if (*offered)
            Show(Trigger::LevelStart);
        EXPECT_EQ(First(Trigger::LevelStart), "") << "once a level";
    }
    EXPECT_EQ(preferences.GetString("PersonalOffer.levels.PresentedOnLevelUps", ""), "10,15");
}

// Somebody to whom all offers are made.
class Offers : public testing::Test
{
protected:
    explicit Offers(int level = 9)
        : player(level)
    {
        player.WaitForTurn();
        player.GoHome();
        player.Wait(1);
        CloseAll();
    }
    // The pause lets a closed window go and the next one come before the screen is looked at
    // again.
    void CloseAll()
    {
        while (player.Sees("Close"))
            player.Press("Close"), player.Wait(0.6);
    }
    // Whoever starts the game finds the welcome treasure.
    void Restart()
    {
        // Use it only for a start that brings an offer, because it waits for the price to appear.
        player.RestartGame();
        player.WaitForLobby();
        player.WaitFor([this] { return player.Sees("1.99 USD"); });
        player.Wait(0.7);
    }
    Button& Icon() { return player.Get<PersonalOfferTopPanelPresenter>().View()->Button(); }
    // One treasure is 3000 coins and two boosters, so 6000 coins above the default must come with
    // four boosters and count as two. As a polled condition it also catches coins that arrive
    // ahead of their boosters.
    int Treasures()
    {
        int coins = player.Get<IUserModel>().UserCoins() - UserModelDefaultValues::Coins;
        EXPECT_EQ(player.Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster), coins / 3000 * 2);
        return coins / 3000;
    }
    // Built before the player and destroyed after it, so the static lists hold for the player's
    // whole life.
    Customer customer;
    Player player;
};

TEST_F(Offers, CanBeClosedFoundAgainAndBoughtOnce)
{
    Restart();
    player.KeepPicture("offer_welcome");
    player.Press("Close");
    player.Wait(1);
    player.KeepPicture("offer_icon");
    CloseAll();
    player.Press(Icon().Object());
    player.Press("1.99 USD");
    player.Press("Fail");
    player.Press("OK");
    player.Wait(1);
    // A failed payment leaves the offer running, so its icon is still there.
    player.Press(Icon().Object());
    player.Press("1.99 USD");
    player.Press("Approve");
    player.Wait(1.5);
    player.KeepPicture("offer_bought");
    player.Press("Great!");
    player.Wait(0.5);
    EXPECT_EQ(Treasures(), 1);
    EXPECT_FALSE(player.Get<PersonalOfferTopPanelPresenter>().View());
    // Starts another offer by hand, so the panel has something to show while the welcome offer
    // rests.
    player.Get<IPlayerPrefsRepository>().SetDateTime("PersonalOffer.market_day.StartDate",
                                                     DateTimeProvider::Instance->Now());
    player.RestartGame();
    player.WaitForLobby();
    player.Wait(2);
    EXPECT_FALSE(player.Sees("1.99 USD")) << "it rests";
    EXPECT_TRUE(player.Get<PersonalOfferTopPanelPresenter>().View()) << "one that still runs takes its place";
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Offers, EndWhileThePlayerLooksAtThem)
{
    Restart();
    player.Press("Close");
    player.Wait(1);
    CloseAll();
    player.Press(Icon().Object());
    player.Wait(1);
    MovedClock clock;
    clock.Pass(TimeSpan::FromHours(25));
    player.Wait(0.5);
    player.KeepPicture("offer_ended");
    player.Press("Time is up");
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Close"));
    EXPECT_FALSE(player.Get<PersonalOfferTopPanelPresenter>().View());
    EXPECT_EQ(Treasures(), 0);
}

TEST_F(Offers, GiveWhatIsPaidOnceWheneverTheGameDies)
{
    auto isPaid = [store = DataFolder() / "store.json"]
    { return std::filesystem::exists(store) && ReadFile(store).contains("welcome"); };
    int bought = 0;
    // Each moment is a later point of the same purchase, from the store's own record to the last
    // press.
    const std::vector<std::function<void()>> moments{
        [&] { player.WaitFor(isPaid); },
        [&] { player.WaitFor([&] { return Treasures() > bought; }); },
        [&] { player.WaitFor([&] { return player.Sees("Great!"); }); },
        [&] { player.Press("Great!"); },
    };
    for (auto& moment : moments)
    {
        SCOPED_TRACE(bought);
        // Without a start date the offer neither runs nor rests, so the next start makes it anew.
        player.Get<IPlayerPrefsRepository>().DeleteKey("PersonalOffer.welcome.StartDate");
        Restart();
        player.Press("1.99 USD");
        player.Press("Approve");
        moment();
        player.KillAndRestartGame();
        player.WaitForLobby();
        player.Wait(2);
        // Exactly one more than before: a lost purchase and a doubled one both fail, and stopping
        // here keeps later rounds from counting wrongly.
        ASSERT_EQ(Treasures(), ++bought);
        EXPECT_FALSE(player.Sees("1.99 USD")) << "it isn't offered again";
        if (player.Sees("Great!"))
            player.Press("Great!");
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Offers, ComeWhenTheShopIsLeftAndBeforeAFullJar)
{
    player.Get<PiggyBankModel>().SetCoins(3000);
    player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::CoinsButton);
    player.Press("Close");
    player.Wait(1.5);
    player.KeepPicture("offer_market_day");
    EXPECT_FALSE(player.Sees("Break 1.99 USD"));
    player.Press("Close");
    player.Wait(1);
    player.KeepPicture("piggy_full");
    EXPECT_TRUE(player.Sees("Break 1.99 USD"));
    player.Press("Close");
    player.Wait(1);
    player.Press("LEVEL 9");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Their prices come up where players press for the next level.
TEST_F(Offers, ArentBoughtWithAPressThatWasOnItsWay)
{
    player.Get<PiggyBankModel>().SetCoins(3000);
    player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::CoinsButton);
    // The press comes 0.4 seconds after the window opens, when its button exists but must not buy
    // yet.
    auto close = [&](auto& next)
    {
        player.Press("Close");
        player.WaitFor([&] { return next.IsWindowOpen(); });
        player.Wait(0.4);
    };
    auto& offer = player.Get<PersonalOfferPresenter>();
    close(offer);
    player.Press(offer.View()->BuyButton().Object());
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Approve"));
    auto& jar = player.Get<PiggyBankMainWindowController>();
    close(jar);
    player.Press(jar.View()->BreakButton().Object());
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Approve"));
}

TEST_F(Offers, AreNotMadeAgainWhenTheyWereBoughtBeforeTheirTurnCame)
{
    bool isOver = false;
    // Holds the lobby's queue until isOver, so the offer asked for next has to wait while it is
    // bought.
    auto first = [&](CancellationToken token) { return WaitUntil([&] { return isOver; }, std::move(token)); };
    player.Get<LobbyInitializedActionsQueue>().Enqueue(first, LobbyInitializedActionsQueue::DailyBonus);
    Forget(player.Get<IPersonalOfferTriggerProcessor>().TryShowAsync(PersonalOfferTriggerType::Login));
    auto* offer = player.Get<PersonalOfferConfigurationService>().GetPersonalOfferConfigVo("offer_welcome");
    player.Get<PersonalOfferModel>().SetOfferAsBought(*offer);
    isOver = true;
    player.Wait(1);
    EXPECT_FALSE(player.Sees("1.99 USD"));
}

// Somebody on their way into a level.
class OffersBeforeALevel : public Offers
{
protected:
    OffersBeforeALevel()
        : Offers(Level)
    {
    }
    static constexpr int Level = 75;

    // Deleting the level mark is what lets the same offer come again at the same level.
    void PlayAnew()
    {
        CloseAll();
        player.Get<IPlayerPrefsRepository>().DeleteKey("PersonalOffer.tailwind.PresentedOnLevelUps");
        player.Press(fmt::format("LEVEL {}", Level));
        player.Wait(1);
    }
    bool MayPlay() { return player.Get<LevelIntroPresenter>().IsWindowOpen(); }
};

TEST_F(OffersBeforeALevel, KeepNobodyFromIt)
{
    PlayAnew();
    player.KeepPicture("offer_tailwind");
    EXPECT_FALSE(MayPlay());
    player.Press("Close");
    player.Press("Play"); // it goes on by itself
    player.WaitForTurn();

    // Another try at a lost level is a beginning, too.
    player.Get<IPlayerPrefsRepository>().DeleteKey("PersonalOffer.tailwind.PresentedOnLevelUps");
    player.Get<LevelFailedWindowController>().OpenWindow();
    player.Press("Try again");
    player.WaitFor([&] { return player.Sees("0.99 USD"); });
    player.Wait(1);
    // The restarted level is a new scene. Waiting for it keeps WaitForTurn from being answered by
    // the level that was lost.
    auto* lost = &Scene::Newest();
    player.Press("Close");
    player.WaitFor([&] { return &Scene::Newest() != lost; });
    player.WaitForTurn();
    player.GoHome();
    player.Wait(1);
    CloseAll();
    player.Press(fmt::format("LEVEL {}", Level));
    player.Wait(1);
    EXPECT_TRUE(MayPlay()) << "once a level";

    auto& offer = player.Get<PersonalOfferPresenter>();
    PlayAnew();
    player.Press("0.99 USD");
    player.Wait(12); // at the store's question, longer than the offer stays
    // The popup has gone, but the way into the level stays shut until the purchase is settled.
    EXPECT_FALSE(offer.IsWindowOpen());
    EXPECT_FALSE(MayPlay());
    player.Press("Fail");
    player.Press("OK");
    player.Wait(1);
    EXPECT_TRUE(MayPlay());

    // One that something closes as it comes, and one that somebody else fails at.
    offer.WindowOpened.Add(this, [&] { offer.CloseWindow(false); });
    PlayAnew();
    player.WaitFor([&] { return MayPlay(); });
    // Unhooked before the next case, or it would close that one's offer too.
    offer.WindowOpened.Remove(this);
    offer.WindowOpening.Add(this, [] { throw std::runtime_error("not this one"); });
    PlayAnew();
    player.Press("Close");
    player.WaitFor([&] { return MayPlay(); });
    offer.WindowOpening.Remove(this);

    // Nobody knows the offer any more when it is paid. It comes when somebody does.
    PlayAnew();
    player.Press("0.99 USD");
    // With its configuration gone the approved offer can't be given, so the coins stay as they
    // were. The restart loads it again and hands over the 500.
    player.Get<PersonalOfferConfigurationService>().SetConfigurations({});
    player.Press("Approve");
    player.Press("OK");
    player.WaitFor([&] { return MayPlay(); });
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins);
    player.KillAndRestartGame();
    player.WaitForLobby();
    player.Press("Great!");
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins + 500);
}
}
}
