/*
 * Plans the reminders for races: one for each start to come, daily ones, and one for when a race
 * is almost over. The starts are planned once, in Initialize. The other two are planned there as
 * well and again whenever a race is joined or finished, each time from a fresh list.
 * EventReminders does the planning, and this code supplies the races and the texts.
 */
#include "race/lobby/race_event_notification_controller.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const NotificationChannel RaceChannel{"Velmora.RaceEvent", "RaceEvent",
                                      "Get notified when Cat race starts and track race progress"};
const NotificationText RaceStatusText{"🐈 Meow! Join the RACE! 🐈\u200D⬛",
                                      "Join the fun and race with the cats to win amazing prizes!"};
const NotificationText RaceAlmostOverText{"🐈\u200D⬛The finish line is in sight🏁!",
                                          "Hurry back and claim your well-deserved prizes before the race ends!"};
constexpr double HourToRemindOfRace = 13;
constexpr int RacesToPlanFor = 5;

NotificationText RaceStartText(int levelsToBeat)
{
    return {"🐈 Rev Uzaz is ON 🐈\u200D⬛",
            fmt::format("Beat the competition and be the first to complete {} levels to win exciting prizes!",
                        levelsToBeat)};
}
}

RaceEventNotificationController::RaceEventNotificationController(INotificationsController& notifications,
                                                                 IPlayerPrefsRepository& preferences,
                                                                 RaceEventModel& race, ActiveRaceEventModel& activeRace,
                                                                 const IRaceEventConfigurationService& configurations)
    : _race(race)
    , _activeRace(activeRace)
    , _configurations(configurations)
    , _reminders("RaceEvent", RaceChannel, {"RaceEvent", 2, NotificationMessageId::RaceEvent},
                 {TimeSpan::FromHours(HourToRemindOfRace)}, notifications, preferences)
{
}

void RaceEventNotificationController::Initialize()
{
    // The channel comes before the plans, since the reminders planned below belong to it.
    _reminders.RegisterChannel();
    _race.JoinedToEvent.Add(this, &RaceEventNotificationController::PlanForPresent);
    _race.EventFinished.Add(this, &RaceEventNotificationController::PlanForPresent);
    // The number comes from the player's level at this moment, so all the starts planned here name
    // the same one, even if the player has moved on by then.
    auto text = RaceStartText(_race.LevelsToBeatFrom(_race.UserLevel()));
    _reminders.PlanStarts<RaceEventConfig>(_configurations.GetNextConfigurations(RacesToPlanFor),
                                           [&](auto&) { return text; });
    PlanForPresent();
}

void RaceEventNotificationController::PlanForPresent()
{
    auto races = PresentAndNext();
    // Both kinds of reminder get the same list with the running race in it. The starts in
    // Initialize leave that race out, as it has already begun.
    _reminders.PlanDaily<RaceEventConfig>(races, [](auto&) { return RaceStatusText; });
    _reminders.PlanAlmostOver<RaceEventConfig>(races, [](auto&) { return RaceAlmostOverText; });
}

std::vector<RaceEventConfig> RaceEventNotificationController::PresentAndNext() const
{
    auto races = _configurations.GetNextConfigurations(RacesToPlanFor);
    // The running race is put in front of the ones to come, which makes six at most. IsActive is
    // asked first because the configuration is dereferenced.
    if (_activeRace.IsActive())
        races.insert(races.begin(), *_activeRace.Configuration());
    return races;
}
}
