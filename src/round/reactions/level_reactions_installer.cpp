#include "actions/matchers/falling_bubbles_checker.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/reactions/bubble_pop_controller.h"
#include "round/reactions/fail_reason_notifier.h"
#include "round/reactions/popped_bubbles_effects_controller.h"
#include "round/reactions/snapped_bubbles_controller.h"

namespace velmora
{
namespace
{
// Brings into a level what follows on a shot that has arrived, and on a level that is being lost.
class LevelReactionsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<FallingBubblesChecker>();
        container.Bind<BubblePopController>().As<IBubblePopController, ILevelInitializable>();
        container.Bind<PoppedBubblesEffectsController>();
        container.Bind<SnappedBubblesController>();
        container.Bind<FailReasonNotifier>().As<IFailReasonNotifier>();
    }
};
const RegisterNamed<IInstaller, LevelReactionsInstaller> LevelReactionsInstallerRegistered;
}
}
