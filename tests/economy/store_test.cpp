/*
 * Plays whole purchases against a shop whose store and saved values live in files of a temporary
 * folder. A Session ties them to a seller and a GameStore; ending it and making another on the
 * same folder stands for starting the program again. Buying only begins inside the call, so the
 * tests let frames pass before they count coins or failures. On the way they make deliveries fail,
 * fill the disk, put back an old store file or cut the saved one short, and one payment must still
 * give 100 coins, neither none nor 200.
 */
#include "economy/shop/payment_page/payment_page_item.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/outside/saved_values.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <csignal>
#include <sys/resource.h>

namespace velmora
{
namespace
{
// Sells coins, and can be told to fail.
struct Seller : IPurchaseProcessor
{
    explicit Seller(IPlayerPrefsRepository& preferences)
        : preferences(preferences)
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override { return PaymentFeatureType::PaymentPage; }
    PurchaseProcessingResult Process(const MobileProduct&) override
    {
        if (fails)
            throw std::runtime_error("no goods");
        // Adds instead of setting, so that a purchase delivered twice shows as 200; the failure
        // above comes first and leaves the coins untouched.
        preferences.SetInt("coins", preferences.GetInt("coins") + 100);
        return PurchaseProcessingResult::Complete;
    }
    IPlayerPrefsRepository& preferences;
    bool fails = false;
};

// One run of the program, until it is killed: what was not saved is lost.
struct Session
{
    static void SellToAll(MobileProductService& products) { products.SetMobileProducts({Coins()}); }
    explicit Session(const std::filesystem::path& folder, void (*sell)(MobileProductService&) = SellToAll)
        : store(folder / "store.json")
        , saved(folder / "saved.db")
        , preferences(saved)
        , seller(preferences)
    {
        store.approve = [](StoreProduct) -> Task<services::Store::Answer>
        { co_return services::Store::Answer::Approved; };
        services.Initialize();
        sell(products);
        game.PurchaseFailed.Add(this, [this](auto&, auto&, PurchaseFailureReason) { failed++; });
        game.Initialize();
        // Gives the store time to answer and to bring what an earlier session left paid but
        // undelivered; tests read the coins right after this.
        FrameLoop::Play(0.2);
    }
    ~Session() { game.Dispose(); }
    static MobileProduct Coins()
    {
        MobileProduct product;
        product.Sku = "coins";
        product.PackageId = "coins_100";
        product.BaseCostIls = *Decimal::Parse("1.99");
        product.PaymentFeatureType = PaymentFeatureType::PaymentPage;
        return product;
    }
    int CoinsOwned() const { return preferences.GetInt("coins"); }

