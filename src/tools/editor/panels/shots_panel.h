/*
 * Declares the panel for the level's number of shots, which it shows from the model and writes
 * back there from the typed text.
 */
#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// With how many shots the level begins.
class ShotsPanel : public EditorPanel
{
public:
    explicit ShotsPanel(BubbleEditorModel& model)
        : EditorPanel("ShotsPanel", "Shots")
        , _model(model)
    {
    }
    void ChangeShotsCount(const std::string& text);
    void Draw() override;

private:
    BubbleEditorModel& _model;
};
}
