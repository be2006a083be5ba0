#pragma once

#include "config/remote/remote_configs_downloader.h"
#include "engine/container/lifecycle.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/scene_loader.h"
#include "startup/init/initial_scene_loader.h"
#include "startup/init/user_authentification_task.h"

namespace velmora
{
// The start of the game: who plays, the settings, and the first scene, all at the same time. When no settings can be
// had, the player is told, and the game starts anew after a while.
class AppInitCommand : public IInitializable
{
public:
    AppInitCommand(LoadingController& loading, IRemoteConfigsDownloader& configs, IUserModel& user,
                   UserInitialisationModel& initialisation, InitialSceneLoader& scene, ISceneLoader& sceneLoader,
                   CancellationToken lifetimeToken)
        : _loading(loading)
        , _configs(configs)
        , _user(user)
        , _initialisation(initialisation)
        , _scene(scene)
        , _sceneLoader(sceneLoader)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override { Forget(ExecuteAsync()); }

private:
    static constexpr int SecondsToNextTry = 10;

    Task<> ExecuteAsync();
    Task<> DownloadConfigsAsync();

    LoadingController& _loading;
    IRemoteConfigsDownloader& _configs;
    IUserModel& _user;
    UserInitialisationModel& _initialisation;
    InitialSceneLoader& _scene;
    ISceneLoader& _sceneLoader;
    CancellationToken _lifetimeToken;
    CancellationSource _execution;
};
}
