/*
 * Fits the level's scene objects to the screen and to the level's width, once, at initialization.
 * Finished comes last, so whoever listens finds everything in place. Without a level nothing is
 * moved and Finished is not called.
 */
#include "level/layout/bubble_level_presenter.h"

#include "level/file/bubble_level_vo.h"

namespace velmora
{
namespace
{
constexpr float RootBelowTopLine = 0.15f; // rows
}

void BubbleLevelPresenter::Initialize()
{
    if (!_level)
        return;
    PlaceUnderTopPanel();
    PlaceWalls();
    PlaceForWidth();
    Finished();
}

void BubbleLevelPresenter::PlaceUnderTopPanel()
{
    SceneObject& panel = _topPanel.Background();
    Rect area = panel.LocalRect();
    float top = panel.ToWorld({area.x, area.y}).y;
    // Half the height is taken off so that the upper edge meets the panel's line: with the line at
    // 4 and a height of 10 the centre goes to -1.
    if (auto bounds = _bubbleLevel.VisualBounds())
        bounds->SetPosition({bounds->Position().x, top - bounds->WorldScale().y / 2});
    SceneObject& root = _bubbleLevel.BubbleRoot();
    root.SetPosition({root.Position().x, top - RootBelowTopLine * _dynamicSettings.BubbleRowHeight()});
}

void BubbleLevelPresenter::PlaceWalls()
{
    // The walls mirror each other around x = 0: a left edge of -5 and bubbles of size 1 put them
    // at -6 and 6.
    float x = _positions.LeftEdge() - _dynamicSettings.BubbleSize();
    for (auto [wall, side] : {std::pair(&_bubbleLevel.LeftWall(), x), std::pair(&_bubbleLevel.RightWall(), -x)})
    {
        wall->SetPosition({side, IBubbleGameSettings::CameraSize});
        wall->SetLocalScale({wall->LocalScale().x, 4 * IBubbleGameSettings::CameraSize});
    }
}

void BubbleLevelPresenter::PlaceForWidth()
{
    if (_level->Width() == BubbleLevelVo::DefaultWidth)
        return;
    auto& sizes = _sizes.GetConfigForWidth(_level->Width());
    auto moveTo = [](SceneObject& object, float y) { object.SetPosition({object.Position().x, y}); };
    if (auto booster = _bubbleLevel.ChargeableBooster())
        moveTo(*booster, sizes.ChargeableBoosterY);
    moveTo(_shooter.View().Object(), sizes.ShooterViewY);
}
}
