#include "ui/frame/ui_frame_screens.h"

namespace velmora
{
namespace
{
const RegisterComponent<UIFrameScreensComponentInstaller> UIFrameScreensComponentInstallerRegistered;
}

void UIFrameScreensRegistrar::Initialize()
{
    for (auto& screen : _screens)
        Tell("Making a screen",
             [&]
             {
                 _uiFrameRepository.RegisterScreens({screen}, _instantiator);
                 _registeredScreens.push_back(screen);
             });
}

void UIFrameScreensRegistrar::Dispose()
{
    _uiFrameRepository.UnregisterScreens(std::exchange(_registeredScreens, {}));
}

void UIFrameScreensComponentInstaller::Describe(Fields<UIFrameScreensComponentInstaller>& fields)
{
    fields("screensToRegister", &UIFrameScreensComponentInstaller::_screensToRegister);
}

// Before the scene's services, which may open these screens as soon as they start.
void UIFrameScreensComponentInstaller::InstallBindings(Container& container)
{
    container.Bind<UIFrameScreensRegistrar>().With(_screensToRegister).Order(-1);
}
}
