#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// The level's lesson: a text, and the cells that it points at.
class TutorialPanel : public EditorPanel
{
public:
    explicit TutorialPanel(BubbleEditorModel& model)
        : EditorPanel("TutorialPanel", "Lesson", false)
        , _model(model)
    {
    }

    // Without it the level has no lesson, and nothing of one.
    void SetEnabled(bool isEnabled);
    void SetPickingCells(bool isPicking) { _isPickingCells = isPicking; }
    // Whether a click on the grid was meant for the lesson.
    bool TryAddCell(const std::string& cellId);
    void RemoveCell(const std::string& cellId);
    bool PointsAt(const std::string& cellId) const;

    void Draw() override;
    // Who doesn't see it means to paint.
    void StayFolded() override { _isPickingCells = false; }

private:
    void DrawCells();

    BubbleEditorModel& _model;
    bool _isPickingCells = false;
};
}
