#pragma once

#include "live_events/reminders/event_reminders.h"
#include "race/model/race_event_model.h"

namespace velmora
{
// Reminds players of the races to come, and of the one that goes on.
class RaceEventNotificationController : public IInitializable
{
public:
    RaceEventNotificationController(INotificationsController& notifications, IPlayerPrefsRepository& preferences,
                                    RaceEventModel& race, ActiveRaceEventModel& activeRace,
                                    const IRaceEventConfigurationService& configurations);

    void Initialize() override;

private:
    // The one that is on now comes first.
    std::vector<RaceEventConfig> PresentAndNext() const;
    void PlanForPresent();

    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    const IRaceEventConfigurationService& _configurations;
    EventReminders _reminders;
};
}
