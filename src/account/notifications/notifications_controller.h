/*
 * Provides two implementations of INotificationsController: one that works through the desktop's
 * notification center and one that does nothing. The second answers as the first does while the
 * feature is off, so callers need no separate path for it.
 */
#pragma once

#include "account/notifications/i_notifications_controller.h"
#include "engine/container/lifecycle.h"
#include "foundation/features/feature_switches.h"
#include "foundation/platform/app_life_cycle_notifier.h"

namespace services
{
// Declared here and included in the source file, which is enough for a reference.
class NotificationCenter;
}

namespace velmora
{
// Hands the reminders to the desktop, and takes back those that come while the player plays.
class DesktopNotificationsController : public INotificationsController, public IInitializable
{
public:
    // Keeps references only, so all three objects have to outlive this one.
    DesktopNotificationsController(services::NotificationCenter& center, IFeatureSwitches& features,
                                   IAppLifeCycleNotifier& application)
        : _center(center)
        , _features(features)
        , _application(application)
    {
    }
    // Until this has run, switching the feature off clears nothing, and reminders that arrive
    // during play stay.
    void Initialize() override;

    std::optional<int> ScheduleNotification(const std::string& text, DateTime fireTime, const std::string& channelId,
                                            const std::optional<NotificationCustomData>& customData,
                                            const std::string& title, const std::string& smallIcon,
                                            bool autoCancelOnInteraction) override;
    void CancelScheduledNotification(int notificationId) override;
    MobileNotificationStatus GetNotificationStatus(int notificationId) const override;
    void RegisterNotificationChannel(const std::string& id, const std::string& name,
                                     const std::string& description) override;
    // Nothing when the feature is off, when no reminder was opened, or when the opened one carried
    // no data.
    std::optional<NotificationCustomData> GetLastNotificationCustomData() const override;

private:
    // Asked anew in each call and not stored, so a switch takes effect at once.
    bool IsEnabled() const { return _features.IsFeatureEnabled(FeatureType::Notifications); }
    void OnArrived(int id);
    void OnFeatureStateChanged(FeatureType feature, bool isEnabled);

    services::NotificationCenter& _center;
    IFeatureSwitches& _features;
    IAppLifeCycleNotifier& _application;
};

// Where nothing can remind anybody.
class EditorNotificationsController : public INotificationsController
{
public:
    // ReminderSeries takes the missing id to mean that there is nothing to remember, and stores
    // none.
    std::optional<int> ScheduleNotification(const std::string&, DateTime, const std::string&,
                                            const std::optional<NotificationCustomData>&, const std::string&,
                                            const std::string&, bool) override
    {
        return {};
    }
    void CancelScheduledNotification(int) override {}
    // Unavailable rather than Unknown: it says that there are no reminders here at all, not that
    // this id wasn't found.
    MobileNotificationStatus GetNotificationStatus(int) const override { return MobileNotificationStatus::Unavailable; }
    void RegisterNotificationChannel(const std::string&, const std::string&, const std::string&) override {}
    std::optional<NotificationCustomData> GetLastNotificationCustomData() const override { return {}; }
};
}
