/*
 * Tests the piggy bank, a jar that gains a share of the coins won in levels and is broken open for
 * money. The first fixture wires the parts by hand: a payment goes through the processor, which
 * empties the jar into the reward and refills it, and the reward waits until Give sends it to the
 * goods service. The second runs the whole game: buy in the main window, tap four times in the
 * breaking window, collect in the result window.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/shop/i_purchase_request_invoker.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "offers/piggy_bank/piggy_bank_break_controller.h"
#include "offers/piggy_bank/piggy_bank_level_controller.h"
#include "offers/piggy_bank/piggy_bank_lobby_icon.h"
#include "offers/piggy_bank/piggy_bank_purchase_processor.h"
#include "tests/analytics/heard_events.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// A jar on the table, and what is paid for it.
class PiggyBankRules : public testing::Test
{
protected:
    // Adds up what is handed out, by type. Pre-level boosters it turns down.
    struct Coins : IGoodsApplier
    {
        bool IsSupportGoodsType(GoodsType type) const override { return type != GoodsType::PreLevelBoosters; }
        void Apply(const IGoodsPayload& payload) override { given[payload.GoodsType()] += payload.Amount(); }
        std::map<GoodsType, int> given;
    };
    // The sums in these tests rest on these numbers: a fresh jar starts with 20 coins, holds at
    // most 100 and takes a tenth of a level's reward.
    static PiggyBankConfig Jar(std::string package, std::string bundle)
    {
        PiggyBankConfig jar;
        jar.RefillCoins = 20;
        jar.MaxCoins = 100;
        jar.PercentAddedFromReceivedGold = 0.1f;
        jar.PackageId = std::move(package);
        jar.GoodsBundleId = std::move(bundle);
        return jar;
    }
    PurchaseProcessingResult Pay(const std::string& package)
    {
        MobileProduct product;
        product.PackageId = package;
        return processor.Process(product);
    }

    InMemoryPlayerPrefsRepository preferences;
    PiggyBankModel model{preferences};
    PiggyBankConfigService config;
    GoodsBundleConfigurationService bundles;
    HeardEvents analytics;
    Coins coins;
    GoodsService goods{{&coins}, analytics};
    PiggyBankReward reward{model, bundles, goods};
    PiggyBankPurchaseProcessor processor{model, config, reward, {}};
    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(PiggyBankRules, AWonLevelPutsItsShareIn)
{
    LevelsModel record(preferences);
    auto controller = Make<PiggyBankLevelController>(model, config, record);
    controller->Initialize();
    // The reward has to be in the record before the message goes out, because the controller reads
    // it from there when it hears of the win.
    auto win = [&](int reward, bool isWon = true)
    {
        record.LevelCoinsReward = reward;
        MessageDispatcher::SendMessageData(BubbleEvents::LevelFinished, LevelFinishedMessagePayload{isWon});
    };
    win(50);
    EXPECT_EQ(model.Coins(), 0) << "there is no jar";
    config.SetConfigurations({Jar("piggy", "")}, {});
    struct Case
    {
        int before, reward, after;
    };
    // A tenth is rounded with halves going to the even number: 2.5 gives 2, 3.5 gives 4 and 0.5
    // gives nothing. The sum stops at 100, so 99 and 5 make 100, and an overfull 120 even drops to
    // 100.
    for (auto [before, reward, after] :
         {Case{0, 25, 2}, {0, 35, 4}, {7, 5, 7}, {99, 50, 100}, {100, 50, 100}, {120, 50, 100}})
    {
        SCOPED_TRACE(testing::Message() << before << " and a share of " << reward);
        model.SetCoins(before);
        win(reward);
        EXPECT_EQ(model.Coins(), after);
        // The difference made by the latest win, not a running sum: the second row gives 4, not 6,
        // and the overfull jar -20.
        EXPECT_EQ(model.CoinsAddedFromLastLobbyLoad(), after - before);
    }
    win(50, false);
    EXPECT_EQ(model.CoinsAddedFromLastLobbyLoad(), -20) << "a lost level changes nothing";
}

TEST_F(PiggyBankRules, WhatIsPaidWaitsForThePlayerAndIsGivenOnce)
{
    bundles.SetConfigurations(
        {{.BundleId = "life", .Goods = {std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, 60)}},
         {.BundleId = "off", .Goods = {std::make_shared<PreLevelBoosterGoodsPayload>(1, PreLevelBooster::ExtraSwap)}}});
    // The first list is the jar now on the table and the second also knows one sold earlier, so a
    // payment for an old package still finds its bundle.
    config.SetConfigurations({Jar("now", "off")}, {Jar("before", "life"), Jar("now", "off")});
    model.SetCoins(80);
    // Paying moves the 80 coins into the reward and leaves a fresh 20 in the jar; the player gets
    // nothing until Give.
    EXPECT_EQ(Pay("before"), PurchaseProcessingResult::Complete);
    EXPECT_EQ(model.Coins(), 20);
    EXPECT_EQ(reward.Coins(), 80);
    EXPECT_EQ(coins.given[GoodsType::Coins], 0);

    // Another jar is broken before the player has taken what was in the first. It comes with what can't be given now.
    config.SetConfigurations({}, {Jar("now", "gone")});
    // The reward has room for one jar, so the second payment first hands out the 80 coins and 60
    // lives of the first. Those lives come although that jar's configuration is gone.
    EXPECT_EQ(Pay("now"), PurchaseProcessingResult::Complete);
    EXPECT_EQ(coins.given[GoodsType::Coins], 80);
    EXPECT_EQ(coins.given[GoodsType::UnlimitedLives], 60) << "as it was sold";
    // The first press gives the second jar's 20 coins, 80 + 20 = 100, and the second finds nothing
    // left.
    for (int press = 0; press < 2; press++)
        reward.Give();
    EXPECT_EQ(coins.given[GoodsType::Coins], 100);
    EXPECT_THAT(problems, testing::HasSubstr("\"gone\""));

    // An unknown package is honoured with the jar's coins alone, here the fresh 20, making 120.
    EXPECT_EQ(Pay("never heard of"), PurchaseProcessingResult::Complete);
    reward.Give();
    EXPECT_EQ(coins.given[GoodsType::Coins], 120);
}

// Somebody at home with a jar of 1800 coins.
class PiggyBank : public testing::Test
{
protected:
    PiggyBank()
    {
        player.WaitForTurn();
        player.GoHome();
        Model().SetCoins(1800);
        player.Press("Close"); // the next level's popup
        player.Wait(0.5);
    }
    PiggyBankModel& Model() { return player.Get<PiggyBankModel>(); }
    int Owned() { return player.Get<IUserModel>().UserCoins() - UserModelDefaultValues::Coins; }
    void Open() { player.Press(player.Get<PiggyBankLobbyIconController>().View()->Button().Object()); }
    // Sets the coins itself, so each jar bought this way is worth 1800 whatever was in it. It
    // needs the lobby, where the icon is.
    void Buy()
    {
        Model().SetCoins(1800);
        Open();
        player.Wait(1);
        player.Press("Break 1.99 USD");
        player.Press("Approve");
    }
    // Waiting for the window lets it follow Buy directly. Three taps crack the jar and the fourth
    // breaks it.
    void Tap()
    {
        auto& breaking = player.Get<PiggyBankBreakingWindowController>();
        player.WaitFor([&] { return breaking.IsWindowOpen(); });
        player.Wait(0.5);
        player.Press(breaking.View()->BreakButton().Object());
    }

    PlayersHave jar{{FeatureType::PiggyBank}};
    Player player{9};
};

TEST_F(PiggyBank, FillsAsThePlayerWins)
{
    // One shot wins this board: the bucket gives weight to index 2 alone, the number of all four
    // bubbles.
    player.BeginLevel(R"({"shotsCount": 1, "IsRecolorEnabled": false, "bubbles": "2,2,2,2",
        "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "goals": [{"LevelGoalType": "CleaAllBubbles"}]})");
    player.Shoot({-3.5f, 6});
    player.WaitFor([&] { return player.Sees("Continue"); });
    // The 40 coins are in the jar as soon as the level is won; the lobby later shows them and sets
    // the number added back to zero.
    EXPECT_EQ(Model().Coins(), 1840);
    player.Press("Continue");
    player.WaitForLobby();
    EXPECT_EQ(Model().CoinsAddedFromLastLobbyLoad(), 40);
    player.WaitFor([&] { return !Model().CoinsAddedFromLastLobbyLoad(); });
    player.Wait(0.7);
    player.KeepPicture("piggy_lobby");
    EXPECT_TRUE(player.Sees("Close")) << "the next level doesn't wait for it";
}

TEST_F(PiggyBank, CracksAndPoursOutItsCoins)
{
    Model().SetCoins(300);
    Open();
    player.Wait(1);
    player.KeepPicture("piggy_too_few");
    EXPECT_FALSE(player.Get<PiggyBankMainWindowController>().View()->BreakButton().IsInteractable());
    player.Press("Close");
    player.Wait(0.5);
    Model().SetCoins(1800);
    Open();
    player.Wait(1);
    player.KeepPicture("piggy_main");
    player.Press("Info");
    player.Wait(1);
    player.KeepPicture("piggy_info");
    player.Press("Got it!");
    player.Wait(0.5);
    player.Press("Break 1.99 USD");
    player.Press("Approve");
    player.Wait(1);
    EXPECT_EQ(Model().Coins(), 500) << "a new jar";
    for (int tap = 0; tap < 3; tap++)
    {
        Tap();
        player.Wait(0.5);
        player.KeepPicture("piggy_crack_" + std::to_string(tap + 1));
    }
    Tap();
    player.Wait(0.7);
    player.KeepPicture("piggy_spill");
    player.Wait(1.5);
    player.KeepPicture("piggy_result");
    EXPECT_EQ(Owned(), 0);
    player.Press("Collect");
    player.Wait(2.5);
    EXPECT_EQ(Owned(), 1800);
    player.KeepPicture("piggy_new");
    player.Press("LEVEL 9");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(PiggyBank, IsShownOnceToWhoMeetsIt)
{
    Player::Events = {FeatureType::PiggyBank};
    // With this mark gone the jar opens by itself on the first way home, which sets it again, so
    // the second stays quiet.
    player.Get<IPlayerPrefsRepository>().DeleteKey("PiggyBank.IsIntroReminderPlayed");
    for (bool isNew : {true, false})
    {
        player.GoHome();
        player.Wait(2);
        EXPECT_EQ(player.Sees("Break 1.99 USD"), isNew);
        if (isNew)
            player.Press("Close");
        player.Wait(0.5);
    }
    Player::Events.clear();
}

TEST_F(PiggyBank, GivesWhatIsPaidOnceWheneverTheGameDies)
{
    auto isPaid = [store = DataFolder() / "store.json"]
    { return std::filesystem::exists(store) && ReadFile(store).contains("piggy"); };
    auto crack = [this](int taps)
    {
        while (taps--)
            Tap();
    };
    // Each round kills the game one step later, from the store's record through a half cracked jar
    // to the press on Collect.
    const std::vector<std::function<void()>> moments{
        [&] { player.WaitFor(isPaid); },
        [&] { player.WaitFor([&] { return Model().LastBreakRewardedCoins().has_value(); }); },
        [&] { crack(2); },
        [&] { crack(4); },
        [&] { crack(4), player.WaitFor([&] { return player.Sees("Collect"); }); },
        [&] { crack(4), player.Press("Collect"); },
    };
    for (std::size_t jars = 1; jars <= moments.size(); jars++)
    {
        SCOPED_TRACE(jars);
        Buy();
        moments[jars - 1]();
        player.KillAndRestartGame();
        player.WaitForLobby();
        player.Wait(1);
        int owed = 1800 * static_cast<int>(jars);
        // What the restart shows depends on the moment, so this presses on until the coins are
        // there. After three jars 5400 are owed; the pause that follows would bring surplus coins
        // to light.
        while (Owned() < owed)
            player.Press(player.Sees("Collect") ? "Collect" : "Close");
        player.Wait(2.5);
        ASSERT_EQ(Owned(), owed);
        if (player.Sees("Close"))
            EXPECT_FALSE(player.Sees("Close")) << "nothing else is to be had";
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The shop leads to a full jar there, too.
TEST_F(PiggyBank, CanBeBrokenInALevel)
{
    player.Press("LEVEL 9");
    player.Press("Play");
    player.WaitForTurn();
    Model().SetCoins(3000);
    player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::BoosterButton);
    player.Press("Close");
    player.Press("Break 1.99 USD");
    player.Press("Approve");
    for (int tap = 0; tap < 4; tap++)
        Tap();
    player.Press("Collect");
    player.Wait(0.4);
    player.KeepPicture("piggy_level");
    player.Wait(2);
    EXPECT_EQ(Owned(), 3000);
    // The level has to go on after the jar: the next shot counts as exactly one.
    int shots = player.ShotsLeft();
    player.ShootWell();
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Whatever can't be shown, or is closed before its time, the player gets their coins and can go on.
TEST_F(PiggyBank, LetsThePlayerGoOnWhateverHappensToItsWindows)
{
    Buy();
    player.Press("Close"); // they don't want to break it
    player.Press("Collect");
    player.Wait(0.3);
    player.KeepPicture("piggy_collect");
    player.Wait(2);
    EXPECT_EQ(Owned(), 1800);

    // Somebody else fails as each of them opens.
    auto fail = [] { throw std::runtime_error("not this one"); };
    const std::vector<IUIFrameWindowPresenter*> windows{&player.Get<PiggyBankMainWindowController>(),
                                                        &player.Get<PiggyBankBreakingWindowController>(),
                                                        &player.Get<PiggyBankBreakingResultWindowController>()};
    // Each of the three windows now throws as it opens, and the same presses must still bring the
    // coins.
    for (auto* window : windows)
        window->WindowOpening.Add(this, fail);
    Buy();
    for (int tap = 0; tap < 4; tap++)
        Tap();
    player.Press("Collect");
    player.Wait(2);
    EXPECT_EQ(Owned(), 3600);
    EXPECT_FALSE(player.Sees("Close"));
    for (auto* window : windows)
        window->WindowOpening.Remove(this);

    Buy();
    player.Wait(0.5);
    // Closed by code instead of by the player, the windows keep back the coins, so the sum stays
    // at 3600.
    player.Get<PiggyBankBreakingWindowController>().CloseWindow(false);
    player.Wait(1);
    player.Get<PiggyBankBreakingResultWindowController>().CloseWindow(false);
    player.Wait(0.5);
    EXPECT_EQ(Owned(), 3600) << "the rest waits";
    player.Press("LEVEL 9");
    player.Wait(1);
    player.Press("Close");
    player.Wait(0.5);
    Model().SetCoins(1800);
    Open();
    player.Wait(1);
    // They press twice as the store takes its time.
    auto& store = player.Get<services::Store>().switches;
    store.isSlow = true;
    player.Press("Break 1.99 USD");
    // The second press must not start another purchase: after one refusal and one Close nothing is
    // left open.
    player.Press("Break 1.99 USD");
    store.isSlow = false;
    player.Press("Fail");
    player.Press("OK");
    player.Press("Close");
    player.Wait(0.5);
    EXPECT_FALSE(player.Sees("Close"));
}
}
}
