/*
 * Declares the panel that edits the feature overrides of a level model.
 */
#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// What this level switches on or off for itself.
class FeaturesPanel : public EditorPanel
{
public:
    explicit FeaturesPanel(BubbleEditorModel& model)
        : EditorPanel("FeaturesPanel", "Features", false)
        , _model(model)
    {
    }
    // Without isOverride the entry goes, and isEnabled doesn't matter.
    void Change(FeatureType type, bool isOverride, bool isEnabled);
    void Draw() override;

private:
    // Not owned: the model has to outlive the panel.
    BubbleEditorModel& _model;
};
}
