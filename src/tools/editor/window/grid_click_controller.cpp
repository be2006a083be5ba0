/*
 * Offers clicks in Normal mode to the lesson first and fires a signal if it declines; in other
 * modes only presses reach the rows.
 */
#include "tools/editor/window/grid_click_controller.h"

#include "tools/editor/model/editor_signals.h"

namespace velmora
{
void GridClickController::OnItemSelected(const std::string& cell, PointerButton button, bool isPress)
{
    if (_input.CurrentMode == GridInputHandleMode::Normal)
    {
        if (!_tutorial.TryAddCell(cell))
            _signalBus.Fire(GridBubbleButtonClickedSignal{cell, button});
    }
    else if (isPress)
        _rows.Execute(BubbleGridUtils::GridCoordinate(cell), button);
}
}
