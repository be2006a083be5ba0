#pragma once

#include "foundation/loading/loading_controller.h"
#include "lobby/tutorials/lobby_tutorial_controller.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// The lobby's tutorials in their order: assets/settings/lobby_tutorials.json.
struct LobbyTutorials
{
    std::vector<std::string> Tutorials;

    static void Describe(Fields<LobbyTutorials>& fields) { fields("tutorials", &LobbyTutorials::Tutorials); }
};

// Lets the tutorials that the player hasn't been through wait for their moment, as soon as all that greets the player
// in the lobby has been shown.
class TutorialsManager : public IInitializable, public IDisposable
{
public:
    TutorialsManager(const LobbyTutorials& tutorials, const ITutorialsStateStorage& storage,
                     const IFeaturesModel& features, LobbyInitializedActionsQueue& queue, LoadingController& loading,
                     Container& container)
        : _names(tutorials.Tutorials)
        , _storage(storage)
        , _features(features)
        , _queue(queue)
        , _loading(loading)
        , _container(container)
    {
    }

    void Initialize() override;
    void Dispose() override;

    const std::vector<std::shared_ptr<LobbyTutorialController>>& Tutorials() const { return _tutorials; }
    // The player is being shown something, or is about to be.
    bool IsTeaching() const;

private:
    Task<> CreateTutorialsAsync(CancellationToken token);
    void CreateTutorial(const std::string& name);

    const std::vector<std::string>& _names;
    const ITutorialsStateStorage& _storage;
    const IFeaturesModel& _features;
    LobbyInitializedActionsQueue& _queue;
    LoadingController& _loading;
    Container& _container;
    std::vector<std::shared_ptr<LobbyTutorialController>> _tutorials;
};
}
