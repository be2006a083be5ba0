#pragma once

#include "engine/console/immediate_gui.h"
#include "engine/container/lifecycle.h"
#include "foundation/loading/loading_controller.h"
#include "tools/editor/window/bubble_editor_window.h"

#include <optional>

namespace velmora
{
// Lets the editor's window fill the game's, and hear the mouse and the keys there. Games that nobody sees do without.
class EditorScreen : public IInitializable, public IDisposable
{
public:
    static constexpr Vec2Int LeastSize{1280, 720}; // of the game's window

    EditorScreen(BubbleEditorWindow& window, const LoadingController& loading)
        : _window(window)
        , _loading(loading)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void Draw();

    // Behind a loading screen nobody works on a level that is leaving.
    bool IsShown() const { return _gui && !_loading.IsLoading(); }

    BubbleEditorWindow& _window;
    const LoadingController& _loading;
    std::optional<ImmediateGui> _gui;
};
}
