/*
 * Places the grid, walls and shooter in world space, measured from the top panel's edge.
 * Initialize does the full layout once, and Tick then shifts the grid by whatever the edge has
 * moved. The last known edge is kept in _top, which the row positions are worked out from, so it
 * must be set before they are asked for. Finished tells listeners to read those positions again.
 */
#include "round/layout/bubble_level_presenter.h"

#include "level/file/bubble_level_vo.h"

namespace velmora
{
namespace
{
constexpr float RootBelowTopLine = 0.15f; // rows
}

void BubbleLevelPresenter::Initialize()
{
    // Without a level nothing is placed and Finished isn't raised.
    if (!_level)
        return;
    PlaceUnderTopPanel();
    PlaceWalls();
    PlaceForWidth();
    Finished();
}

void BubbleLevelPresenter::Tick()
{
    // Without a level this compares _top with itself, so the tick ends here.
    float top = _level ? TopPanelEdge() : _top;
    if (top == _top)
        return;
    // The exchange stores the new edge and gives back the old one. From 4 to 3.5 the way is -0.5,
    // so the grid goes down by half a unit.
    Vec2 way{0, top - std::exchange(_top, top)};
    for (auto object : {Ref(_bubbleLevel.BubbleRoot()), _bubbleLevel.VisualBounds()})
        if (object)
            object->SetPosition(object->Position() + way);
    Finished();
}

float BubbleLevelPresenter::RootY() const
{
    return _top - RootBelowTopLine * _dynamicSettings.BubbleRowHeight();
}

float BubbleLevelPresenter::RowY(float rowsBelow) const
{
    // With 10 visible rows and rowsBelow of 2, the result lies 12 row heights under the root.
    float rows = static_cast<float>(_dynamicSettings.VisibleAmountOfRows()) + rowsBelow;
    return RootY() - rows * _dynamicSettings.BubbleRowHeight();
}

float BubbleLevelPresenter::TopPanelEdge() const
{
    SceneObject& panel = _topPanel.BackgroundRectTransform();
    Rect area = panel.LocalRect();
    return panel.ToWorld({area.x, area.y}).y;
}

void BubbleLevelPresenter::PlaceUnderTopPanel()
{
    _top = TopPanelEdge();
    if (auto bounds = _bubbleLevel.VisualBounds())
        bounds->SetPosition({bounds->Position().x, _top - bounds->WorldScale().y / 2});
    SceneObject& root = _bubbleLevel.BubbleRoot();
    root.SetPosition({root.Position().x, RootY()});
}

void BubbleLevelPresenter::PlaceWalls()
{
    // One bubble beyond the left edge, mirrored for the right wall. An edge at -5 and a bubble of
    // 1 give -6 and 6, which relies on a field centred on x = 0.
    float x = _positions.LeftEdge() - _dynamicSettings.BubbleSize();
    for (auto [wall, side] : {std::pair(&_bubbleLevel.LeftWall(), x), std::pair(&_bubbleLevel.RightWall(), -x)})
    {
        wall->SetPosition({side, IBubbleGameSettings::CameraSize});
        wall->SetLocalScale({wall->LocalScale().x, 4 * IBubbleGameSettings::CameraSize});
    }
}

void BubbleLevelPresenter::PlaceForWidth()
{
    // The default width keeps the positions the scene came with.
    if (_level->Width() == BubbleLevelVo::DefaultWidth)
        return;
    auto& sizes = _sizes.GetConfigForWidth(_level->Width());
    auto moveTo = [](SceneObject& object, float y) { object.SetPosition({object.Position().x, y}); };
    if (auto booster = _bubbleLevel.ChargeableBooster())
        moveTo(*booster, sizes.ChargeableBoosterY);
    moveTo(_shooter.View().Object(), sizes.ShooterViewY);
}
}