    // The game refers to the members above it, so it comes last and is destroyed first.
    services::Store store;
    SavedValues saved;
    PersistantPlayerPrefsRepository preferences;
    EngineServicesInitializer services;
    MobileProductService products;
    Seller seller;
    int failed = 0;
    GameStore game{store, services, products, {&seller}, preferences, &saved, {}};
};

// No file grows beyond so many bytes.
class FullDisk
{
public:
    explicit FullDisk(rlim_t bytes)
    {
        // Unless this signal is ignored, growing past the limit ends the process; ignored, the
        // write merely fails.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &_usual);
        // Only the soft limit falls; the hard one stays, because an ordinary process couldn't
        // raise it again in the destructor.
        rlimit full{bytes, _usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_usual); }

private:
    rlimit _usual{};
};

class Purchases : public testing::Test
{
protected:
    TemporaryFolder folder;
    std::string problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(Purchases, ArePaidAndDeliveredOnce)
{
    Session run(folder.Path());
    EXPECT_TRUE(run.game.IsInitialized());
    EXPECT_EQ(run.products.Items()[0].PriceText(), "1.99 USD");
    run.game.BuyItem("coins_100", PaymentFeatureType::PaymentPage);
    EXPECT_EQ(run.CoinsOwned(), 0) << "the store never answers inside a call";
    FrameLoop::Play(0.2);
    EXPECT_EQ(run.CoinsOwned(), 100);
    // An unknown item throws at once, but a purchase that begins offline returns true and fails
    // some frames later through the event.
    EXPECT_THROW(run.game.BuyItem("nothing"), std::invalid_argument);
    run.store.switches.isOffline = true;
    EXPECT_TRUE(run.game.BuyItem("coins"));
    FrameLoop::Play(0.2);
    EXPECT_EQ(run.failed, 1);
}

TEST_F(Purchases, ThatCannotBeginFailLikeOthers)
{
    Session run(folder.Path());
    // The session's destructor disposes of the game once more, so Dispose has to bear a second
    // call.
    run.game.Dispose();
    EXPECT_FALSE(run.game.BuyItem("coins"));
    EXPECT_EQ(run.failed, 0) << "nothing is answered inside a call";
    FrameLoop::Play(0.1);
    EXPECT_EQ(run.failed, 1);
}

// Who has paid and then rises a level, or comes into another segment, isn't offered that any more.
TEST_F(Purchases, ArriveAlsoWhenTheOfferIsNoLongerForThisPlayer)
{
    {
        Session run(folder.Path());
        run.seller.fails = true;
        run.game.BuyItem("coins");
        FrameLoop::Play(0.2);
        EXPECT_THAT(problems, testing::HasSubstr("has to wait"));
    }
    // The coins come in the second list now: no longer offered, but still known, so the waiting
    // purchase finds its product.
    Session run(folder.Path(),
                [](MobileProductService& products) { products.SetMobileProducts({}, {Session::Coins()}); });
    EXPECT_FALSE(run.products.GetItemForFeature("coins_100", PaymentFeatureType::PaymentPage));
    EXPECT_EQ(run.CoinsOwned(), 100);

    PaymentPageItemService page;
    auto offer = [](int priority, std::string package, int coins)
    {
        PaymentPageItem item;
        item.PagePriority = priority;
        item.PackageId = std::move(package);
        item.Coins = coins;
        return item;
    };
    std::vector shown{offer(1, "few", 1), offer(2, "many", 200)};
    // "many" is in both lists, with 200 and 300 coins, and the shown one wins; "old" is found
    // though it is only in the second list. Of the two shown, Items keeps one.
    page.SetItems(shown, {offer(3, "many", 300), offer(3, "old", 30), shown[0], shown[1]});
    EXPECT_EQ(page.Items().size(), 1u);
    for (auto [package, coins] : {std::pair("many", 200), {"few", 1}, {"old", 30}})
        EXPECT_EQ(page.GetItem(package)->Coins, coins) << package;
    EXPECT_FALSE(page.GetItem("unknown"));
}

TEST_F(Purchases, ThatCannotBeDeliveredAreTriedAgainInTheNextRun)
{
    {
        Session run(folder.Path());
        run.seller.fails = true;
        run.game.BuyItem("coins");
        FrameLoop::Play(0.2);
        EXPECT_EQ(run.CoinsOwned(), 0);
        EXPECT_THAT(problems, testing::HasSubstr("no goods"));
    }
    {
        Session run(folder.Path());
        EXPECT_EQ(run.CoinsOwned(), 100);
    }
    Session run(folder.Path());
    EXPECT_EQ(run.CoinsOwned(), 100);
}

TEST_F(Purchases, AreNeitherLostNorDoubledByAFullDisk)
{
    {
        Session run(folder.Path());
        FullDisk disk(0);
        run.game.BuyItem("coins");
        FrameLoop::Play(0.2);
        EXPECT_EQ(run.failed, 1) << "nobody could remember that it was paid";
        EXPECT_EQ(run.CoinsOwned(), 0);
    }
    {
        // Room for the store's note, but not for the game's.
        auto run = std::make_unique<Session>(folder.Path());
        FullDisk disk(200);
        run->game.BuyItem("coins");
        FrameLoop::Play(0.2);
        EXPECT_EQ(run->CoinsOwned(), 100);
        // Ends the session while the disk is still full, so that nothing saved on the way out can
        // rescue the coins; a plain local declared before the disk would outlive the limit.
        run.reset();
    }
    // The first start has to deliver again, since the 100 coins were only in memory; the second
    // must add nothing.
    for (int start = 0; start < 2; start++)
        EXPECT_EQ(Session(folder.Path()).CoinsOwned(), 100);
    EXPECT_EQ(ReadFile(folder.Path() / "store.json"), "[]");
}

// The goods were given and saved, and the program ended before the store heard of it.
TEST_F(Purchases, AreNotDeliveredTwiceWhenTheProgramDies)
{
    std::string paid;
    {
        Session run(folder.Path());
        // At this moment the goods are given but the store's file still lists the purchase; the
        // copy is put back below as if the program had died here.
        run.game.PurchaseCompleted.Add(this, [&](auto&, auto&) { paid = ReadFile(folder.Path() / "store.json"); });
        run.game.BuyItem("coins");
        FrameLoop::Play(0.2);
        EXPECT_EQ(run.CoinsOwned(), 100);
        run.game.PurchaseCompleted.Remove(this);
    }
    EXPECT_THAT(paid, testing::HasSubstr("coins"));
    WriteFile(folder.Path() / "store.json", paid);
    Session run(folder.Path());
    EXPECT_EQ(run.CoinsOwned(), 100);
    EXPECT_EQ(ReadFile(folder.Path() / "store.json"), "[]");
}

// The store won't come again with them.
TEST_F(Purchases, OutliveADamagedSave)
{
    {
        Session run(folder.Path());
        run.game.BuyItem("coins");
        FrameLoop::Play(0.2);
    }
    std::filesystem::resize_file(folder.Path() / "saved.db", 100);
    EXPECT_EQ(Session(folder.Path()).CoinsOwned(), 100);
}
}
}
