/*
 * Buys coins and bundles in the lobby's shop and checks that what was paid arrives once, through
 * refusals, restarts, a missing configuration and an offline store. A purchase runs from a price
 * button to the store's question and, once approved, to a window that hands over the goods. The
 * Buying fixture brings a player to the lobby, and its Bundles() turns coins and boosters into a
 * number of purchases that the tests compare.
 */
#include "account/user_model.h"
#include "economy/goods/goods_bundle_configuration.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/refill_lives_window_presenter.h"
#include "economy/shop/i_purchase_request_invoker.h"
#include "economy/shop/store/game_store.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Shop, SellsWhatItShows)
{
    Player player(5);
    player.WaitForTurn();
    player.GoHome();
    player.Wait(0.5);
    player.Press("Plus");
    player.Wait(1);
    player.KeepPicture("shop");
    player.Press("4.99 USD");
    player.Wait(1);
    player.KeepPicture("shop_approval");
    player.Press("Fail");
    player.Wait(1.5);
    player.KeepPicture("shop_failed");
    player.Press("OK");
    player.Wait(0.5);
    auto& user = player.Get<IUserModel>();
    // A refused purchase must leave the coins at their default. The second visit buys the same
    // offer and adds 3,000 coins and two boosters.
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins);

    player.Press("Plus");
    player.Wait(1);
    player.Press("More offers");
    player.Wait(0.5);
    player.KeepPicture("shop_more");
    player.Press("4.99 USD");
    player.Wait(1);
    player.Press("Approve");
    player.Wait(1.5);
    player.KeepPicture("shop_bought");
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins + 3000);
    EXPECT_EQ(player.Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster), 2);
    player.Press("Great!");
    player.Wait(0.5);
    player.Press("LEVEL 5");
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Somebody in the lobby who buys a bundle: 3,000 coins and two rainbow bubbles.
class Buying : public testing::Test
{
protected:
    Buying()
    {
        player.WaitForTurn();
        player.GoHome();
    }
    // Ends at the store's question. The test decides what happens before it is answered.
    void Choose()
    {
        player.Press("Plus");
        player.Press("4.99 USD");
    }
    // Counts by boosters, two to a bundle, and checks that the coins agree: 4 boosters mean 2
    // bundles and 6,000 coins above the default. Coins without boosters, or the other way round,
    // fail here, so tests mustn't change either by other means.
    int Bundles()
    {
        int boosters = player.Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster);
        EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins + boosters / 2 * 3000);
        return boosters / 2;
    }
    Player player{5};
};

TEST_F(Buying, ABigBundleHasTwoRows)
{
    using enum AlbumCollectionsCardsPackType;
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::UnlimitedLives, 3600),
                        std::make_shared<BaseGoodsPayload>(GoodsType::TournamentTickets, 3),
                        std::make_shared<GridItemTypeGoodsPayload>(2, GridItemType::MultiColorBooster),
                        std::make_shared<GridItemTypeGoodsPayload>(2, GridItemType::LineBlastBooster),
                        std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(1, Gold),
                        std::make_shared<AlbumCollectionsCardsPackGoodsPayload>(1, DiamondJumbo)};
    // These goods replace the whole configuration. They hold no coins, so the 3,000 that Bundles()
    // expects come from outside this list. The offer at 12.99 has no entry any more and must not
    // be shown.
    player.Get<IGoodsBundleConfigurationService>().SetConfigurations({{.BundleId = "sunny", .Goods = goods}});
    player.Press("Plus");
    player.Wait(1.5);
    player.KeepPicture("shop_big_bundle");
    EXPECT_FALSE(player.Sees("12.99 USD")) << "nobody knows what it holds";
    player.Press("4.99 USD");
    player.Press("Approve");
    player.Wait(2);
    player.KeepPicture("shop_big_bundle_bought");
    EXPECT_EQ(Bundles(), 1);
}

