#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "foundation/sound/sound_event_proxy.h"

namespace velmora
{
namespace
{
// Brings sounds into a scene.
class SoundInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<SoundsMappingConfig>("sounds"));
        container.Bind<SoundManager>().As<ISoundManager>().IfFree();
        container.Bind<SoundEventProxy>();
    }
};
const RegisterNamed<IInstaller, SoundInstaller> SoundInstallerRegistered;
}
}
