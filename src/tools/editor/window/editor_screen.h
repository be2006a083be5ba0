#pragma once

#include "engine/console/immediate_gui.h"
#include "engine/container/lifecycle.h"
#include "tools/editor/window/bubble_editor_window.h"

#include <optional>

namespace velmora
{
// Lets the editor's window fill the game's, and hear the mouse and the keys there. Games that nobody sees do without.
class EditorScreen : public IInitializable, public IDisposable
{
public:
    static constexpr Vec2Int LeastSize{1280, 720}; // of the game's window

    explicit EditorScreen(BubbleEditorWindow& window)
        : _window(window)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void Draw();

    BubbleEditorWindow& _window;
    std::optional<ImmediateGui> _gui;
};
}
