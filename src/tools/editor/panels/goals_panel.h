/*
 * Declares the panel that reads the goals from a constant model and asks for changes through the
 * signal bus, without writing them itself.
 */
#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// What wins the level.
class GoalsPanel : public EditorPanel
{
public:
    GoalsPanel(const BubbleEditorModel& model, SignalBus& signalBus)
        : EditorPanel("GoalsPanel", "Goals")
        , _model(model)
        , _signalBus(signalBus)
    {
    }
    void Draw() override;

private:
    const BubbleEditorModel& _model;
    SignalBus& _signalBus;
};
}
