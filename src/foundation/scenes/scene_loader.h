#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/task.h"
#include "foundation/logging/dravo_logger.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
struct SceneNames
{
    static constexpr const char* Init = "Init";
    static constexpr const char* Lobby = "Lobby";
    static constexpr const char* Level = "Level";
    static constexpr const char* BubbleEditor = "BubbleEditor";
};

// The way from one scene to another, and the only one: one at a time.
class ISceneLoader
{
public:
    virtual ~ISceneLoader() = default;

    Event<> Executing; // a load begins, in the scene that is being left
    Event<> Executed;  // it has ended well

    virtual const std::string& SceneName() const = 0; // the one being loaded
    virtual bool IsLoading() const = 0;
    virtual std::optional<float> LoadingProgress01() const = 0;
    virtual Task<> ExecuteAsync(std::string sceneName) = 0;
};

// The scenes that were left, the oldest first.
class ISceneLoaderHistory
{
public:
    virtual ~ISceneLoaderHistory() = default;
    virtual const std::vector<std::string>& PreviousSceneNames() const = 0;
    virtual void AddPreviousScene(std::string name) = 0;
    // Whether the player has just left this one.
    bool CameFrom(std::string_view sceneName) const
    {
        auto& scenes = PreviousSceneNames();
        return !scenes.empty() && scenes.back() == sceneName;
    }
};

class SceneLoaderHistory : public ISceneLoaderHistory
{
public:
    const std::vector<std::string>& PreviousSceneNames() const override { return _previousSceneNames; }
    void AddPreviousScene(std::string name) override { _previousSceneNames.push_back(std::move(name)); }

private:
    std::vector<std::string> _previousSceneNames;
};

class SceneLoader : public ISceneLoader
{
public:
    explicit SceneLoader(ISceneLoaderHistory& history)
        : _history(history)
    {
    }

    const std::string& SceneName() const override { return _sceneName; }
    bool IsLoading() const override { return LoadingOperation.has_value(); }
    std::optional<float> LoadingProgress01() const override;
    Task<> ExecuteAsync(std::string sceneName) override;

private:
    static constexpr double TimeoutSeconds = 180;
    static constexpr double WaitForOtherSeconds = 10;

    Task<> WaitForOtherAsync(std::string sceneName);

    // One for all loaders.
    static inline std::optional<SceneManager::Load> LoadingOperation;

    ISceneLoaderHistory& _history;
    std::string _sceneName;
    DravoLoggerOf<SceneLoader> _logger;
};

// Loads the present scene again.
class SceneReloader
{
public:
    explicit SceneReloader(ISceneLoader& sceneLoader)
        : _sceneLoader(sceneLoader)
    {
    }
    Task<> ExecuteAsync() { return _sceneLoader.ExecuteAsync(SceneManager::ActiveName()); }

private:
    ISceneLoader& _sceneLoader;
};

// Where the player comes from.
struct PreviousSceneModel
{
    std::string PrevSceneName;
};

class SavePreviousSceneController : public IInitializable
{
public:
    SavePreviousSceneController(ISceneLoader& sceneLoader, PreviousSceneModel& model)
        : _sceneLoader(sceneLoader)
        , _model(model)
    {
    }
    void Initialize() override { _sceneLoader.Executing.Add(this, &SavePreviousSceneController::OnExecuting); }

private:
    void OnExecuting() { _model.PrevSceneName = SceneManager::ActiveName(); }
    ISceneLoader& _sceneLoader;
    PreviousSceneModel& _model;
};
}
