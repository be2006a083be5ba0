#pragma once

#include "account/user_model.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "rooms/model/room_model.h"

#include <vector>

namespace velmora
{
// What a task costs, for each group of players. Rooms and tasks count from 1.
struct RemoteTaskConfig
{
    std::string Name;
    int RoomIndex = 0;
    int TaskIndex = 0;
    int StarsPrice = 0;
    int StarsPriceGroupB = 0;
    int StarsPriceGroupC = 0;

    int PriceFor(const std::optional<std::string>& group) const;
};

// This table's columns count by their place: name, room, task, and the prices of the groups a, b and c.
struct TasksConfigCSVParser
{
    // A row that can't be read costs only itself.
    static std::vector<RemoteTaskConfig> Parse(std::string_view text);
};

class RemoteTasksConfigRepository
{
public:
    void SetConfigs(std::vector<RemoteTaskConfig> configs) { _configs = std::move(configs); }
    // The first one for it; null when there is none.
    const RemoteTaskConfig* GetRemoteTaskByRoomAndTaskIndexes(int room, int task) const;

private:
    std::vector<RemoteTaskConfig> _configs;
};

class TasksConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    TasksConfigInitializer(RemoteConfigFiles& files, RemoteTasksConfigRepository& repository)
        : BaseRemoteConfigInitializer(UrlPaths::TasksConfig, files)
        , _repository(repository)
    {
    }

private:
    void ParseConfig(const std::string& config) override
    {
        _repository.SetConfigs(TasksConfigCSVParser::Parse(config));
    }
    RemoteTasksConfigRepository& _repository;
};

// Gives the rooms' tasks their prices, once when the lobby begins: they don't change under the player's finger.
class RemoteTasksConfigsApplier : public IInitializable
{
public:
    RemoteTasksConfigsApplier(IUserModel& user, IRoomsConfig& config, RemoteTasksConfigRepository& repository,
                              RoomModel& model)
        : _user(user)
        , _config(config)
        , _repository(repository)
        , _model(model)
    {
    }
    void Initialize() override;

private:
    IUserModel& _user;
    IRoomsConfig& _config;
    RemoteTasksConfigRepository& _repository;
    RoomModel& _model;
};
}
