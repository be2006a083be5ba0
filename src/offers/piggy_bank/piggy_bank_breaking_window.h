#pragma once

#include "economy/rewards/reward_row.h"
#include "offers/piggy_bank/piggy_bank_config.h"
#include "offers/piggy_bank/piggy_bank_jar.h"
#include "offers/piggy_bank/piggy_bank_reward.h"
#include "ui/windows/base_window_presenter.h"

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
        : BaseWindowPresenter(frame, "PiggyBankBreakingWindow")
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

// What was in it. It is the player's when they leave this window.
class PiggyBankBreakingResultWindow : public BaseWindow
{
public:
    static void Describe(Fields<PiggyBankBreakingResultWindow>& fields);

    Button& InfoButton() const { return *_infoButton; }
    void SetRewardedCoinsLabel(int coins) { _coins->SetText(std::to_string(coins)); }
    void SetGoods(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& rewards);

private:
    Ref<Label> _coins;
    Ref<RewardRow> _rewards;
    Ref<Button> _infoButton;
};

class PiggyBankBreakingResultWindowController : public BaseWindowPresenter<PiggyBankBreakingResultWindow>
{
public:
    PiggyBankBreakingResultWindowController(UIFrame& frame, PiggyBankReward& reward,
                                            ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, "PiggyBankBreakingResultWindow")
        , _reward(reward)
        , _rewards(rewards)
    {
    }

    Event<> InfoButtonClicked;

protected:
    void InitView() override;
    void OnContinueButtonClicked() override;
    void OnCloseButtonClicked() override;

private:
    void OnInfoClicked() { InfoButtonClicked(); }

    PiggyBankReward& _reward;
    ITasksProgressionRewardItemViewProvider& _rewards;
};
}
