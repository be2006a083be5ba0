#pragma once

#include "level/features/features_model.h"
#include "tutorials/tutorial_config.h"
#include "tutorials/tutorials_state_storage.h"

namespace velmora
{
// Plays one tutorial in the lobby: it waits until all its conditions hold, then goes through the steps, once and for
// all. One that was left or failed on the way comes again in the next visit.
class LobbyTutorialController : public IInitializable, public IDisposable
{
public:
    LobbyTutorialController(std::string name, ITutorialsStateStorage& storage, const IFeaturesModel& features,
                            Container& container)
        : _name(std::move(name))
        , _tutorial(FindTutorial(_name))
        , _storage(storage)
        , _features(features)
        , _container(container)
    {
    }

    void Initialize() override;
    void Dispose() override;

    const TutorialConfig& Tutorial() const { return *_tutorial; }
    bool IsExecuting() const { return _isExecuting; }

private:
    void TryStart();
    Task<> RunAsync();
    Task<> RunStepsAsync(CancellationToken token);

    std::string _name;
    std::shared_ptr<const TutorialConfig> _tutorial;
    ITutorialsStateStorage& _storage;
    const IFeaturesModel& _features;
    Container& _container;
    CancellationSource _lifetime;
    std::vector<std::shared_ptr<IConditionController>> _conditions;
    std::vector<std::shared_ptr<ITutorialStepPresenter>> _steps;
    bool _isInitialized = false;
    bool _isExecuting = false;
};
}
