#include "foundation/scenes/scene_loader.h"

#include "engine/tasks/waits.h"

namespace velmora
{
std::optional<float> SceneLoader::LoadingProgress01() const
{
    return LoadingOperation ? std::optional(LoadingOperation->Progress()) : std::nullopt;
}

Task<> SceneLoader::ExecuteAsync(std::string sceneName)
{
    if (IsLoading())
        co_await WaitForOtherAsync(sceneName);
    _sceneName = sceneName;
    Tell("A scene is to be loaded", Executing);
    _history.AddPreviousScene(SceneManager::ActiveName());
    LoadingOperation = SceneManager::LoadScene(sceneName);

    // A scene that can't be loaded says so at once.
    auto done = LoadingOperation->Done();
    Disposable idle([] { LoadingOperation.reset(); });
    if (!co_await EndsWithin(done, TimeoutSeconds))
        throw TimedOut("Scene load ended by timeout, sceneName=\"" + sceneName + "\", timeout=\"00:03:00\"");
    _sceneName.clear();
    idle.Dispose();
    Tell("A scene is loaded", Executed);
}

Task<> SceneLoader::WaitForOtherAsync(std::string sceneName)
{
    _logger.Warning("Loading scenes while is already in progress..., sceneInProgress=\"{}\", newScene=\"{}\"",
                    _sceneName, sceneName);
    CancellationSource giveUp;
    if (!co_await EndsWithin(WaitUntil([this] { return !IsLoading(); }, giveUp.Token()), WaitForOtherSeconds))
        _logger.Error("Interrupted awaiting loading scene, sceneInProgress=\"{}\", newScene=\"{}\"", _sceneName,
                      sceneName);
    giveUp.Cancel();
}
}
