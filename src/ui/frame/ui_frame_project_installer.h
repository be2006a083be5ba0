#pragma once

#include "animation/effect.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/template.h"
#include "engine/screens/ui_frame.h"
#include "ui/frame/ui_frame_darken_background.h"

namespace velmora
{
// Binds the frame in which every screen of the game appears, and what keeps track of the windows in it.
class UIFrameProjectInstaller : public IInstaller
{
public:
    UIFrameProjectInstaller(UIFrame& uiFrame, UIFrameDarkenBackground& uiFrameDarkenBackground,
                            const Template<Effect>& windowInstantiateLoadingTemplate)
        : _uiFrame(uiFrame)
        , _uiFrameDarkenBackground(uiFrameDarkenBackground)
        , _windowInstantiateLoadingTemplate(windowInstantiateLoadingTemplate)
    {
    }
    void InstallBindings(Container& container) override;

private:
    Ref<UIFrame> _uiFrame;
    Ref<UIFrameDarkenBackground> _uiFrameDarkenBackground;
    Template<Effect> _windowInstantiateLoadingTemplate;
};
}
