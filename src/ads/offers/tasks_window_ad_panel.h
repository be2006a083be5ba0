/*
 * Declares the tasks window's kind of rechargeable ad panel: a view with a label for the count, a
 * presenter that pays in stars, a controller alias that pairs it with the tasks window, and
 * analytics. Presenter and analytics meet in the user model, where one adds stars and the other
 * subscribes to the event for them. The presenter also holds the tasks window's presenter, to
 * close that window once the reward is given.
 */
#pragma once

#include "account/user_model.h"
#include "ads/offers/rechargeable_ad_panel.h"
#include "economy/goods/goods_type.h"
#include "rooms/tasks/tasks_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
class TasksWindowAdPanel : public AdOfferPanel
{
public:
    static void Describe(Fields<TasksWindowAdPanel>& fields);
    // Prints the bare number, with no word or plural. The label is dereferenced unchecked, so it
    // must be bound by then.
    void SetAmount(int stars) { _amount->SetText(std::to_string(stars)); }

private:
    Ref<Label> _amount;
};

// A star for an ad, for who is short of one for a room's next task.
class TasksWindowAdPanelPresenter : public RechargeableAdPanelPresenter
{
public:
    TasksWindowAdPanelPresenter(UIFrame& frame, RechargeableAds& ads, IUserModel& user, TasksWindowPresenter& tasks)
        : RechargeableAdPanelPresenter(frame, ScreenIds::TasksWindowAdPanel, AdPlacement::TasksWindow, ads)
        , _user(user)
        , _tasks(tasks)
    {
    }
    // The stars wear them in this window.
    static std::string GetAdPanelLabelText(int starsCount);

protected:
    void InitView() override;
    std::string GetText(int amount) const override { return GetAdPanelLabelText(amount); }
    void Give(int amount) override;

private:
    // This and the window's presenter are held by reference, so both must outlive this object.
    IUserModel& _user;
    TasksWindowPresenter& _tasks;
};

using TasksWindowAdPanelController = AdOfferPanelController<TasksWindowAdPanelPresenter, TasksWindowPresenter>;

class TasksWindowAdPanelAnalytics : public RechargeableAdPanelAnalytics
{
public:
    TasksWindowAdPanelAnalytics(TasksWindowAdPanelPresenter& presenter, const AdPlacementRewardsConfigService& rewards,
                                ISendAnalyticsController& analytics, IUserModel& user)
        : RechargeableAdPanelAnalytics(presenter, rewards, analytics, PopupOpeningTrigger::TasksWindow,
                                       ServerLogFields::RewardedStars, ServerLogFields::DefaultRewardedStars)
        , _user(user)
    {
    }
    void Initialize() override;

private:
    // Driven by the user model's event, so it doesn't depend on which caller added the stars.
    void OnStarsAdded(int amount);

    IUserModel& _user;
};
}
