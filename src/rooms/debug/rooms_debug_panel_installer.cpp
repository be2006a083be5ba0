#include "economy/rewards/gift_presenter.h"
#include "engine/scene/scene_manager.h"
#include "rooms/debug/areas_debug_controller.h"
#include "rooms/debug/rooms_debug_panel.h"
#include "rooms/debug/tasks_progression_debug_rewards.h"

namespace velmora
{
namespace
{
// Makes a scene of the rooms alone usable. Never together with what the lobby adds to them.
class RoomsDebugPanelInstaller : public Component, public IInstaller
{
public:
    static void Describe(Fields<RoomsDebugPanelInstaller>& fields)
    {
        fields("rewards", &RoomsDebugPanelInstaller::_rewards);
    }

    void InstallBindings(Container& container) override
    {
        container.Bind<RoomsDebugPanelPresenter>();
        container.Bind<TasksProgressionDebugRewardItemViewProvider>()
            .As<ITasksProgressionRewardItemViewProvider>()
            .With(_rewards);
        container.Bind<TasksProgressionCheckpointReachedPopupDebugTargetsProvider>()
            .As<ITasksProgressionCheckpointReachedPopupTargetsProvider>();
        container.Bind<GiftParts>();
        container.Bind<TasksProgressionDebugRewardsRestorer>();
        container.Bind<TasksProgressionDebugRewardsConfiguration>()
            .As<ITasksProgressionRewardsConfiguration>()
            .IfFree();
        container.Bind<AreasDebugController>();
    }

private:
    std::vector<TasksProgressionDebugRewardItemViewEntry> _rewards;
};
const RegisterComponent<RoomsDebugPanelInstaller> RoomsDebugPanelInstallerRegistered;
}
}
