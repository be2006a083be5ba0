#include "lobby/scene/lobby_scene_loader.h"

#include "engine/base/log.h"
#include "engine/scene/scene.h"
#include "lobby/scene/lobby_readiness.h"

namespace velmora
{
namespace
{
bool IsLobbyRunning()
{
    return Scene::Newest().Name() == SceneNames::Lobby && Scene::Newest().IsRunning();
}

// What is seen of it first stands there.
bool IsLobbyReady()
{
    if (!IsLobbyRunning())
        return false;
    auto* readiness = Scene::Newest().GetContainer()->TryResolve<ILobbyReadiness>();
    return !readiness || readiness->IsInitialized();
}
}

Task<> LobbySceneLoader::LoadAsync()
{
    Tell("The lobby is loaded", LoadingStarting);
    auto activeSceneName = SceneManager::ActiveName();
    co_await _loading.WaitLoadingFinishedAsync(_lifetimeToken);
    _loading.Enqueue(1, GetLoadLobbySceneTask(_lifetimeToken, activeSceneName), LoadingStepNames::Default);
    co_await _loading.StartLoadingAsync(_lifetimeToken, "LobbySceneLoader");
    _lifetimeToken.ThrowIfCancelled();
    Tell("The lobby is loaded", Loaded);
}

std::shared_ptr<ILoadingTask> LobbySceneLoader::GetLoadLobbySceneTask(CancellationToken token,
                                                                      std::string activeSceneName)
{
    auto steps = Make<CompositeLoadingTask>();
    steps
        ->AddConcurrentTask(2,
                            Make<LoadingTask>([this, token] { return LoadLobbySceneAndRunInstallers(token); },
                                              [this] { return _sceneLoader.LoadingProgress01().value_or(1); }),
                            LoadingStepNames::LobbyScene)
        .AddConcurrentTask(5,
                           Make<LoadingTask>([this, token] { return WaitForLobbyAsync(token); },
                                             [] { return IsLobbyReady() ? 1.0f : 0.0f; }),
                           LoadingStepNames::LobbyInitialized);
    if (activeSceneName == SceneNames::Level)
        steps->AddConcurrentTask(2, Make<LoadingTask>([this, token] { return _configs.DownloadConfigsAsync(token); }),
                                 LoadingStepNames::RemoteConfigLoader);
    return steps;
}

Task<> LobbySceneLoader::LoadLobbySceneAndRunInstallers(CancellationToken token)
{
    co_await _sceneLoader.ExecuteAsync(SceneNames::Lobby);
    co_await WaitUntil([this] { return _configs.IsConfigsDownloaded.Value(); }, token);
    SceneManager::Run();
}

// A room that can't be shown keeps nobody out.
Task<> LobbySceneLoader::WaitForLobbyAsync(CancellationToken token)
{
    co_await WaitUntil(IsLobbyRunning, token);
    CancellationSource giveUp{token};
    bool isReady = co_await EndsWithin(WaitUntil(IsLobbyReady, giveUp.Token()), SecondsToGetReady);
    giveUp.Cancel();
    if (!isReady)
        LogError("The lobby doesn't get ready, and is shown as it is");
}
}
