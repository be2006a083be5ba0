/*
 * On a click loads the window if the frame doesn't know it yet, registers it there, then opens it.
 * The asset's name doubles as the screen's name.
 */
#include "engine/scene/asset_handle.h"
#include "engine/screens/ui_frame.h"
#include "engine/widgets/button.h"

namespace engine
{
namespace
{
// A button that loads a window when it's first asked for, and opens it.
class WindowOpener : public Component
{
public:
    static void Describe(Fields<WindowOpener>& fields)
    {
        fields("window", &WindowOpener::_window)("frame", &WindowOpener::_frame);
    }

protected:
    void Awake() override { Object().Require<Button>().Clicked.Add(this, &WindowOpener::OnClicked); }

private:
    void OnClicked() { Forget(OpenAsync()); }

    Task<> OpenAsync()
    {
        if (!_frame->IsScreenRegistered(_window))
        {
            // The click handler doesn't wait for the loading; registering and opening follow once
            // the window is there.
            auto window = co_await InstantiateAsync(_window).Done();
            _frame->RegisterScreen(_window, window->Require<WindowController>());
        }
        _frame->OpenWindow(_window);
    }

    std::string _window;
    Ref<UIFrame> _frame;
};
const RegisterComponent<WindowOpener> Registered;
}
}
