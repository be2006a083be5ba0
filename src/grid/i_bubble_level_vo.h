#pragma once

#include "game.h"

namespace velmora
{
// The shape of a level's grid.
class IBubbleLevelVo
{
public:
    virtual ~IBubbleLevelVo() = default;
    virtual int Width() const = 0;
    virtual bool AllRowsHasSameWidth() const = 0;
    // Odd rows are one cell shorter, unless all rows have the same width.
    virtual int GetRowWidth(int rowIndex) const = 0;
};
}
