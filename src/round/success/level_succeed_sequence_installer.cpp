/*
 * Binds the controller, the fireworks part and the popper into a level's container. The first two
 * are bound under their interfaces, so that other code such as the coin particles can depend on
 * those alone.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/success/level_complete_executor.h"
#include "round/success/level_succeed_sequence_controller.h"
#include "round/success/level_success_bubble_popper.h"

namespace velmora
{
namespace
{
// Brings into a level how it is celebrated when it is won.
class LevelSucceedSequenceInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<LevelSucceedSequenceController>().As<ILevelSucceedSequenceController>();
        container.Bind<LevelCompleteAnimationLevelSucceedSequenceExecutor>().As<ILevelSucceedSequenceExecutor>();
        container.Bind<LevelSuccessBubblePopper>();
    }
};
// Registers the installer under the IInstaller interface, so no code here has to call it.
const RegisterNamed<IInstaller, LevelSucceedSequenceInstaller> LevelSucceedSequenceInstallerRegistered;
}
}
