#include "rooms/model/room_model.h"

#include "engine/events/tell.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace velmora
{
namespace
{
constexpr auto ActiveRoomIndexKey = "Rooms.ActiveRoomIndex";
constexpr auto PendingCompletionTaskKey = "Rooms.PendingCompletionTask";
constexpr int NoTask = std::numeric_limits<int>::min();
}

std::string RoomModel::GetTaskCompletedKeyForRoom(int roomIndex, int taskIndex)
{
    return fmt::format("Rooms.{}.{}.IsCompleted", roomIndex, taskIndex);
}

std::string RoomModel::GetRewardsCollectedKey(int roomIndex)
{
    return fmt::format("Rooms.{}.RewardsCollected", roomIndex);
}

int RoomModel::PlayableRoomsCount() const
{
    return static_cast<int>(std::ranges::count_if(_config.RoomsConfigs(), &RoomConfig::IsProductionReady));
}

int RoomModel::ActiveRoomIndex() const
{
    return std::clamp(_preferences.GetInt(ActiveRoomIndexKey, 0), 0, std::max(PlayableRoomsCount() - 1, 0));
}

const TaskConfigs& RoomModel::CompletedTasks() const
{
    if (!_completedTasks)
    {
        _completedTasks.emplace();
        std::ranges::copy_if(Tasks(), std::back_inserter(*_completedTasks),
                             [this](auto& task) { return IsTaskCompleted(*task); });
    }
    return *_completedTasks;
}

bool RoomModel::IsTaskCompleted(const TaskConfig& task) const
{
    return _preferences.GetBoolean(GetTaskCompletedKeyForRoom(ActiveRoomConfig().RoomIndex, task.TaskIndex), false);
}

TaskConfigs RoomModel::ActiveTasks() const
{
    auto& done = CompletedTasks();
    auto isDone = [&](int index)
    { return std::ranges::any_of(done, [&](auto& task) { return task->TaskIndex == index; }); };
    TaskConfigs active;
    std::ranges::copy_if(Tasks(), std::back_inserter(active), [&](auto& task)
                         { return !Contains(done, task) && std::ranges::all_of(task->DependsOnTaskIndexes, isDone); });
    return active;
}

TaskConfigPtr RoomModel::PendingCompletionTaskConfig() const
{
    int index = _preferences.GetInt(PendingCompletionTaskKey, NoTask);
    auto task = std::ranges::find_if(Tasks(), [&](auto& task) { return task->TaskIndex == index; });
    return task == Tasks().end() ? nullptr : *task;
}

void RoomModel::SetPendingCompletionTaskConfig(const TaskConfigPtr& task)
{
    _preferences.SetInt(PendingCompletionTaskKey, task ? task->TaskIndex : NoTask);
}

bool RoomModel::RoomRewardsCollected() const
{
    return _preferences.GetBoolean(GetRewardsCollectedKey(ActiveRoomConfig().RoomIndex), false);
}

void RoomModel::SetRoomRewardsCollected(bool collected)
{
    _preferences.SetBoolean(GetRewardsCollectedKey(ActiveRoomConfig().RoomIndex), collected);
}

bool RoomModel::IsAllRoomsFinished() const
{
    return PlayableRoomsCount() == ActiveRoomIndex() + 1 && RoomRewardsCollected();
}

bool RoomModel::NewAreaUnlockConditionsMet() const
{
    return IsRoomFinished() && RoomRewardsCollected() && !IsAllRoomsFinished();
}

void RoomModel::SetTaskCompleted(const TaskConfigPtr& task)
{
    CompletedTasks();
    _completedTasks->push_back(task);
    _preferences.SetBoolean(GetTaskCompletedKeyForRoom(ActiveRoomConfig().RoomIndex, task->TaskIndex), true);
    Tell("A task is done", TasksProgressUpdated);
}

void RoomModel::UnlockNextRoom()
{
    // A receipt that is left over doesn't pay for a task of the next room.
    SetPendingCompletionTaskConfig(nullptr);
    _preferences.SetInt(ActiveRoomIndexKey, ActiveRoomIndex() + 1);
    _completedTasks.emplace();
    TasksProgressUpdated();
}

void RoomModel::ResetWithProxy()
{
    _completedTasks.reset();
}

void RoomModel::Reset()
{
    for (auto& room : _config.RoomsConfigs())
    {
        for (auto& task : room.Tasks)
            _preferences.DeleteKey(GetTaskCompletedKeyForRoom(room.RoomIndex, task->TaskIndex));
        _preferences.DeleteKey(GetRewardsCollectedKey(room.RoomIndex));
    }
    _preferences.DeleteKey(ActiveRoomIndexKey);
    _preferences.DeleteKey(PendingCompletionTaskKey);
    _completedTasks.emplace();
    TasksProgressUpdated();
}
}
