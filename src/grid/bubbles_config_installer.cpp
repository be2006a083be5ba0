/*
 * Binds PopEffectConfig in the container it is given, through an installer registered during
 * static initialisation.
 */
#include "grid/bubbles_config_installer.h"

#include "grid/pop_effects/pop_effect_factory.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, BubblesConfigInstaller> Registered;
}

void BubblesConfigInstaller::InstallBindings(Container& container)
{
    container.Bind<PopEffectConfig>();
}
}
