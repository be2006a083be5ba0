#pragma once

#include "level/session/i_bubble_level_controller.h"
#include "shooting/aim/aim_input.h"
#include "shooting/aim/highlight/aim_highlighters.h"
#include "shooting/aim/highlight/grid_item_highlighter.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "ui/canvas/camera_model.h"

namespace velmora
{
// Shoots where the player taps, in place of the aim that is dragged: a touched bubble shows its group, and letting go
// sends the shot to a free cell beside that.
class TapToShootController : public IBubbleShootTrigger, public ILevelInitializable, public ITickable
{
public:
    TapToShootController(const AimInput& input, IAimModel& aim, SameColorMatchHighlighter& groups,
                         IGridItemHighlighter& marks, const BubbleViewsRepository& views,
                         const IBubbleDynamicUtils& positions, IBubbleShooterController& shooter,
                         const BubbleShooterInteractionModel& interaction, const CameraModel& camera)
        : _input(input)
        , _aim(aim)
        , _groups(groups)
        , _marks(marks)
        , _views(views)
        , _positions(positions)
        , _shooter(shooter)
        , _interaction(interaction)
        , _camera(camera)
    {
    }

    Event<> UnreachableClusterTouchUp; // no shot gets there

    void InitializeLevel() override { _registration = _shooter.RegisterShootInput(*this); }
    void Tick() override;

private:
    IBubbleView* FindBubble(Vec2 screen) const;
    void OnBubbleTouchDown(IBubbleView& view);
    void OnBubbleTouchUp();
    std::optional<Vec2Int> FindReachableSnapPosition() const;
    std::vector<Vec2Int> FindFreeCellsBeside() const;
    bool IsShootPathFree(Vec2Int cell) const;
    bool AimAt(Vec2Int cell, AimingMode mode) const;

    const AimInput& _input;
    IAimModel& _aim;
    SameColorMatchHighlighter& _groups;
    IGridItemHighlighter& _marks;
    const BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    IBubbleShooterController& _shooter;
    const BubbleShooterInteractionModel& _interaction;
    const CameraModel& _camera;
    DisposableAction _registration;
    bool _isTouching = false;
    bool _beganOverUI = false; // the finger means a button, wherever it slides
    bool _isBubbleTouched = false;
    CellsToHighlight _cluster; // the touched bubble's group
};
}
