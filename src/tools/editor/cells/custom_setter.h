#pragma once

#include "tools/editor/model/bubble_editor_layer_model.h"

namespace velmora
{
// Puts what is selected into a cell, in the place of what has its layer there. Things of two halves bring the lower one
// along: a closed box the open one, thick ice the thin one.
class CustomSetter
{
public:
    CustomSetter(BubbleEditorModel& model, BubbleEditorLayerModel& layers, SignalBus& signalBus)
        : _model(model)
        , _layers(layers)
        , _signalBus(signalBus)
    {
    }
    void Set(const std::string& coordinate);

    static std::optional<GridItemType> FindLowerHalf(GridItemType upper);

private:
    void Place(const std::string& coordinate, GridItemType type);

    BubbleEditorModel& _model;
    BubbleEditorLayerModel& _layers;
    SignalBus& _signalBus;
};
}
