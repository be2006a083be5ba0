#pragma once

#include "engine/widgets/pointer_handlers.h"
#include "tools/editor/cells/custom_setter.h"

namespace velmora
{
// A click on a cell: the left button puts in what is selected, every other click takes out the highest that is seen.
class EditorGridItemClickedCommand
{
public:
    EditorGridItemClickedCommand(BubbleEditorModel& model, const BubbleEditorLayerModel& layers, CustomSetter& setter,
                                 SignalBus& signalBus)
        : _model(model)
        , _layers(layers)
        , _setter(setter)
        , _signalBus(signalBus)
    {
    }
    void Execute(const std::string& coordinate, PointerButton button);

private:
    void EraseHighest(const std::string& coordinate);

    BubbleEditorModel& _model;
    const BubbleEditorLayerModel& _layers;
    CustomSetter& _setter;
    SignalBus& _signalBus;
};
}
