#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// How much the colours of the grid change from try to try, and help who keeps failing.
class MergeClustersPanel : public EditorPanel
{
public:
    explicit MergeClustersPanel(BubbleEditorModel& model)
        : EditorPanel("MergeClustersPanel", "Colours and clusters", false)
        , _model(model)
    {
    }
    void Draw() override;

private:
    static void DrawNumber(const char* label, const char* hint, float& value);
    BubbleEditorModel& _model;
};
}
