#include "ui/frame/ui_frame_repository.h"

#include "engine/base/log.h"

namespace velmora
{
void UIFrameRepository::RegisterScreens(const ScreenTemplates& templates, Container& instantiator)
{
    for (auto& screenTemplate : templates)
    {
        auto& id = screenTemplate.Name();
        if (_registeredScreens.Contains(id))
            throw std::invalid_argument(fmt::format("The screen \"{}\" is registered already", id));
        auto& screen = screenTemplate.Create(nullptr, &instantiator);
        _uiFrame->RegisterScreen(id, screen);
        _registeredScreens.Add(id, screen);
    }
}

void UIFrameRepository::UnregisterScreens(const ScreenTemplates& templates)
{
    for (auto& screenTemplate : templates)
    {
        auto& id = screenTemplate.Name();
        auto* registered = _registeredScreens.Find(id);
        if (!registered)
        {
            LogError("UIFrameRepository: Attempt to unregister non-registered screen '{}'", id);
            continue;
        }
        auto screen = *registered;
        _registeredScreens.Remove(id);
        if (!screen)
            continue;
        if (_uiFrame)
            _uiFrame->UnregisterScreen(id, *screen);
        screen->Object().Destroy();
    }
}
}
