#pragma once

#include "engine/widgets/pointer_handlers.h"
#include "tools/editor/model/bubble_editor_input_model.h"
#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// Inserts and deletes rows, always two, so that odd rows stay odd, or one column. What is pushed off the right edge is
// gone; at the bottom the grid has no end.
class RowManipulationController
{
public:
    RowManipulationController(BubbleEditorModel& model, const BubbleEditorInputModel& input, SignalBus& signalBus)
        : _model(model)
        , _input(input)
        , _signalBus(signalBus)
    {
    }

    // A click on this cell: left inserts there, right deletes.
    void Execute(Vec2Int cell, PointerButton button);
    // Whether such a click would act on `other`.
    bool IsMarked(Vec2Int cell, Vec2Int other) const;

private:
    struct Step
    {
        int start = 0;
        int length = 0;
        Vec2Int move; // of what comes after
    };
    Step StepAt(Vec2Int cell) const;
    int PlaceOf(Vec2Int cell) const;
    // Where such a click takes what is in the cell `id`, if it stays in the grid.
    std::optional<std::string> FindNewPlace(const std::string& id, Vec2Int cell, bool isInserting) const;

    BubbleEditorModel& _model;
    const BubbleEditorInputModel& _input;
    SignalBus& _signalBus;
};
}
