#pragma once

#include "game.h"

#include <cstdint>
#include <stdexcept>

namespace velmora
{
// What a click on the grid does: paint and erase, or insert and delete rows or columns.
enum class GridInputHandleMode : std::int32_t
{
    Normal = 0,
    RowEdit = 1,
    ColumnEdit = 2
};

class BubbleEditorInputModel
{
public:
    GridInputHandleMode CurrentMode = GridInputHandleMode::Normal;

    void SwitchColumnsRows()
    {
        if (CurrentMode == GridInputHandleMode::Normal)
            throw std::out_of_range("Neither rows nor columns are being edited");
        CurrentMode = CurrentMode == GridInputHandleMode::RowEdit ? GridInputHandleMode::ColumnEdit
                                                                  : GridInputHandleMode::RowEdit;
    }
};
}
