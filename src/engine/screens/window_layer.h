#pragma once

#include "engine/screens/window_controller.h"

#include <vector>

namespace engine
{
// Holds the frame's windows, and knows which are open and in which order they were opened. A dark sheet lies behind
// the topmost popup.
class WindowLayer : public Component
{
public:
    static void Describe(Fields<WindowLayer>& fields);

    // The one on top, nothing while none is open. When it closes, the one below is the current again.
    WindowController* CurrentWindow() const { return _open.empty() ? nullptr : _open.back(); }
    // The current one last.
    const std::vector<WindowController*>& OpenWindows() const { return _open; }

protected:
    void Update() override;

private:
    friend class UIFrame;
    void PutOnTop(WindowController& window);
    void Forget(const ScreenController& window);
    void PlaceBackdrop();

    std::vector<WindowController*> _open;
    Ref<SceneObject> _backdrop; // with a canvas group, which fades it
    bool _isDark = false;
    float _darkness = 0; // beyond 1 nothing gets darker
};
}
