#include "foundation/input/input_installer.h"

namespace velmora
{
namespace
{
const RegisterComponent<InputInstaller> InputInstallerRegistered;

#if defined(__ANDROID__) || defined(__IPHONEOS__)
using PlatformInput = MobileInput;
#else
using PlatformInput = StandaloneInput;
#endif
}

void InputConfig::Describe(Fields<InputConfig>& fields)
{
    fields("maxDurationForTap", &InputConfig::maxDurationForTap)("maxDistanceForTap", &InputConfig::maxDistanceForTap);
    fields("sqrHoldThreshold", &InputConfig::sqrHoldThreshold);
}

void InputInstaller::Describe(Fields<InputInstaller>& fields)
{
    fields("inputConfig", &InputInstaller::_inputConfig);
}

void InputInstaller::InstallBindings(Container& container)
{
    container.Bind<PlatformInput>().As<IPlatformInput>();
    container.Bind<InputController>().Eager();
    container.BindInstance(_inputConfig).As<IInputConfig>().IfFree();
}
}
