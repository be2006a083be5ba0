#pragma once

#include "engine/base/ordered_map.h"
#include "engine/screens/panel_controller.h"
#include "engine/screens/window_controller.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine
{
class Canvas;
class WindowLayer;

// Shows the game's screens by their ids: windows on top of each other, panels below and above them. Its template has
// a canvas, and below it a layer for the windows and one for the panels of each priority, from back to front.
class UIFrame : public Component
{
public:
    Canvas& MainCanvas() const;
    WindowLayer& Windows() const;

    // Puts the screen into its layer, hidden. It goes by itself when its object is destroyed. Another one of this id
    // that is on its way out has gone at once.
    void RegisterScreen(const std::string& id, ScreenController& screen);
    void UnregisterScreen(const std::string& id, const ScreenController& screen);
    bool IsScreenRegistered(std::string_view id) const { return FindScreen(id); }
    ScreenController* FindScreen(std::string_view id) const;

    // Never waits for another window to close. An error in what the window does with its properties reaches the
    // caller, and the window is closed again.
    void OpenWindow(const std::string& id, std::shared_ptr<WindowProperties> properties = nullptr);
    void CloseWindow(const std::string& id, bool animate = true);
    void CloseCurrentWindow(bool animate = true);

    // A panel that is shown already takes the new properties and their priority.
    void ShowPanel(const std::string& id, std::shared_ptr<PanelProperties> properties = nullptr);
    void HidePanel(const std::string& id, bool animate = true);

    void HideAll(bool animate = true);

private:
    template <class T>
    T* Expect(const std::string& id) const;
    SceneObject& LayerOf(PanelPriority priority) const;
    void Hide(ScreenController& screen, bool animate);

    OrderedMap<std::string, Ref<ScreenController>> _screens;
};
}
