/*
 * Loads the lobby scene behind the loading screen and sees to it that it is ready before it is
 * shown. LoadAsync sets up the cancelling and calls RunAsync, which puts one composite task into
 * the loading queue. Its steps run side by side but wait for each other: the scene is loaded, held
 * until the configs are there and the version is supported, run, and then given time to get ready.
 */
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
    // A lobby that has bound no ILobbyReadiness counts as ready as soon as it runs.
    auto* readiness = Scene::Newest().GetContainer()->TryResolve<ILobbyReadiness>();
    return !readiness || readiness->IsInitialized();
}
}

Task<> LobbySceneLoader::LoadAsync()
{
    Tell("The lobby is loaded", LoadingStarting);
    // Can be cancelled by itself, and is cancelled along with the loader's lifetime.
    CancellationSource execution{_lifetimeToken};
    auto giveUp = [&execution] { execution.Cancel(); };
    _reachability.ConnectivityIssueReceived.Add(&execution, giveUp);
    // The newest tables may say that this game is too old to go on.
    _configs.IsConfigsDownloaded.Changed.Add(&execution,
                                             [this, giveUp](bool isDownloaded)
                                             {
                                                 if (isDownloaded && _appVersion.IsAppVersionSupported == false)
                                                     giveUp();
                                             });
    // Both handlers refer to execution, which lives in this coroutine, so they have to be gone
    // before it is. As this is declared later, it is destroyed first, also when an exception
    // leaves the method.
    Disposable ended(
        [this, &execution]
        {
            _reachability.ConnectivityIssueReceived.Remove(&execution);
            _configs.IsConfigsDownloaded.Changed.Remove(&execution);
            execution.Cancel();
        });
    co_await RunAsync(execution.Token());
    // Only the lifetime is asked here. That execution was given up doesn't by itself keep the
    // lines below from running.
    _lifetimeToken.ThrowIfCancelled();
    Tell("The lobby is loaded", Loaded);
    // Who starts the game anew is told so.
    if (_appVersion.IsAppVersionSupported == false)
        Forget(_sceneLoader.ExecuteAsync(SceneNames::Init));
}

Task<> LobbySceneLoader::RunAsync(CancellationToken token)
{
    // Read before the wait, so the view and the steps go by the scene that was active when the
    // lobby was asked for.
    auto activeSceneName = SceneManager::ActiveName();
    co_await _loading.WaitLoadingFinishedAsync(token);
    _loadingPresenter.ChooseView(activeSceneName, SceneNames::Lobby);
    _loadingPresenter.ShowLoadingProgressLabel = true;
    _loading.Enqueue(1, GetLoadLobbySceneTask(token, activeSceneName), LoadingStepNames::Default);
    co_await _loading.StartLoadingAsync(token, "LobbySceneLoader");
    _loadingPresenter.ShowLoadingProgressLabel = false;
}

std::shared_ptr<ILoadingTask> LobbySceneLoader::GetLoadLobbySceneTask(CancellationToken token,
                                                                      std::string activeSceneName)
{
    auto steps = Make<CompositeLoadingTask>(CompositeLoadingTask::Failure::EndsAll);
    steps
        ->AddConcurrentTask(2,
                            Make<LoadingTask>([this, token] { return LoadLobbySceneAndRunInstallers(token); },
                                              [this] { return _sceneLoader.LoadingProgress01().value_or(1); }),
                            LoadingStepNames::LobbyScene)
        .AddConcurrentTask(5,
                           Make<LoadingTask>([this, token] { return WaitForLobbyAsync(token); },
                                             [] { return IsLobbyReady() ? 1.0f : 0.0f; }),
                           LoadingStepNames::LobbyInitialized);
    // Coming from a level, the configs are downloaded anew. From elsewhere no download is added,
    // and the scene step waits for one begun by others.
    if (activeSceneName == SceneNames::Level)
        steps->AddConcurrentTask(2, Make<LoadingTask>([this, token] { return _configs.DownloadConfigsAsync(token); }),
                                 LoadingStepNames::RemoteConfigLoader);
    return steps;
}

Task<> LobbySceneLoader::LoadLobbySceneAndRunInstallers(CancellationToken token)
{
    co_await _sceneLoader.ExecuteAsync(SceneNames::Lobby);
    // The scene is loaded but doesn't run yet. If the version turns out to be unsupported, this
    // wait can't be fulfilled and ends through the token, which LoadAsync cancels in that case.
    co_await WaitUntil(
        [this] { return _configs.IsConfigsDownloaded.Value() && _appVersion.IsAppVersionSupported == true; }, token);
    SceneManager::Run();
}

// A room that can't be shown keeps nobody out.
Task<> LobbySceneLoader::WaitForLobbyAsync(CancellationToken token)
{
    // The time limit starts only after this, so a slow download takes nothing from the time to get
    // ready.
    co_await WaitUntil(IsLobbyRunning, token);
    // A source of its own can stop the readiness wait without cancelling the whole load.
    CancellationSource giveUp{token};
    bool isReady = co_await EndsWithin(WaitUntil(IsLobbyReady, giveUp.Token()), SecondsToGetReady);
    // When the time has run out, the wait for readiness would otherwise go on in the background.
    giveUp.Cancel();
    if (!isReady)
        LogError("The lobby doesn't get ready, and is shown as it is");
}
}
