#pragma once

#include "engine/widgets/layout.h"
#include "game.h"

#include <algorithm>

namespace velmora
{
// Rows of about the same length: five things stand as three and two.
class BalancedRows : public LayoutGroup
{
public:
    static void Describe(Fields<BalancedRows>& fields);

protected:
    std::size_t MostInARow() const { return std::max<std::size_t>(_mostInARow, 1); }
    std::size_t RowLength(const Children& children) const override;

private:
    std::size_t _mostInARow = 4;
};
}
