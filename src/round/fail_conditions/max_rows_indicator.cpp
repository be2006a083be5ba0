/*
 * Draws the row limit on the field and makes room for the rows around it.
 */
#include "round/fail_conditions/max_rows_indicator.h"

namespace velmora
{
namespace
{
const RegisterComponent<MaxRowsIndicatorView> MaxRowsIndicatorViewRegistered;
}

void MaxRowsIndicatorView::Describe(Fields<MaxRowsIndicatorView>& fields)
{
    fields("line", &MaxRowsIndicatorView::_line);
    fields.Of<BasePanel>();
}

Task<> MaxRowsIndicatorPresenter::InitializeAsync(CancellationToken token)
{
    // One row beyond the limit stays visible, so the line has a row on either side.
    _settings.SetVisibleAmountOfRows(_rowsCount + 1);
    return InstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
}

void MaxRowsIndicatorPresenter::OnOpened()
{
    auto rowY = [this](int row) { return _positions.LocalPositionFromGridCoordinates({0, row}).y; };
    SceneObject& line = View()->Line();
    line.SetParent(&_level.BubbleRoot(), false);
    // Rows count from 0: with a limit of 10 the line lies halfway between rows 9 and 10.
    line.SetLocalPosition({0, (rowY(_rowsCount - 1) + rowY(_rowsCount)) / 2});
    BasePanelPresenter::OnOpened();
}
}
