#pragma once

#include "game.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// A part of the editor's window that folds, with the widgets for one side of the level. It is drawn anew in every frame
// from what the level is by then.
class EditorPanel
{
public:
    // Whether it is folded is remembered by its name.
    EditorPanel(std::string name, std::string title, bool startsOpen = true)
        : Name(std::move(name))
        , Title(std::move(title))
        , StartsOpen(startsOpen)
    {
    }
    virtual ~EditorPanel() = default;
    virtual void Draw() = 0;
    // Instead of it, while the panel is folded.
    virtual void StayFolded() {}
    // What floats over the editor, also while the panel is folded.
    virtual void DrawWindows() {}

    const std::string Name;
    const std::string Title;
    const bool StartsOpen;
};

// Widgets that the panels share. Widths are in letters.
namespace PanelWidgets
{
// A whole number as its text is, also while it is being written. True with every change.
bool NumberField(const char* label, std::string& text, float width = 5);
// Enter ends it, Ctrl+Enter begins a new line.
void TextField(const char* label, std::string& text, int lines);
bool Choice(const char* label, int& chosen, const std::vector<std::string>& options, float width = 9);
void Hint(const char* text); // over the widget before
// What is too wide loses its beginning, and says so: "…the end of a name".
std::string Shorten(std::string text, float width);

// Floats over everything until it is answered. Escape is no.
std::optional<bool> Question(const char* title, const std::string& text, const char* yes, const char* no);
// An ImGuiKey that is meant for the window that is being drawn: not the one that has opened it, nor one for a popup
// above.
bool IsPressed(int key, bool isHeldEnough = false);
}
}
