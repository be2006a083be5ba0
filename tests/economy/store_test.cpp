#include "economy/shop/store/game_store.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/outside/saved_values.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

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
        preferences.SetInt("coins", preferences.GetInt("coins") + 100);
        return PurchaseProcessingResult::Complete;
    }
    IPlayerPrefsRepository& preferences;
    bool fails = false;
};

// One run of the program, until it is killed: what was not saved is lost.
struct Session
{
    explicit Session(const std::filesystem::path& folder)
        : store(folder / "store.json")
        , saved(folder / "saved.db")
        , preferences(saved)
        , seller(preferences)
    {
        store.approve = [](StoreProduct) -> Task<services::Store::Answer>
        { co_return services::Store::Answer::Approved; };
        services.Initialize();
        products.SetMobileProducts({Coins()});
        game.PurchaseFailed.Add(this, [this](auto&, auto&, PurchaseFailureReason) { failed++; });
        game.Initialize();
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

    services::Store store;
    SavedValues saved;
    PersistantPlayerPrefsRepository preferences;
    EngineServicesInitializer services;
    MobileProductService products;
    Seller seller;
    int failed = 0;
    GameStore game{store, services, products, {&seller}, preferences, {}};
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
    EXPECT_THROW(run.game.BuyItem("nothing"), std::invalid_argument);
    run.store.isOffline = true;
    run.game.BuyItem("coins");
    FrameLoop::Play(0.2);
    EXPECT_EQ(run.failed, 1);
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

// The goods were given and saved, and the program ended before the store heard of it.
TEST_F(Purchases, AreNotDeliveredTwiceWhenTheProgramDies)
{
    std::string paid;
    {
        Session run(folder.Path());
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
}
}
