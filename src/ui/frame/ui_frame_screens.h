#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/scene_manager.h"
#include "ui/frame/ui_frame_repository.h"

namespace velmora
{
// Keeps a scene's screens ready for as long as the scene lasts.
class UIFrameScreensRegistrar : public IInitializable, public IDisposable
{
public:
    UIFrameScreensRegistrar(Container& instantiator, const ScreenTemplates& screens,
                            UIFrameRepository& uiFrameRepository)
        : _instantiator(instantiator)
        , _screens(screens)
        , _uiFrameRepository(uiFrameRepository)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    Container& _instantiator;
    const ScreenTemplates _screens;
    UIFrameRepository& _uiFrameRepository;
    ScreenTemplates _registeredScreens;
};

// Says which screens a scene holds ready:
//
//     "UIFrameScreensComponentInstaller": {"screensToRegister": ["LobbyBottomPanel", "CoinsTopPanel"]}
class UIFrameScreensComponentInstaller : public Component, public IInstaller
{
public:
    static void Describe(Fields<UIFrameScreensComponentInstaller>& fields);
    void InstallBindings(Container& container) override;

private:
    ScreenTemplates _screensToRegister;
};
}
