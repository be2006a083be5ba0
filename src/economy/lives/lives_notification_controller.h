/*
 * Holds together the lives, the refill clock and the notifications for one reminder. After
 * Initialize it is driven by events: whatever changes the lives or the clock leads to a new plan.
 * The report on the earlier notification runs beside that as a task of its own.
 */
#pragma once

#include "account/notifications/i_notifications_controller.h"
#include "analytics/send_analytics_controller.h"
#include "economy/lives/refill_lives_model.h"
#include "engine/container/lifecycle.h"
#include "engine/tasks/task.h"

namespace velmora
{
// Reminds the player of the game when all lives are back.
class LivesNotificationController : public IInitializable
{
public:
    LivesNotificationController(IPlayerPrefsRepository& preferences, INotificationsController* notifications,
                                ILivesModel& lives, IRefillLivesModel& refill,
                                ISendAnalyticsController& sendAnalyticsController)
        : _preferences(preferences)
        , _notifications(notifications)
        , _lives(lives)
        , _refill(refill)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override;

private:
    // Replaces the planned notification instead of adding another, so it can be called at each
    // change.
    void Reschedule();
    // How the last one of an earlier run fared.
    Task<> ReportAsync(int notificationId);

    IPlayerPrefsRepository& _preferences;
    // Null is allowed and turns the whole controller off. A new caller of the private methods has
    // to check it first.
    INotificationsController* _notifications;
    ILivesModel& _lives;
    IRefillLivesModel& _refill;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
