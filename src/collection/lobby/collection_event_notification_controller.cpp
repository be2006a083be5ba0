/*
 * Plans the local notifications of collection events: starts, daily reminders, a last call before
 * the end and a call to fetch prizes. The coming events are read once in Initialize, and the
 * present one is put before them whenever a plan is made. Committed progress renews the plans that
 * depend on it, and a finished event renews the daily ones as well, which drops it from them.
 */
#include "collection/lobby/collection_event_notification_controller.h"

namespace velmora
{
namespace
{
const NotificationChannel CollectionChannel{"Velmora.CollectionEvent", "CollectionEvent",
                                            "Get notified when Collection event starts and track your progress"};
const NotificationCustomData CollectionCustomData{"CollectionEvent", 2, NotificationMessageId::CollectionEvent};
constexpr double HourToRemindOfCollection = 15;
constexpr int CollectionsToPlanFor = 5;
// Counted from the event's end: one that ends at 10:00 calls at 22:00.
const TimeSpan LoginToCollectAfterEnd = TimeSpan::FromHours(12);
// From this part of the stages on, the grand prize is near.
constexpr float FinishedMore = 0.6f;

// The tables below fill these fields by position. As they share one type, a changed order would
// still compile and put texts under the wrong notification.
struct CollectionTexts
{
    NotificationText Start;
    NotificationText Status;
    NotificationText AlmostOverFinishedLess;
    NotificationText AlmostOverFinishedMore;
    NotificationText LoginToCollect; // may be empty
};

const CollectionTexts UsualTexts{
    {"🥳 Join the FUN at the party! 🥳", "Collect falling bubbles to win amazing rewards!"},
    {"🎈 Celebrate with Roreru RaRodo! 🎈", "Keep collecting bubbles for the chance to win incredible REWARDS! 🥳"},
    {"Don't miss out the FUN at the Rezu'v Ovidu! 🥳", "Keep playing and winning more prizes! 🥳"},
    {"🪙 The GRAND PRIZE is SO CLOSE! 🪙", "Beat few more levels at the Rezu'v Ovidu to win the grand prize! 🥳"},
    {"🎁 Your prize is WAITING! 🎁", "Log in to collect your Rezu'v Ovidu prizes"}};
const CollectionTexts VezeTexts{
    {"🌹Veze needs your help🌹", "Collect roses to help Veze and win rewards!"},
    {"🌹Veze is waiting🌹", "Keep collecting roses to win Vodid’s heart!"},
    {"🌹Don’t forget Veze!", "The roses won’t collect themself 💜 come and win more prizes!"},
    {"🌹You're almost there!", "You are close to the GRAND PRIZE in Veze’s Crush 💐"},
    {}};

const CollectionTexts& TextsOf(const CollectionEventConfig& event)
{
    // Red is the colour whose bubbles carry roses, hence the texts about them.
    return event.EventType == CollectionEventType::Red ? VezeTexts : UsualTexts;
}
}

CollectionEventNotificationController::CollectionEventNotificationController(
    INotificationsController& notifications, IPlayerPrefsRepository& preferences, CollectionEventModel& event,
    const ActiveCollectionEventModel& activeEvent, const ICollectionEventConfigurationService& configurations)
    : _event(event)
    , _activeEvent(activeEvent)
    , _configurations(configurations)
    , _reminders("CollectionEvent", CollectionChannel, CollectionCustomData,
                 {TimeSpan::FromHours(HourToRemindOfCollection)}, notifications, preferences)
    , _loginToCollect("CollectionEvent.LoginToCollectRewardScheduledNotificationIds", notifications, preferences)
{
}

void CollectionEventNotificationController::Initialize()
{
    _reminders.RegisterChannel();
    // Has to be filled before PlanDaily, which builds its list from it.
    _next = _configurations.GetNextConfig(CollectionsToPlanFor);
    // Only the coming events are passed, as the present one has already started.
    _reminders.PlanStarts<CollectionEventConfig>(_next, [](auto& event) { return TextsOf(event).Start; });
    PlanDaily();
    _event.ProgressCommitted.Add(this, &CollectionEventNotificationController::OnCommitProgress);
    _event.EventFinished.Add(this, &CollectionEventNotificationController::OnEventFinished);
}

void CollectionEventNotificationController::PlanDaily()
{
    _reminders.PlanDaily<CollectionEventConfig>(PresentAndNext(), [](auto& event) { return TextsOf(event).Status; });
}

// Nobody is called back for what they have already.
void CollectionEventNotificationController::OnEventFinished()
{
    PlanDaily();
    OnCommitProgress();
}

bool CollectionEventNotificationController::IsOpen() const
{
    // False once the stages are full, even while the prize waits to be taken, so such an event
    // gets no more reminders to play.
    return _activeEvent.IsActive() && !_event.EventFinishedAndRewardsCollected() && !_event.IsEventPassed();
}

std::vector<CollectionEventConfig> CollectionEventNotificationController::PresentAndNext() const
{
    // A copy, so that the present event doesn't stay in the list of coming ones.
    auto events = _next;
    // Being open implies being active, which makes sure there is a configuration to dereference.
    if (IsOpen())
        events.insert(events.begin(), *_activeEvent.Configuration());
    return events;
}

NotificationText CollectionEventNotificationController::AlmostOverText(const CollectionEventConfig& event) const
{
    // The progress belongs to the present event, so coming ones get the text for little progress,
    // however far the player is now.
    bool isPresent = event.Id == _activeEvent.ActiveEventId();
    // A progress of 0.7 gets the text about the near grand prize, one of 0.5 the other.
    return isPresent && _event.GetStepProgressAbsolute() >= FinishedMore ? TextsOf(event).AlmostOverFinishedMore
                                                                         : TextsOf(event).AlmostOverFinishedLess;
}

void CollectionEventNotificationController::OnCommitProgress()
{
    // Planned anew with each commit, because the text depends on how far the player has come.
    _reminders.PlanAlmostOver<CollectionEventConfig>(PresentAndNext(),
                                                     [this](auto& event) { return AlmostOverText(event); });
    // Comes before the early return, so that an event that is finished or has nothing collected
    // keeps no old call to log in.
    _loginToCollect.Cancel();
    if (_event.CollectedTotal() == 0 || !IsOpen())
        return;
    auto& event = *_activeEvent.Configuration();
    // The rose texts leave this one empty, so a red event schedules no such call.
    if (auto& text = TextsOf(event).LoginToCollect; text.IsEnabled())
        _loginToCollect.Schedule({{event.EndDate() + LoginToCollectAfterEnd, text}}, CollectionChannel.ID,
                                 CollectionCustomData);
}
}
