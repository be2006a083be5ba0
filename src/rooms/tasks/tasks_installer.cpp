#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_controller.h"
#include "rooms/tasks/present_task_window.h"
#include "rooms/tasks/task_activation_price_controller.h"
#include "rooms/tasks/tasks_analytics_tracker.h"

namespace velmora
{
namespace
{
// Brings into the lobby what the stars are for: the tasks of the active room, their price, and the gift at its end.
class TasksInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::TasksProgression))
            return;
        // A task that was paid for is done before the room is shown and before its gift is looked for. It also hears of
        // a click before the price is taken, so that no stars go without a receipt.
        container.Bind<TasksWindowController>().As<ITasksWindowController>().Order(-1);
        container.Bind<TasksWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TaskActivationPriceController>();
        container.Bind<StarsTopPanelAnimationsPresenter>();
        container.Bind<NotEnoughStarsWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TasksAnalyticsTracker>();
        InstallGift(container);
        container.Bind<TaskNotificationModel>();
        container.Bind<TaskNotificationController>();
        container.Bind<PresentTaskWindowOnTaskFinishTutorialStepPresenter>();
        container.Bind<PresentTaskWindowTutorialStepPresenter>().Order(2);
    }

private:
    static void InstallGift(Container& container)
    {
        container.Bind<TasksProgressionRewardsConfiguration>();
        container.Bind<TasksProgressionCheckpointReachedPopupPresenter>()
            .As<IUIFrameWindowPresenter, ITasksProgressionCheckpointReachedPopupPresenter>()
            .AsSelf();
        container.Bind<TasksProgressionCheckpointReachedPopupController>();
    }
};
const RegisterNamed<IInstaller, TasksInstaller> TasksInstallerRegistered;
}
}
