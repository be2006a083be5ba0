/*
 * Finds screens by their ids, places them below the right layer and passes the wish to show or
 * hide on to them. A screen must be registered first: without that, opening or closing it by id
 * only logs an error. Windows also pass through the window layer's list of open ones, while panels
 * go to the layer of their priority or to their home.
 */
#include "engine/screens/ui_frame.h"

#include "engine/base/log.h"
#include "engine/screens/panel_layer.h"
#include "engine/screens/window_layer.h"
#include "engine/widgets/canvas.h"

namespace engine
{
namespace
{
const RegisterComponent<UIFrame> UIFrameRegistered;
}

Canvas& UIFrame::MainCanvas() const
{
    return Object().Require<Canvas>();
}

WindowLayer& UIFrame::Windows() const
{
    if (auto* layer = Object().GetInChildren<WindowLayer>(true))
        return *layer;
    throw std::logic_error("The frame \"" + Object().Path() + "\" has no layer for windows");
}

SceneObject& UIFrame::LayerOf(PanelPriority priority) const
{
    for (auto* layer : Object().GetAllInChildren<PanelLayer>(true))
        if (layer->Priority() == priority)
            return layer->Object();
    throw std::logic_error(
        fmt::format("The frame \"{}\" has no layer for panels of priority {}", Object().Path(), EnumName(priority)));
}

ScreenController* UIFrame::FindScreen(std::string_view id) const
{
    auto* screen = _screens.Find(id);
    return screen ? screen->Get() : nullptr;
}

// The screen of this id, if it is there and of this kind.
template <class T>
T* UIFrame::Expect(const std::string& id) const
{
    auto* screen = dynamic_cast<T*>(FindScreen(id));
    if (!screen)
        LogError("There is no {} \"{}\"", std::is_same_v<T, WindowController> ? "window" : "panel", id);
    return screen;
}

void UIFrame::RegisterScreen(const std::string& id, ScreenController& screen)
{
    // Cutting the old screen's way out short tells those who listen for its end. If one of them
    // has it unregistered, the id is free; if not, the new screen is refused below.
    if (auto* leaving = FindScreen(id); leaving && leaving->_state == ScreenController::State::Leaving)
        leaving->Hide(false);
    if (FindScreen(id))
    {
        LogError("There is a screen \"{}\" already", id);
        return;
    }
    _screens[id] = screen;
    auto* panel = dynamic_cast<PanelController*>(&screen);
    screen.Object().SetActive(false);
    screen.Object().SetParent(panel ? &LayerOf(panel->Priority()) : &Windows().Object(), false);
    screen._frame = this;
    screen._screenId = id;
}

void UIFrame::UnregisterScreen(const std::string& id, const ScreenController& screen)
{
    // An unknown id ends here too, and a screen that doesn't hold the id can't remove the one that
    // does.
    if (FindScreen(id) != &screen)
        return;
    auto& leaving = *FindScreen(id);
    Windows().Forget(screen);
    _screens.Remove(id);
    // Show() looks at this after an interruption to learn that the screen was put away meanwhile.
    leaving._frame = nullptr;
}

void UIFrame::OpenWindow(const std::string& id, std::shared_ptr<WindowProperties> properties)
{
    auto* window = Expect<WindowController>(id);
    if (!window)
        return;
    Windows().PutOnTop(*window);
    try
    {
        window->Show(std::move(properties));
    }
    catch (...)
    {
        // When its properties failed, the window has hidden itself already, but it would still
        // count as open.
        Windows().Forget(*window);
        throw;
    }
}

void UIFrame::CloseWindow(const std::string& id, bool animate)
{
    if (auto* window = Expect<WindowController>(id))
        Hide(*window, animate);
}

void UIFrame::CloseCurrentWindow(bool animate)
{
    if (auto* window = Windows().CurrentWindow())
        Hide(*window, animate);
}

void UIFrame::ShowPanel(const std::string& id, std::shared_ptr<PanelProperties> properties)
{
    auto* panel = Expect<PanelController>(id);
    if (!panel)
        return;
    // Given properties win even with their default: a panel authored as High goes to None when
    // shown with plain PanelProperties. This is read before the properties are moved away below.
    auto priority = properties ? properties->priority : panel->Priority();
    bool isAtHome = priority == PanelPriority::None && panel->Home();
    panel->Object().SetParent(isAtHome ? panel->Home() : &LayerOf(priority), false);
    panel->Show(std::move(properties));
}

void UIFrame::HidePanel(const std::string& id, bool animate)
{
    if (auto* panel = Expect<PanelController>(id))
        Hide(*panel, animate);
}

void UIFrame::Hide(ScreenController& screen, bool animate)
{
    // Forgotten before it moves, so the window below is the current one while this one is still
    // leaving. For a panel nothing is found to forget.
    Windows().Forget(screen);
    screen.Hide(animate);
}

void UIFrame::HideAll(bool animate)
{
    // Goes through a copy, because listeners may unregister screens while one is hidden. Those
    // that are gone or replaced by then are skipped.
    for (auto& [id, screen] : std::vector(_screens.begin(), _screens.end()))
        if (screen && screen == FindScreen(id))
            Hide(*screen, animate);
    if (!animate)
        Windows().LightUp();
}
}