TEST_F(Buying, WhatIsPaidArrivesOnceWheneverTheGameDies)
{
    int bundles = 0;
    bool wasWaiting = false;
    auto store = DataFolder() / "store.json";
    // Each pass kills the game one frame later after the approval than the pass before, so the end
    // falls on each step of the delivery in turn. Three passes in which the goods came in time are
    // enough, and 90 frames are the limit.
    for (int frames = 0, delivered = 0; delivered < 3 && frames < 90; frames++)
    {
        SCOPED_TRACE(frames);
        Choose();
        player.Press("Approve");
        for (int i = 0; i < frames; i++)
            FrameLoop::Step();
        // The store's file still names the bundle, so it was paid but not yet handed over.
        bool isWaiting = std::filesystem::exists(store) && ReadFile(store).contains("velmora.bundle.sunny");
        bool isDelivered = Bundles() > bundles;
        // Waiting or delivered, it was paid and counts once, even if both are true. If neither is,
        // the game died before the payment and nothing may arrive after the restart.
        bundles += isWaiting || isDelivered;
        wasWaiting |= isWaiting;
        delivered += isDelivered;
        player.KillAndRestartGame();
        player.WaitForLobby();
        player.Wait(1);
        ASSERT_EQ(Bundles(), bundles);
        // Goods that come after a restart are announced in a window, which is closed before the
        // next pass presses "Plus".
        if (player.Sees("Great!"))
            player.Press("Great!");
    }
    // Without this the test could pass without ever killing the game between payment and delivery,
    // the moment it is about.
    EXPECT_TRUE(wasWaiting);
    EXPECT_GE(bundles, 3);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Nobody knows any more what the bundle holds.
TEST_F(Buying, WhatCantBeGivenYetIsPromisedAndComesLater)
{
    Choose();
    // Taken away after the choice and before the approval, so the payment goes through while the
    // goods are unknown.
    player.Get<IGoodsBundleConfigurationService>().SetConfigurations({});
    player.Press("Approve");
    player.Wait(1.5);
    player.KeepPicture("shop_paid_and_waits");
    player.Press("OK");
    EXPECT_EQ(Bundles(), 0);
    player.RestartGame();
    player.WaitForLobby();
    // Nothing is bought after the restart: this is the earlier purchase, delivered once its
    // contents are known again.
    player.Press("Great!");
    EXPECT_EQ(Bundles(), 1);
}

// There is one shop, however often it is asked for, and nothing is bought over its answers.
TEST_F(Buying, TheCounterStaysBackUntilThePlayerIsDone)
{
    auto& counter = player.Get<UIFrame>().FindScreen("CoinsTopPanel")->Object();
    auto* home = counter.Parent();
    player.Get<ILivesModel>().SetUserLives(0);
    Forget(player.Get<RefillLivesWindowPresenter>().TryInstantiateAndOpenWindowAsync());
    player.Wait(1);
    // The window for refilling lives has moved the counter to another parent. While the shop is
    // open it must be back at its home, and return here once the shop has closed.
    auto* aboveWindows = counter.Parent();
    EXPECT_NE(aboveWindows, home);
    // Three requests may open one shop only. A second one would still show its price after the
    // single round of presses below.
    for (int press = 0; press < 3; press++)
        player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::CoinsButton);
    for (auto* button : {"1.99 USD", "Approve", "Great!"})
    {
        player.Wait(1);
        EXPECT_EQ(counter.Parent(), home) << button;
        player.Press(button);
    }
    player.Wait(1);
    EXPECT_EQ(counter.Parent(), aboveWindows);
    EXPECT_FALSE(player.Sees("1.99 USD"));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Buying, WithoutTheStoreSaysSo)
{
    player.Get<services::Store>().switches.isOffline = true;
    // The old lobby would satisfy WaitForLobby at once, so the test first waits until the newest
    // scene is another one. The store is switched off before that, so the new lobby finds it
    // offline from the start.
    auto* before = &Scene::Newest();
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    player.WaitFor([&] { return &Scene::Newest() != before; });
    player.WaitForLobby();
    player.Get<IPurchaseRequestInvoker>().RequestPurchase(PopupOpeningTrigger::CoinsButton);
    player.Wait(1.5);
    player.KeepPicture("shop_without_store");
    player.Press("Buy");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("OK")) << "it failed";
    player.Press("OK");
    player.Wait(0.5);
    player.Press("LEVEL 5");
    EXPECT_EQ(Bundles(), 0);
}

// The first purchase is never answered, as its lobby is replaced. The second has to get through to
// the store and be the only one that counts.
TEST_F(Buying, ALobbyThatIsLeftWhileTheStoreAsksLeavesTheStoreFree)
{
    Choose();
    player.Wait(1);
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    player.Wait(1);
    player.WaitForLobby();
    player.Wait(1);
    Choose();
    player.Press("Approve");
    player.Press("Great!");
    EXPECT_EQ(Bundles(), 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
