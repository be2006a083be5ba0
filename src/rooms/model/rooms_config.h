#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/settings.h"
#include "game.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

namespace velmora
{
// Something to bring back to life in a room, for stars. Two are the same only when they are the same object.
struct TaskConfig
{
    int TaskIndex = 0; // its place in the room; saved keys hold it
    std::string TaskName;
    int StarPrice = 1;
    std::vector<int> DependsOnTaskIndexes; // what must be done before
    Sprite TaskIcon;

    static void Describe(Fields<TaskConfig>& fields);
};
using TaskConfigPtr = std::shared_ptr<TaskConfig>;
using TaskConfigs = std::vector<TaskConfigPtr>;
inline bool Contains(const TaskConfigs& tasks, const TaskConfigPtr& task)
{
    return std::ranges::find(tasks, task) != tasks.end();
}

struct RoomConfig
{
    int RoomIndex = 0; // its place among all; saved keys hold it
    std::string RoomName;
    Sprite RoomIcon;
    std::string View; // the template with a RoomView
    TaskConfigs Tasks;
    bool IsProductionReady = true; // else it is only announced

    static void Describe(Fields<RoomConfig>& fields);
};

// All rooms in their order: those that can be played, then those that are coming soon.
class IRoomsConfig
{
public:
    virtual ~IRoomsConfig() = default;
    virtual const std::vector<RoomConfig>& RoomsConfigs() const = 0;
    // Tasks with other prices take the place of a room's own.
    virtual void ReplaceTasks(int roomIndex, TaskConfigs tasks) = 0;
    // The cards of the overview.
    virtual const std::string& AreaView() const = 0;
    virtual const std::string& ComingSoonAreaView() const = 0;
};

// assets/settings/rooms.json.
class RoomsConfig : public IRoomsConfig
{
public:
    static void Describe(Fields<RoomsConfig>& fields);
    static std::shared_ptr<RoomsConfig> Load();

    const std::vector<RoomConfig>& RoomsConfigs() const override { return _rooms; }
    void ReplaceTasks(int roomIndex, TaskConfigs tasks) override { _rooms.at(roomIndex).Tasks = std::move(tasks); }
    const std::string& AreaView() const override { return _areaView; }
    const std::string& ComingSoonAreaView() const override { return _comingSoonAreaView; }

private:
    std::vector<RoomConfig> _rooms;
    std::string _areaView;
    std::string _comingSoonAreaView;
};
}
