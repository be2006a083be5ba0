#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// Whether new rows come from the ceiling, and after how many shots without a match.
class GenerateRowsPanel : public EditorPanel
{
public:
    explicit GenerateRowsPanel(BubbleEditorModel& model)
        : EditorPanel("GenerateRowsPanel", "Generated rows", false)
        , _model(model)
    {
    }
    void Change(bool isEnabled, const std::string& missedMatches);
    void Draw() override;

private:
    BubbleEditorModel& _model;
    int _missedMatches = 3; // also while no rows come
};
}
