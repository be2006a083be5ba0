#pragma once

#include "economy/rewards/gift_presenter.h"
#include "engine/text/numbers.h"
#include "offers/piggy_bank/piggy_bank_config.h"
#include "offers/piggy_bank/piggy_bank_jar.h"
#include "offers/piggy_bank/piggy_bank_reward.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A paid jar, for the player to break: it cracks with every tap, and with the last one its coins pour out.
class PiggyBankBreakingWindow : public BaseWindow
{
public:
    static void Describe(Fields<PiggyBankBreakingWindow>& fields);

    Button& BreakButton() const { return *_breakButton; }
    PiggyBankJar& Jar() const { return *_jar; }
    int Stages() const { return static_cast<int>(_crackedStages.size()); }
    void PlayBreakEffect(int stage) { _crackedStages.at(static_cast<std::size_t>(stage))->Play(); }
    Task<> SpillAsync() { return _spillEffect->PlayAsync(Token()); }

private:
    Ref<Button> _breakButton;
    Ref<PiggyBankJar> _jar;
    std::vector<Ref<Effect>> _crackedStages;
    Ref<Effect> _spillEffect;
};

class PiggyBankBreakingWindowController : public BaseWindowPresenter<PiggyBankBreakingWindow>
{
public:
    PiggyBankBreakingWindowController(UIFrame& frame, const PiggyBankReward& reward,
                                      const PiggyBankConfigService& config)
        : BaseWindowPresenter(frame, ScreenIds::PiggyBankBreakingWindow)
        , _reward(reward)
        , _config(config)
    {
    }

protected:
    void InitView() override;

private:
    void OnBreakClicked();
    Task<> SpillAsync();

    const PiggyBankReward& _reward;
    const PiggyBankConfigService& _config;
    int _breakStage = 0;
};

// What was in it.
class PiggyBankBreakingResultWindow : public GiftWindow
{
public:
    static void Describe(Fields<PiggyBankBreakingResultWindow>& fields);

    Button& InfoButton() const { return *_infoButton; }
    void SetRewardedCoinsLabel(int coins) { _coins->SetText(WithThousands(coins)); }

private:
    Ref<Label> _coins;
    Ref<Button> _infoButton;
};

// It is the player's when they leave this window, whichever way they take.
class PiggyBankBreakingResultWindowController : public GiftPresenter
{
public:
    PiggyBankBreakingResultWindowController(const GiftParts& parts, PiggyBankReward& reward)
        : GiftPresenter(parts, ScreenIds::PiggyBankBreakingResultWindow)
        , _reward(reward)
    {
    }

    Event<> InfoButtonClicked;

    // Until it has gone. Nobody waits for one that can't be shown.
    Task<> ShowAsync(CancellationToken token);

protected:
    void InitView() override;
    void OnCloseButtonClicked() override;

private:
    void OnInfoClicked() { InfoButtonClicked(); }

    PiggyBankReward& _reward;
};
}
