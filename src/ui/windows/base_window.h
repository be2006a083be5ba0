#pragma once

#include "engine/screens/window_controller.h"
#include "engine/widgets/button.h"
#include "game.h"

namespace velmora
{
// What a window looks like: the component at the root of its template. Windows with more than a close and an OK
// button derive from it and add their own fields. They are made of the common popup, which is as high as what it holds
// and brings its title, its X and its ways in and out:
//
//     {
//         "template": "Popup", "text": "Settings",
//         "SettingsPopup": {"version": "Frame/Version", "okButton": "Frame/Ok"},
//         "with": {"Frame": {"children": [
//             {"template": "BodyText", "text": "Music and sounds"},
//             {"template": "NoteText", "name": "Version"},
//             {"template": "PrimaryButton", "name": "Ok", "text": "Done"}
//         ]}}
//     }
class BaseWindow : public WindowController
{
public:
    static void Describe(Fields<BaseWindow>& fields);

    Event<> CloseButtonClicked;
    Event<> ContinueButtonClicked;
    Event<> WindowOpened;
    Event<> WindowClosed;

    // Null when the window has none.
    Button* CloseButton() const { return _closeButton.Get(); }
    Button* OkButton() const { return _okButton.Get(); }
    // From the moment it is shown until it begins to go.
    bool IsWindowOpen() const { return _isWindowOpen; }
    // What it was opened with, null when that was nothing or of another kind.
    template <class TP = engine::WindowProperties>
    TP* WindowProperties() const
    {
        return dynamic_cast<TP*>(GivenProperties().get());
    }

protected:
    void AddListeners() override;
    void RemoveListeners() override;
    void OnPropertiesSet() override;
    void WhileHiding() override;

private:
    Ref<Button> _closeButton;
    Ref<Button> _okButton;
    bool _isWindowOpen = false;
};
}
