#pragma once

#include "account/user_model.h"
#include "engine/events/signal_bus.h"
#include "lobby/daily_bonus/daily_bonus_configuration.h"
#include "lobby/daily_bonus/daily_bonus_model.h"
#include "lobby/daily_bonus/daily_bonus_popup.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
class DailyBonusPopupPresenter : public BaseWindowPresenter<DailyBonusPopup>
{
public:
    DailyBonusPopupPresenter(UIFrame& frame, DailyBonusModel& model, DailyBonusConfigurationService& configurations,
                             ITasksProgressionRewardItemViewProvider& views,
                             ITasksProgressionCheckpointReachedPopupTargetsProvider& targets, IUserModel& user,
                             SignalBus& signalBus)
        : BaseWindowPresenter(frame, "DailyBonusPopup")
        , _model(model)
        , _configurations(configurations)
        , _views(views)
        , _targets(targets)
        , _user(user)
        , _signalBus(signalBus)
    {
    }

    Event<> OpenClicked;
    Event<> OpenEffectFinished;
    Event<> CollectClicked; // the reward is to be given

    // An error when there is nothing for today.
    Task<> TryOpenWindow();

protected:
    void InitView() override;

private:
    void OnGiftTapped();
    void OnGiftOpened() { OpenEffectFinished(); }
    void OnGiftEvent(const std::string& name);
    void OnRewardCollected(std::string goodsType);
    void OnCollectClicked() { Forget(CollectAsync()); }
    Task<> CollectAsync();

    DailyBonusModel& _model;
    DailyBonusConfigurationService& _configurations;
    ITasksProgressionRewardItemViewProvider& _views;
    ITasksProgressionCheckpointReachedPopupTargetsProvider& _targets;
    IUserModel& _user;
    SignalBus& _signalBus;
};
}
