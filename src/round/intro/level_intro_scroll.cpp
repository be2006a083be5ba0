/*
 * Moves the bubble holder until the last rows are in view, and tells listeners of each row that
 * enters the bounds. Scroll switches other objects off and on around the trip, Travel works out
 * its end and length, and Update looks for new rows while it lasts. The count of rows seen carries
 * over between these checks, so no row is told twice.
 */
#include "round/intro/level_intro_scroll.h"

#include "engine/events/tell.h"
#include "engine/tweens/tweens.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<LevelIntroScroll> LevelIntroScrollRegistered;
}

void LevelIntroScroll::Describe(Fields<LevelIntroScroll>& fields)
{
    fields("scrollDurationPerRow", &LevelIntroScroll::_scrollDurationPerRow);
    fields("maxScrollDuration", &LevelIntroScroll::_maxScrollDuration);
    fields("scrollDelay", &LevelIntroScroll::_scrollDelay)("bubbleHolder", &LevelIntroScroll::_bubbleHolder);
    fields("disableOnScroll", &LevelIntroScroll::_disableOnScroll);
    fields("bubbleBounds", &LevelIntroScroll::_bubbleBounds);
}

void LevelIntroScroll::Construct(const BubbleViewsRepository& views, const IIntroScrollPositionProvider& position,
                                 const IDynamicBubbleGameSettings& settings, const IBubbleDynamicUtils& grid,
                                 const LevelTopEdgeIndicationModel& topEdge)
{
    _views = &views;
    _position = &position;
    _settings = &settings;
    _grid = &grid;
    _topEdge = &topEdge;
}

Task<> LevelIntroScroll::Scroll()
{
    SetIsAnimating(true);
    SetOthersActive(false);
    // Rows that are in sight at the start are told before the delay, as Update does nothing until
    // the trip begins.
    CheckScrolledRows();
    co_await Delay(_scrollDelay, Token());
    _scrollInProgress = true;
    co_await WasCancelled(Travel());
    _scrollInProgress = false;
    SetOthersActive(true);
    _done = true;
    SetIsAnimating(false);
}

Task<> LevelIntroScroll::Travel()
{
    // In rows: with a threshold of 1, a last row of 29 and 12 visible rows, 1 + (29 - 12) = 18.
    float deepest =
        _position->GetThreshold() + static_cast<float>(_views->GetMaxGridY() - _settings->VisibleAmountOfRows());
    // The top edge may ask for a larger shift, and the larger one wins. A grid whose last row is 5
    // gives 1 + (5 - 12) = -6, so there a shift of 0 decides.
    float end = std::max(deepest, _topEdge->CurrentIndicationYShift) * _settings->BubbleRowHeight();
    float rows = std::abs(_bubbleHolder->LocalPosition().y - end) / _settings->BubbleRowHeight();
    // At 0.07 seconds per row, 18 rows take 1.26 seconds. With a limit of 3.5 seconds, trips of
    // more than 50 rows go faster per row instead of lasting longer.
    float seconds = std::min(_scrollDurationPerRow * rows, _maxScrollDuration);
    return MoveY(*_bubbleHolder, end, seconds, Space::Local).AsTask(Token());
}

void LevelIntroScroll::Update()
{
    if (_scrollInProgress)
        CheckScrolledRows();
}

void LevelIntroScroll::CheckScrolledRows()
{
    // Several rows can come in sight within one frame, so this goes on until one is out of view.
    // That first miss ends the check, which keeps the rows in order.
    while (_rowsSeen <= _views->GetMaxGridY() && IsInView(_rowsSeen))
        Tell("A row comes in sight", RowScrolledIntoView, _rowsSeen++);
}

bool LevelIntroScroll::IsInView(int row) const
{
    // Column 0 stands for the whole row, so the bounds have to cover the place of that column.
    return Rect::Around(_bubbleBounds->Position(), _bubbleBounds->WorldScale())
        .Contains(_grid->WorldFromGridPosition({0, row}));
}

void LevelIntroScroll::SetOthersActive(bool active)
{
    for (auto& object : _disableOnScroll)
        object->SetActive(active);
}
}
