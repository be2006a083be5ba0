#pragma once

#include "account/notifications/reminder_series.h"
#include "account/user_model.h"
#include "lobby/levels_milestone/levels_milestone_configuration.h"
#include "lobby/levels_milestone/levels_milestone_rewards.h"

#include <optional>

namespace velmora
{
// While levels are played: reminds the player of a milestone that is near, on the next evenings.
class LevelsMilestoneLevelNotificationController : public IInitializable
{
public:
    LevelsMilestoneLevelNotificationController(INotificationsController& notifications,
                                               IPlayerPrefsRepository& preferences, IUserModel& user,
                                               ILevelsMilestoneConfigurationService& milestones)
        : _notifications(notifications)
        , _user(user)
        , _milestones(milestones)
        , _reminders("LevelsMilestone.NotificationId", notifications, preferences)
    {
    }
    void Initialize() override;

private:
    void OnUserLevelChanged(int newLevel, int prevLevel);
    std::optional<NotificationText> TextFor(int beatenLevel) const;

    INotificationsController& _notifications;
    IUserModel& _user;
    ILevelsMilestoneConfigurationService& _milestones;
    ReminderSeries _reminders;
};

// In the lobby: who collects the reward needs no reminder any more.
class LevelsMilestoneLobbyNotificationController : public IInitializable
{
public:
    LevelsMilestoneLobbyNotificationController(INotificationsController& notifications,
                                               IPlayerPrefsRepository& preferences,
                                               LevelsMilestoneRewardsPopupPresenter& popup)
        : _popup(popup)
        , _reminders("LevelsMilestone.NotificationId", notifications, preferences)
    {
    }
    void Initialize() override
    {
        _popup.CollectClicked.Add(this, &LevelsMilestoneLobbyNotificationController::OnRewardsCollecting);
    }

private:
    void OnRewardsCollecting() { _reminders.Cancel(); }

    LevelsMilestoneRewardsPopupPresenter& _popup;
    ReminderSeries _reminders;
};
}
