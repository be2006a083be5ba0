#include "ui/parts/balanced_rows.h"

namespace velmora
{
namespace
{
const RegisterComponent<BalancedRows> BalancedRowsRegistered;
}

void BalancedRows::Describe(Fields<BalancedRows>& fields)
{
    fields.Of<LayoutGroup>()("mostInARow", &BalancedRows::_mostInARow);
}

std::size_t BalancedRows::RowLength(const Children& children) const
{
    std::size_t rows = std::max<std::size_t>((children.size() + MostInARow() - 1) / MostInARow(), 1);
    return (children.size() + rows - 1) / rows;
}
}
