/*
 * Declares the parts that act on the daily bonus in the lobby: one gives the gift, one explains
 * it, one reminds of it. They don't call each other; they meet in the shared model and popup
 * presenter, whose events they follow. Each starts working in Initialize, and the services they
 * hold as references must outlive them.
 */
#pragma once

#include "account/notifications/reminder_series.h"
#include "engine/scene/template.h"
#include "lobby/daily_bonus/daily_bonus_popup_presenter.h"
#include "tutorials/animation_framework_base_tutorial_view.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Shows the daily gift to who comes into the lobby and hasn't had it, and gives what is in it.
class DailyBonusController : public IInitializable
{
public:
    DailyBonusController(LobbyInitializedActionsQueue& queue, DailyBonusModel& model, DailyBonusPopupPresenter& popup,
                         GoodsService& goods, DailyBonusConfigurationService& configurations)
        : _queue(queue)
        , _model(model)
        , _popup(popup)
        , _goods(goods)
        , _configurations(configurations)
    {
    }
    void Initialize() override;

private:
    Task<> ShowPopupOnLobbyInitialized(CancellationToken token);
    // Bound into the callback that the popup gets, with both values fixed when the offer is made.
    void GiveGiftOf(int streak, DateTime date);

    LobbyInitializedActionsQueue& _queue;
    DailyBonusModel& _model;
    DailyBonusPopupPresenter& _popup;
    GoodsService& _goods;
    DailyBonusConfigurationService& _configurations;
};

// Shows how it works, the first time.
class DailyBonusTutorialPresenter : public IInitializable
{
public:
    DailyBonusTutorialPresenter(DailyBonusPopupPresenter& popup, IPlayerPrefsRepository& preferences)
        : _popup(popup)
        , _preferences(preferences)
    {
    }
    void Initialize() override;

private:
    using Hint = AnimationFrameworkBaseTutorialView;

    void OnWindowOpened();
    void OnOpenClicked();
    void OnOpenEffectFinished();
    // Removes the hint of step 2, or does nothing when none is up. _hint is emptied first, so a
    // second click finds nothing to hide.
    void OnCollectClicked() { Forget(HideAsync(std::exchange(_hint, {}))); }
    void Show(const char* step);
    Task<> HideAsync(Ref<Hint> hint);

    DailyBonusPopupPresenter& _popup;
    IPlayerPrefsRepository& _preferences;
    // The hint now on screen; empty before step 1, between the steps and after collecting.
    Ref<Hint> _hint;
    // Decided anew at each opening of the window, and true only for the one in which the tutorial
    // runs. The other handlers show or hide the label and step 2 only while it is set.
    bool _isShowing = false;
    // Stays true after the first tap; it only matters to an opening that shows the tutorial.
    bool _isOpenClicked = false;
};

// Reminds the player of the next gift, every morning for a week.
class DailyBonusNotificationController : public IInitializable
{
public:
    // The preferences aren't kept here but handed on to the reminder series.
    DailyBonusNotificationController(INotificationsController& notifications, IPlayerPrefsRepository& preferences,
                                     DailyBonusModel& model, ISendAnalyticsController& analytics)
        : _notifications(notifications)
        , _model(model)
        , _analytics(analytics)
        , _reminders("DailyBonus.NotificationId", notifications, preferences)
    {
    }
    void Initialize() override;

private:
    // Runs at the start and again after each collection, when the next date has moved.
    void Schedule();
    void Report();

    INotificationsController& _notifications;
    DailyBonusModel& _model;
    ISendAnalyticsController& _analytics;
    ReminderSeries _reminders;
};
}
