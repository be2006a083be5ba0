#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "economy/goods/goods_bundle_configuration.h"
#include "economy/rewards/reward_row.h"
#include "economy/shop/products/mobile_product.h"
#include "engine/widgets/slider.h"
#include "offers/piggy_bank/piggy_bank_config.h"
#include "offers/piggy_bank/piggy_bank_jar.h"
#include "offers/piggy_bank/piggy_bank_model.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The jar from near: how much is in it, what comes with that, and what it costs to break it.
class PiggyBankMainWindow : public BaseWindow
{
public:
    static void Describe(Fields<PiggyBankMainWindow>& fields);

    Button& BreakButton() const { return *_breakButton; }
    Button& InfoButton() const { return *_infoButton; }
    void SetCoins(int coins, int maxCoins);
    // Not before there is enough in it.
    void SetMinCoinsToBreak(int coins);
    void SetPrice(const std::string& price) { _price->SetText(price); }
    void SetGoods(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& rewards);

private:
    Ref<Label> _text;
    Ref<PiggyBankJar> _jar;
    Ref<Label> _coins;
    Ref<Slider> _fill;
    Ref<Effect> _fullEffect;
    Ref<Label> _price;
    Ref<Button> _breakButton;
    Ref<Button> _infoButton;
    Ref<RewardRow> _rewards;
};

class PiggyBankMainWindowController : public BaseWindowPresenter<PiggyBankMainWindow>
{
public:
    PiggyBankMainWindowController(UIFrame& frame, PiggyBankModel& model, const PiggyBankConfigService& config,
                                  IMobileProductService& products, IGoodsBundleConfigurationService& bundles,
                                  ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, ScreenIds::PiggyBankMainWindow)
        , _model(model)
        , _config(config)
        , _products(products)
        , _bundles(bundles)
        , _rewards(rewards)
    {
    }

    Event<> BreakButtonClicked;
    Event<> InfoButtonClicked;

    // The jar that the player sees: another one may be theirs by the time they want it.
    const PiggyBankConfig& Shown() const { return _shown; }

protected:
    void InitView() override;

private:
    void ShowPrice();
    void OnBreakClicked() { BreakButtonClicked(); }
    void OnInfoClicked() { InfoButtonClicked(); }

    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    IMobileProductService& _products;
    IGoodsBundleConfigurationService& _bundles;
    ITasksProgressionRewardItemViewProvider& _rewards;
    PiggyBankConfig _shown;
};

// Tells which jar it was that the player saw or wanted.
class PiggyBankMainWindowAnalyticsTracker : public WindowAnalyticsTracker<PiggyBankMainWindowController>
{
public:
    using WindowAnalyticsTracker::WindowAnalyticsTracker;
    void Init() override;

protected:
    void FillOpenEventParameters(Builder& builder) override;

private:
    void OnBreakButtonClicked();
};
}
