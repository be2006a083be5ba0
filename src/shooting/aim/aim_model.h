/*
 * Holds the state of one aim at a time. The getters show what the last calculation stored, while
 * the setters let callers override the target or its validity until the next one. The
 * collaborators are held by reference and must outlive the model.
 */
#pragma once

#include "grid/bubble_game_settings.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/aim/grid_snapper.h"
#include "shooting/aim/i_aim_model.h"

namespace velmora
{
class AimModel : public IAimModel
{
public:
    AimModel(IAimLinePointsCalculator& path, GridSnapper& snapper, const BubbleViewsRepository& views,
             const IBubbleDynamicUtils& positions, const IBubbleGameSettings& settings)
        : _path(path)
        , _snapper(snapper)
        , _views(views)
        , _positions(positions)
        , _settings(settings)
    {
    }

    bool IsAiming() const override { return _isAiming; }
    void SetIsAiming(bool isAiming) override;
    Vec2 TouchPosition() const override { return _touchPosition; }
    std::optional<Vec2> VisualEdgePosition() const override { return _visualEdgePosition; }
    std::optional<Vec2> AimTargetPosition() const override { return _aimTargetPosition; }
    // Touches neither the time nor the previous touch. The next calculation compares against this
    // value, so after an empty one a found target counts as new.
    void SetAimTargetPosition(std::optional<Vec2> position) override { _aimTargetPosition = position; }
    // A live reference: the next calculation hands the same vector to the path again, so copy the
    // points to keep an aim.
    std::vector<Vec2>& Points() override { return _points; }
    bool IsProperTarget() const override { return _isProperTarget; }
    void SetIsProperTarget(bool isProper) override { _isProperTarget = isProper; }

    void ClearAimingPositions() override;
    bool CalculateAimingPositionBasedOnTouch(Vec2 touchPosition, Vec2 shooterFrontBubblePosition,
                                             AimingMode aimingMode) override;
    bool RecalculateAimingPositionsBeforeFire(Vec2 shooterFrontBubblePosition, AimingMode aimingMode) override;

private:
    // Marks the lack of a touch, since _touchPosition is not optional. A real touch at exactly (0,
    // -1) looks the same.
    static constexpr Vec2 NoTouch{0, -1};

    IAimLinePointsCalculator& _path;
    GridSnapper& _snapper;
    const BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    const IBubbleGameSettings& _settings;

    bool _isAiming = false;
    // ClearAimingPositions leaves this as it is; a failed snap sets it to false on its own before
    // clearing.
    bool _isProperTarget = false;
    Vec2 _touchPosition = NoTouch;
    std::optional<Vec2> _visualEdgePosition = NoTouch;
    std::optional<Vec2> _aimTargetPosition;
    std::optional<Vec2> _previousTouchPosition; // aimed at the cell before
    double _lastAimingTime = 0;                 // when the cell changed
    std::vector<Vec2> _points;
};
}
