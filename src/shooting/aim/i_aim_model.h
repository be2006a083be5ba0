#pragma once

#include "engine/base/math.h"
#include "shooting/aiming_mode.h"

#include <optional>
#include <vector>

namespace velmora
{
// Where the player aims.
class IAimModel
{
public:
    virtual ~IAimModel() = default;

    virtual bool IsAiming() const = 0;
    virtual void SetIsAiming(bool isAiming) = 0;
    virtual Vec2 TouchPosition() const = 0;
    // The cell that the aim shows, and the one that a shot goes to: nothing when a shot would find none.
    virtual std::optional<Vec2> VisualEdgePosition() const = 0;
    virtual std::optional<Vec2> AimTargetPosition() const = 0;
    virtual void SetAimTargetPosition(std::optional<Vec2> position) = 0;
    // The way of the shot, from the shooter to what it hits, with a point at each wall.
    virtual std::vector<Vec2>& Points() = 0;
    // A shot may go there.
    virtual bool IsProperTarget() const = 0;
    virtual void SetIsProperTarget(bool isProper) = 0;

    virtual void ClearAimingPositions() = 0;
    // Both answer whether a shot may go there.
    virtual bool CalculateAimingPositionBasedOnTouch(Vec2 touchPosition, Vec2 shooterFrontBubblePosition,
                                                     AimingMode aimingMode) = 0;
    virtual bool RecalculateAimingPositionsBeforeFire(Vec2 shooterFrontBubblePosition, AimingMode aimingMode) = 0;
};
}
