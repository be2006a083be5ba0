#include "foundation/sound/sound_installer.h"

#include "foundation/sound/sound_event_proxy.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, SoundInstaller> SoundInstallerRegistered;
}

void SoundInstaller::InstallBindings(Container& container)
{
    container.BindInstance(FindSettings<SoundsMappingConfig>("sounds"));
    container.Bind<SoundManager>().As<ISoundManager>().IfFree();
    container.Bind<SoundEventProxy>();
}
}
