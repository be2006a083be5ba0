/*
 * Fills the jar's main window and reports its opening and its break button to analytics. InitView
 * copies the current config into _shown, and the goods, the price, the minimum and the reports all
 * come from that copy. The button's tap is only passed on as an event; the purchase isn't started
 * here.
 */
#include "offers/piggy_bank/piggy_bank_main_window.h"

#include "analytics/server_log_fields.h"
#include "analytics/windows/popup_event_builder.h"
#include "economy/goods/coins_formatter.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<PiggyBankMainWindow> PiggyBankMainWindowRegistered;

void AddJar(AnalyticsEventParametersBuilder& builder, const PiggyBankConfig& jar)
{
    builder.AddOrSetParameter(ServerLogFields::PackageId, jar.PackageId);
    // The segments parameter is left out altogether when the jar has none.
    if (!jar.Segments.empty())
        builder.AddOrSetParameter(ServerLogFields::SegmentIds, jar.Segments);
}
}

void PiggyBankMainWindow::Describe(Fields<PiggyBankMainWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("text", &PiggyBankMainWindow::_text);
    fields("jar", &PiggyBankMainWindow::_jar)("coins", &PiggyBankMainWindow::_coins);
    fields("fill", &PiggyBankMainWindow::_fill)("fullEffect", &PiggyBankMainWindow::_fullEffect);
    fields("price", &PiggyBankMainWindow::_price)("rewards", &PiggyBankMainWindow::_rewards);
    fields("breakButton", &PiggyBankMainWindow::_breakButton)("infoButton", &PiggyBankMainWindow::_infoButton);
}

void PiggyBankMainWindow::SetCoins(int coins, int maxCoins)
{
    _jar->Fill(coins, maxCoins);
    _coins->SetText(CoinsFormatter::Format(coins));
    // The range is at least 1 wide, so a maximum of 0 doesn't leave the slider with an empty one.
    _fill->SetRange(0, static_cast<float>(std::max(maxCoins, 1)));
    _fill->SetValue(static_cast<float>(coins));
    // Stored coins can be above the maximum after a config with a lower one arrives, so this isn't
    // a test for equality.
    if (coins >= maxCoins)
        _text->SetText("It is full: no more coins fit in.\nBreak it, and all of them are yours!");
    if (coins == maxCoins)
        _fullEffect->Play();
}

void PiggyBankMainWindow::SetMinCoinsToBreak(int coins)
{
    _text->SetText(
        fmt::format("Each level you win drops coins in.\nBreak it once there are {}!", CoinsFormatter::Format(coins)));
}

void PiggyBankMainWindow::SetGoods(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& rewards)
{
    // The row is hidden when nothing comes with the coins.
    _rewards->Object().SetActive(!goods.empty());
    _rewards->ShowRewards(TaskProgressionGoodsPayload::Convert(goods), rewards);
}

void PiggyBankMainWindowController::InitView()
{
    // A copy, because the service may replace its rows while the window is open. Without a config,
    // _shown stays as it was.
    if (auto* config = _config.Config())
        _shown = *config;
    View()->SetCoins(_model.Coins(), _shown.MaxCoins);
    // An empty id isn't looked up. It ends like a bundle that isn't found: with no goods.
    auto* goods = _shown.GoodsBundleId.empty() ? nullptr : _bundles.FindGoods(_shown.GoodsBundleId);
    View()->SetGoods(goods ? *goods : GoodsPayloads{}, _rewards);
    // Has to follow SetCoins, since both write the same label and this text must win while the jar
    // can't be broken yet.
    if (_model.Coins() < _shown.MinCoinsToBreak)
        View()->SetMinCoinsToBreak(_shown.MinCoinsToBreak);
    ShowPrice();
    // Products can change while the window is open, so the price and the button are refreshed each
    // time.
    Listen(_products.Changed, &PiggyBankMainWindowController::ShowPrice);
    Listen(View()->BreakButton().Clicked, &PiggyBankMainWindowController::OnBreakClicked);
    Listen(View()->InfoButton().Clicked, &PiggyBankMainWindowController::OnInfoClicked);
}

void PiggyBankMainWindowController::ShowPrice()
{
    auto* product = _products.GetItemForFeature(_shown.PackageId, PaymentFeatureType::PiggyBank);
    View()->SetPrice(product && product->HasPrice() ? "Break " + product->PriceText() : "Break");
    // With a minimum of 500, 499 coins leave the button disabled and 500 enable it. Without a
    // product it stays disabled, but a product that has no price yet doesn't disable it.
    View()->BreakButton().SetInteractable(product && _model.Coins() >= _shown.MinCoinsToBreak);
}

void PiggyBankMainWindowAnalyticsTracker::Init()
{
    WindowAnalyticsTracker::Init();
    Listen(Presenter().BreakButtonClicked, &PiggyBankMainWindowAnalyticsTracker::OnBreakButtonClicked);
}

void PiggyBankMainWindowAnalyticsTracker::FillOpenEventParameters(Builder& builder)
{
    AddJar(builder, Presenter().Shown());
}

void PiggyBankMainWindowAnalyticsTracker::OnBreakButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    PopupEventBuilder::SetProceedButtonName(builder, "break_button");
    // Shown() is the copy on the screen, so the report names the jar that the player tapped even
    // if the config has changed since.
    AddJar(builder, Presenter().Shown());
    SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}
}
