#include "lobby/tutorials/tutorials_manager.h"

#include "engine/scene/scene_manager.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Brings into the lobby what teaches there. Its parts ask for what they teach, so it comes after all features.
class LobbyTutorialsConfigInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<TutorialsStateStorage>().As<ITutorialsStateStorage>().IfFree();
        container.BindInstance(FindSettings<LobbyTutorials>("lobby_tutorials"));
        container.Bind<TutorialsManager>();
    }
};
const RegisterNamed<IInstaller, LobbyTutorialsConfigInstaller> LobbyTutorialsConfigInstallerRegistered;
}

void TutorialsManager::Initialize()
{
    // The queue doesn't wait for the player to learn. The window before the next level may come by itself: some
    // tutorials explain it, and it keeps back for others. So they join the line earlier than it does, for the same
    // place.
    _queue.Enqueue([this](CancellationToken token) { return CreateTutorialsAsync(std::move(token)); },
                   LobbyInitializedActionsQueue::LevelIntroPopup);
}

void TutorialsManager::Dispose()
{
    for (auto& tutorial : std::exchange(_tutorials, {}))
        tutorial->Dispose();
}

bool TutorialsManager::IsTeaching() const
{
    return std::ranges::any_of(_tutorials, &LobbyTutorialController::IsExecuting);
}

Task<> TutorialsManager::CreateTutorialsAsync(CancellationToken token)
{
    co_await _loading.WaitLoadingFinishedAsync(std::move(token));
    for (auto& name : _names)
        Tell("Preparing the tutorial " + name, [&] { CreateTutorial(name); });
}

void TutorialsManager::CreateTutorial(const std::string& name)
{
    if (_storage.IsExecuted(name))
        return;
    auto feature = FindTutorial(name)->FeatureType;
    if (feature != FeatureType::None && !_features.IsFeatureEnabled(feature))
        return;
    auto tutorial = _container.Instantiate<LobbyTutorialController>(name);
    _tutorials.push_back(tutorial);
    tutorial->Initialize();
}
}
