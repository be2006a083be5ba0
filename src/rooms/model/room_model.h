#pragma once

#include "engine/events/event.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "rooms/model/rooms_config.h"

#include <optional>

namespace velmora
{
// How far the player is with the rooms: which one is active, what is done in it, whether its gift was taken.
class RoomModel
{
public:
    RoomModel(IPlayerPrefsRepository& preferences, IRoomsConfig& config)
        : _preferences(preferences)
        , _config(config)
    {
    }

    Event<const TaskConfigPtr&> TaskCompleted; // the player has bought it; testers skip some
    Event<> TasksProgressUpdated;              // a task is done, the next room begins, or all begins anew

    // Always one that can be played, also when an update has taken rooms away.
    int ActiveRoomIndex() const;
    const RoomConfig& ActiveRoomConfig() const { return _config.RoomsConfigs().at(ActiveRoomIndex()); }
    const TaskConfigs& Tasks() const { return ActiveRoomConfig().Tasks; }
    int RoomTasksCount() const { return static_cast<int>(Tasks().size()); }

    const TaskConfigs& CompletedTasks() const;
    int CompletedTasksCount() const { return static_cast<int>(CompletedTasks().size()); }
    bool IsRoomFinished() const { return CompletedTasksCount() == RoomTasksCount(); }
    bool IsTaskCompleted(const TaskConfig& task) const;
    // What the player can buy now.
    TaskConfigs ActiveTasks() const;

    // Begun, and not yet shown as completed in the tasks window. Null when there is none.
    TaskConfigPtr PendingCompletionTaskConfig() const;
    void SetPendingCompletionTaskConfig(const TaskConfigPtr& task);

    bool RoomRewardsCollected() const;
    void SetRoomRewardsCollected(bool collected);
    bool IsAllRoomsFinished() const;
    bool NewAreaUnlockConditionsMet() const;

    void SetTaskCompleted(const TaskConfigPtr& task);
    void UnlockNextRoom();
    // The tasks were replaced by others with new prices.
    void ResetWithProxy();
    // All of it begins anew.
    void Reset();

    static std::string GetTaskCompletedKeyForRoom(int roomIndex, int taskIndex);
    static std::string GetRewardsCollectedKey(int roomIndex);

private:
    int PlayableRoomsCount() const;

    IPlayerPrefsRepository& _preferences;
    IRoomsConfig& _config;
    mutable std::optional<TaskConfigs> _completedTasks; // of the active room
};
}
