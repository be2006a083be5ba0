#include "shooting/aim/aim_line_view.h"

#include "grid/views/bubble_debug_util.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<AimLineView> AimLineViewRegistered;
// A shorter last piece isn't worth its corner.
constexpr float ShortestLastPiece = 0.85f;
}

void AimLineGridItemTypeConfig::Describe(Fields<AimLineGridItemTypeConfig>& fields)
{
    fields("gridItemType", &AimLineGridItemTypeConfig::GridItemType);
    fields("aimLineColor", &AimLineGridItemTypeConfig::AimLineColor);
    fields("effectLineColor", &AimLineGridItemTypeConfig::EffectLineColor);
}

void AimLineView::Describe(Fields<AimLineView>& fields)
{
    fields("mainLine", &AimLineView::_mainLine)("glowLine", &AimLineView::_glowLine);
    fields("head", &AimLineView::_head)("target", &AimLineView::_target);
    fields("gridItemTypeConfigs", &AimLineView::_gridItemTypeConfigs);
}

void AimLineView::Construct(BubbleLevel& level, const IDynamicBubbleGameSettings& sizes,
                            const IBubbleGameSettings& settings, AimLineDebugUtil& debug)
{
    _level = level;
    _settings = &settings;
    _debug = &debug;
    _target->Object().SetLocalScale(sizes.BubbleSize());
}

void AimLineView::Hide()
{
    SetPoints({});
    SetTarget({});
    Object().SetActive(false);
    _debug->HideAimTargetDebugCollider();
}

void AimLineView::SetPoints(const std::vector<Vec2>& points)
{
    auto visible = MaskPointsOutsideVisibleArea(points);
    if (BubbleDebugUtil::DebugEnabled && !visible.empty())
    {
        _debug->ShowAimTargetDebugCollider(visible.back());
        _mainLine->SetWidth(_settings->ShotColliderScale(), _settings->ShotColliderScale());
    }
    if (visible.size() > 3 && Distance(visible.back(), visible[visible.size() - 2]) <= ShortestLastPiece)
        visible.pop_back();
    _mainLine->SetPositions(visible);
    _glowLine->SetPositions(visible);
    if (visible.size() < 2)
        return;
    Vec2 heading = visible[1] - visible[0];
    _head->SetPosition(visible[0]);
    _head->SetAngle(std::atan2(heading.y, heading.x) / DegreesToRadians);
}

void AimLineView::SetTarget(std::optional<Vec2> target)
{
    _target->Object().SetActive(target.has_value());
    if (target)
        _target->Object().SetPosition(*target);
}

void AimLineView::SetColor(GridItemType type)
{
    auto config = std::ranges::find(_gridItemTypeConfigs, type, &AimLineGridItemTypeConfig::GridItemType);
    if (config == _gridItemTypeConfigs.end())
        config = _gridItemTypeConfigs.begin();
    _mainLine->SetTint(config->AimLineColor);
    _target->SetTint(config->AimLineColor);
    _glowLine->SetTint(config->EffectLineColor);
}

// The line ends where the grid does.
std::vector<Vec2> AimLineView::MaskPointsOutsideVisibleArea(std::vector<Vec2> points) const
{
    float top = _level->BubbleRoot().Position().y;
    while (points.size() > 1 && points[points.size() - 2].y > top)
        points.pop_back();
    if (points.size() > 1 && points.back().y > top)
    {
        Vec2 previous = points[points.size() - 2], way = points.back() - previous;
        points.back() = previous + way * ((top - previous.y) / way.y);
    }
    return points;
}
}
