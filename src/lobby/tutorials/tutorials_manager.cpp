#include "lobby/tutorials/tutorials_manager.h"

#include "engine/base/log.h"
#include "engine/scene/scene_manager.h"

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
    // The queue doesn't wait for the player to learn. Some tutorials explain the window before a level, which may come
    // by itself: they join the line earlier than it does, for the same place.
    _queue.Enqueue([this](CancellationToken) { return CreateTutorials(), DoneTask(); },
                   LobbyInitializedActionsQueue::LevelIntroPopup);
}

void TutorialsManager::Dispose()
{
    for (auto& tutorial : std::exchange(_tutorials, {}))
        tutorial->Dispose();
}

void TutorialsManager::CreateTutorials()
{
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
