#pragma once

#include "collection/model/collection_event_model.h"
#include "live_events/reminders/event_reminders.h"

namespace velmora
{
// Reminds players of the collections to come, of the one that goes on, and of coins that wait for them after it.
class CollectionEventNotificationController : public IInitializable
{
public:
    CollectionEventNotificationController(INotificationsController& notifications, IPlayerPrefsRepository& preferences,
                                          CollectionEventModel& event, const ActiveCollectionEventModel& activeEvent,
                                          const ICollectionEventConfigurationService& configurations);

    void Initialize() override;

private:
    bool IsOpen() const;
    // The one that the player takes part in comes first.
    std::vector<CollectionEventConfig> PresentAndNext() const;
    NotificationText AlmostOverText(const CollectionEventConfig& event) const;
    void PlanDaily();
    void OnCommitProgress();
    void OnEventFinished();

    CollectionEventModel& _event;
    const ActiveCollectionEventModel& _activeEvent;
    std::vector<CollectionEventConfig> _next;
    const ICollectionEventConfigurationService& _configurations;
    EventReminders _reminders;
    ReminderSeries _loginToCollect;
};
}
