/*
 * Connects the window of a won level with the held reward counters, the panels that show them and
 * the service that changes levels. Both buttons lead to LeaveAsync and differ in whether the next
 * level may follow. The collaborators taken by reference have to outlive the presenter, while the
 * frame and the star popup are held through Ref.
 */
#pragma once

#include "config/common/common_remote_config.h"
#include "economy/coins/coins_top_panel_controller.h"
#include "round/goals/level_complete_coins_model.h"
#include "round/level_completed/level_completed_lantrel_window.h"
#include "round/level_completed/level_completed_rewards.h"
#include "round/level_completed/level_completed_ui_hider.h"
#include "round/level_completed/stars_balance_toast_popup.h"
#include "round/scene/bubble_module_service.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Ends a won level: shows what it was worth, and leads on to the next one or home. Who wants to show something before
// that holds BeforeContinue.
class LevelCompletedPresenter : public BaseWindowPresenter<LevelCompletedLantrelWindow, LevelCompletedWindowProps>
{
public:
    // The value under this key is an expression matched against the user's level, not a plain
    // switch.
    static constexpr const char* StartNextLevelOnContinueRemoveKey = "LevelCompletePopup.StartNextLevelOnContinue";

    LevelCompletedPresenter(UIFrame& frame, std::string windowId, BubbleModuleService& module,
                            LevelCompletedRewards& rewards, const ILevelCompleteCoinsModel& coins,
                            CoinsTopPanelController& coinsPanel, LevelCompletedUIHider& uiHider, IUserModel& user,
                            const IFeaturesModel& features, const ICommonRemoteConfig& settings,
                            CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, std::move(windowId))
        , _frame(frame)
        , _module(module)
        , _rewards(rewards)
        , _coins(coins)
        , _coinsPanel(coinsPanel)
        , _uiHider(uiHider)
        , _user(user)
        , _features(features)
        , _settings(settings)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // Raised after the rewards are collected, and also on the way to the lobby. A listener that
    // locks the invocation delays the exit until it releases the lock.
    Event<IDeferredInvocation&> BeforeContinue;

    // A level whose window can't be shown is left at once.
    void OpenWindow();

protected:
    // Closing leads to the lobby whatever the settings say, and doesn't clear the controls away
    // first.
    void OnCloseButtonClicked() override { Forget(LeaveAsync(false)); }
    void OnContinueButtonClicked() override;

private:
    void ShowStarsBalance();
    void ShowCoins();
    // Decides both whether the star popup is opened and whether the window plays the star's
    // flight, so the two stay in step.
    bool AreStarsShown() const { return _features.IsFeatureEnabled(FeatureType::TasksProgression); }
    Task<> LeaveAsync(bool mayGoOn);
    // Returns normally after the flights, a timeout, a cancellation or an error, and at once when
    // there is no view, so that LeaveAsync can go on.
    Task<> CollectRewardsAsync();
    // Whether the next level follows at once.
    bool IsNextLevelWanted() const;

    Ref<UIFrame> _frame;
    BubbleModuleService& _module;
    LevelCompletedRewards& _rewards;
    const ILevelCompleteCoinsModel& _coins;
    CoinsTopPanelController& _coinsPanel;
    LevelCompletedUIHider& _uiHider;
    IUserModel& _user;
    const IFeaturesModel& _features;
    const ICommonRemoteConfig& _settings;
    // Used for announcing the exit. The reward flights run on the window's own token instead.
    CancellationToken _lifetimeToken;
    // Empty until ShowStarsBalance has found the popup, and it stays empty when stars aren't
    // shown, so test it before use.
    Ref<StarsBalanceToastPopup> _starsBalance;
};
}
