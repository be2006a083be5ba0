#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "economy/shop/store/game_store.h"
#include "offers/piggy_bank/piggy_bank_breaking_window.h"
#include "offers/piggy_bank/piggy_bank_main_window.h"
#include "ui/lobby/popup_turns.h"

namespace velmora
{
// Knows when the player is done with the jar: they have closed its window, or taken what was in it.
class PiggyBankFlowEndNotifier : public IInitializable
{
public:
    explicit PiggyBankFlowEndNotifier(PiggyBankMainWindowController& main)
        : _main(main)
    {
    }

    Event<> FlowStarted;
    Event<> FlowEnded;

    void Initialize() override;
    bool IsInProgress() const { return _holds || _main.IsWindowOpen(); }
    // The flow goes on at least until the result is disposed, whichever windows close meanwhile.
    [[nodiscard]] Disposable Hold();

private:
    void OnWindowOpening() { FlowStarted(); }
    void EndIfOver();

    PiggyBankMainWindowController& _main;
    int _holds = 0;
};

// Sells the jar, and once it is paid lets the player break it and shows what was in it.
class PiggyBankBreakController : public IInitializable
{
public:
    PiggyBankBreakController(PiggyBankMainWindowController& main, PiggyBankBreakingWindowController& breaking,
                             PiggyBankBreakingResultWindowController& result, const PiggyBankReward& reward,
                             PiggyBankFlowEndNotifier& flow, IGameStore& store, PopupTurns& turns)
        : _main(main)
        , _breaking(breaking)
        , _result(result)
        , _reward(reward)
        , _flow(flow)
        , _store(store)
        , _turns(turns)
    {
    }
    void Initialize() override;
    bool IsAwaited() const { return _main.IsWindowOpen(); }
    // At once where the player looks at the jar, else in its turn.
    void ShowBreak();
    // If anything still waits from an earlier time.
    void ShowResultLater();

private:
    void OnBreakButtonClicked();
    Task<> ShowBreakAsync(CancellationToken token);
    Task<> ShowResultAsync(CancellationToken token);

    PiggyBankMainWindowController& _main;
    PiggyBankBreakingWindowController& _breaking;
    PiggyBankBreakingResultWindowController& _result;
    const PiggyBankReward& _reward;
    PiggyBankFlowEndNotifier& _flow;
    IGameStore& _store;
    PopupTurns& _turns;
};

// Says how jars work, whenever a window with one is asked.
class PiggyBankInfoPagePresenter : public BaseWindowPresenter<>, public IInitializable
{
public:
    PiggyBankInfoPagePresenter(UIFrame& frame, PiggyBankMainWindowController& main,
                               PiggyBankBreakingResultWindowController& result)
        : BaseWindowPresenter(frame, "PiggyBankInfoWindow")
        , _main(main)
        , _result(result)
    {
    }
    void Initialize() override
    {
        _main.InfoButtonClicked.Add(this, &PiggyBankInfoPagePresenter::Show);
        _result.InfoButtonClicked.Add(this, &PiggyBankInfoPagePresenter::Show);
    }

private:
    void Show() { Forget(TryInstantiateAndOpenWindowAsync()); }

    PiggyBankMainWindowController& _main;
    PiggyBankBreakingResultWindowController& _result;
};

// The coins in a paid jar are the player's, and a new jar stands there.
class PiggyBankPurchaseProcessor : public IPurchaseProcessor
{
public:
    PiggyBankPurchaseProcessor(PiggyBankModel& model, const PiggyBankConfigService& config, PiggyBankReward& reward,
                               Lazy<PiggyBankBreakController> breaking)
        : _model(model)
        , _config(config)
        , _reward(reward)
        , _breaking(std::move(breaking))
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override { return PaymentFeatureType::PiggyBank; }
    PurchaseProcessingResult Process(const MobileProduct& product) override;
    int PurchasedCoins(const MobileProduct& product, bool isDelivered) const override;
    bool IsAwaited() const override { return _breaking->IsAwaited(); }

private:
    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    PiggyBankReward& _reward;
    Lazy<PiggyBankBreakController> _breaking; // which sells through the store
};

// The coins counter makes way for the jar, until the player is done with it.
class CoinsTopPanelActivityPiggyBankController : public IInitializable
{
public:
    CoinsTopPanelActivityPiggyBankController(CoinsTopPanelController& coins, PiggyBankFlowEndNotifier& flow)
        : _coins(coins)
        , _flow(flow)
    {
    }
    void Initialize() override;

private:
    void OnFlowStarted();
    void OnFlowEnded() { _away.Dispose(); }

    CoinsTopPanelController& _coins;
    PiggyBankFlowEndNotifier& _flow;
    Disposable _away;
};
}
