#pragma once

#include "account/user_model.h"
#include "config/remote/remote_configs_downloader.h"
#include "foundation/loading/loading_task.h"
#include "round/scene/level_scene_loader.h"

namespace velmora
{
// The level to go on from, when somebody asked for one as they started the game.
struct RequestedLevel
{
    int Level = 0;
};

// The first scene that the player sees: the level they have got to.
class InitialSceneLoader
{
public:
    InitialSceneLoader(IUserModel& user, ILevelSceneLoader& levelLoader, IRemoteConfigsDownloader& configs,
                       UserInitialisationModel& initialisation, ILevelsRepository& levels, RequestedLevel* requested)
        : _user(user)
        , _levelLoader(levelLoader)
        , _configs(configs)
        , _initialisation(initialisation)
        , _levels(levels)
        , _requested(requested)
    {
    }
    std::shared_ptr<ILoadingTask> GetLoadingTask(CancellationToken token);

private:
    Task<> LoadAsync(CancellationToken token);
    int FindLevel() const;

    IUserModel& _user;
    ILevelSceneLoader& _levelLoader;
    IRemoteConfigsDownloader& _configs;
    UserInitialisationModel& _initialisation;
    ILevelsRepository& _levels;
    RequestedLevel* _requested;
};
}
