#include "lobby/levels_milestone/levels_milestone_notifications.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
const NotificationChannel MilestoneChannel{"Velmora.LevelsMilestone", "LevelsMilestone",
                                           "Get notified about your progress with Levels Milestone Bonuses"};
const NotificationText TwoLevelsText{
    "Two more levels for the REWARDS 🎁",
    "Unlock the mystery GIFT and discover amazing rewards by beating just two more level! 🎁"};
const NotificationText OneLevelText{"🎁 A Mystery Gift AWAITS YOU! 🎁",
                                    "Beat just ONE more level to open the MYSTERY GIFT! 🎁"};
const NotificationText ReachedText{"The mystery GIFT has been Opened! 🎁",
                                   "Your rewards are waiting! Come and collect them now! 🎁"};
const NotificationText HalfWayText{"🎁 Halfway for the REWARDS! 🎁",
                                   "Beat a few more levels to open the mystery gift and win BIG rewards! 🎁"};
constexpr int DaysToRemindOfMilestones = 5;
constexpr double HourToRemindOfMilestones = 20;
}

void LevelsMilestoneLevelNotificationController::Initialize()
{
    _notifications.RegisterNotificationChannel(MilestoneChannel);
    _user.UserLevelChanged.Add(this, &LevelsMilestoneLevelNotificationController::OnUserLevelChanged);
}

void LevelsMilestoneLevelNotificationController::OnUserLevelChanged(int, int prevLevel)
{
    auto text = TextFor(prevLevel);
    if (!text)
        return _reminders.Cancel();
    _reminders.Schedule(*text, DateTimeProvider::Instance->Now().Date() + TimeSpan::FromHours(HourToRemindOfMilestones),
                        DaysToRemindOfMilestones, MilestoneChannel.ID,
                        {"LevelsMilestone", 2, NotificationMessageId::LevelsMilestone});
}

std::optional<NotificationText> LevelsMilestoneLevelNotificationController::TextFor(int beatenLevel) const
{
    auto* next = _milestones.GetNextMilestoneConfig(beatenLevel);
    if (!next)
        return {};
    switch (next->Level - beatenLevel)
    {
    case 0:
        return ReachedText;
    case 1:
        return OneLevelText;
    case 2:
        return TwoLevelsText;
    }
    auto* previous = _milestones.GetPrevMilestoneConfig(beatenLevel);
    int halfWay = (next->Level + (previous ? previous->Level : 0)) / 2;
    return beatenLevel + 1 == halfWay ? std::optional(HalfWayText) : std::nullopt;
}
}
