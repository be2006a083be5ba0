/*
 * Leads a trial back to the editor when it ends. WayBackToEditor fills the place of a lobby loader
 * but loads the editor scene, and LevelTrialController calls such a loader both when the level
 * fails and as a step of the success sequence. Initialize has to run first, since it subscribes to
 * the level's events and registers that step.
 */
#pragma once

#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "round/success/level_succeed_sequence_controller.h"

#include <limits>

namespace velmora
{
// Home is where the maker came from.
class WayBackToEditor : public ILobbySceneLoader
{
public:
    explicit WayBackToEditor(ISceneLoader& sceneLoader)
        : _sceneLoader(sceneLoader)
    {
    }
    Task<> LoadAsync() override { return _sceneLoader.ExecuteAsync(SceneNames::BubbleEditor); }
    std::shared_ptr<ILoadingTask> GetLoadLobbySceneTask(CancellationToken, std::string) override
    {
        // The task keeps a pointer to this loader, which must outlive it.
        return Make<LoadingTask>([this] { return LoadAsync(); });
    }

private:
    ISceneLoader& _sceneLoader;
};

// Ends a trial before anything of it counts: when the level is lost, or won and celebrated.
class LevelTrialController : public ILevelSucceedSequenceExecutor, public IInitializable
{
public:
    LevelTrialController(IBubbleLevelController& level, ILevelSucceedSequenceController& celebration,
                         ILobbySceneLoader& wayBack)
        : _level(level)
        , _celebration(celebration)
        , _wayBack(wayBack)
    {
    }
    void Initialize() override;

    // The highest int there is: among steps run by rising order none comes later.
    int Order() const override { return std::numeric_limits<int>::max(); }
    Task<> ExecuteSuccessAsync(CancellationToken) override { return _wayBack.LoadAsync(); }

private:
    void OnLevelSucceeding(IDeferredInvocation& succeeding);
    void OnLevelFailing(IDeferredInvocation& failing);

    IBubbleLevelController& _level;
    ILevelSucceedSequenceController& _celebration;
    ILobbySceneLoader& _wayBack;
    Disposable _celebrated;
    // A member, so that the lock outlasts OnLevelFailing while the scene loads.
    Disposable _lost;
};
}
