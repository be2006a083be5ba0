/*
 * Declares the panel for the star costs, which it reads from the model and writes back there one
 * star at a time.
 */
#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// The points for each star, in levels that count points.
class ScoreStarCostsPanel : public EditorPanel
{
public:
    static constexpr std::size_t Stars = 3;

    explicit ScoreStarCostsPanel(BubbleEditorModel& model)
        : EditorPanel("ScoreStarCostsPanel", "Points for stars", false)
        , _model(model)
    {
    }
    // Stars count from 0, and an index past the end of the list throws.
    void Change(std::size_t star, const std::string& text);
    void Draw() override;

private:
    BubbleEditorModel& _model;
};
}
