#pragma once

#include "tools/editor/model/bubble_editor_input_model.h"
#include "tools/editor/model/bubble_editor_layer_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// Shows and hides the layers of the grid, and switches from painting to moving rows and columns.
class ActiveLayersPanel : public EditorPanel
{
public:
    ActiveLayersPanel(BubbleEditorLayerModel& layers, BubbleEditorInputModel& input, SignalBus& signalBus)
        : EditorPanel("ActiveLayersPanel", "Layers, rows and columns")
        , _layers(layers)
        , _input(input)
        , _signalBus(signalBus)
    {
    }
    void Draw() override;

private:
    void DrawLayers();
    void DrawEditMode();

    BubbleEditorLayerModel& _layers;
    BubbleEditorInputModel& _input;
    SignalBus& _signalBus;
};
}
