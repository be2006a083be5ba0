/*
 * Connects the grid's clicks with what handles them: the input mode decides between the tutorial
 * panel with the signal bus behind it, and the row controller.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "tools/editor/panels/tutorial_panel.h"
#include "tools/editor/window/bubbles_editor_grid.h"

namespace velmora
{
// What a click on the grid is for: the lesson's cells, painting, or moving rows and columns.
class GridClickController : public IInitializable
{
public:
    GridClickController(BubblesEditorGrid& grid, const BubbleEditorInputModel& input, TutorialPanel& tutorial,
                        RowManipulationController& rows, SignalBus& signalBus)
        : _grid(grid)
        , _input(input)
        , _tutorial(tutorial)
        , _rows(rows)
        , _signalBus(signalBus)
    {
    }
    // No click arrives before this has run.
    void Initialize() override { _grid.ItemSelected.Add(this, &GridClickController::OnItemSelected); }

private:
    void OnItemSelected(const std::string& cell, PointerButton button, bool isPress);

    BubblesEditorGrid& _grid;
    // Read anew at each click, so a change of mode counts from the next one on.
    const BubbleEditorInputModel& _input;
    TutorialPanel& _tutorial;
    RowManipulationController& _rows;
    SignalBus& _signalBus;
};
}
