#include "items/type_changers/turning_type_changers.h"

#include "engine/tweens/tweens.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
namespace
{
constexpr float TurnSeconds = 0.1f;

const RegisterComponent<GridItemTypeStateChangerView> GridItemTypeStateChangerViewRegistered;
const RegisterComponent<GridItemTypeAnimationStateChanger> GridItemTypeAnimationStateChangerRegistered;
}

void TurningTypeChangerView::GridItemTypeView::Describe(Fields<GridItemTypeView>& fields)
{
    fields("type", &GridItemTypeView::Type)("angle", &GridItemTypeView::Angle);
}

void TurningTypeChangerView::Describe(Fields<TurningTypeChangerView>& fields)
{
    fields("gridItemStates", &TurningTypeChangerView::_gridItemStates);
    fields("rotateTransform", &TurningTypeChangerView::_rotateTransform);
}

void TurningTypeChangerView::Awake()
{
    _rotateTransform->SetLocalAngle(AngleOf(BubbleView().Type()));
}

Task<> TurningTypeChangerView::ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token)
{
    float angle = AngleOf(newGridItemType);
    Spin();
    return Rotate(*_rotateTransform, angle, TurnSeconds, RotateMode::Full)
        .AsTask(std::move(token), OnCancel::StopAndGoOn);
}

float TurningTypeChangerView::AngleOf(GridItemType type) const
{
    auto state = std::ranges::find(_gridItemStates, type, &GridItemTypeView::Type);
    if (state == _gridItemStates.end())
        throw std::invalid_argument(fmt::format("\"{}\" has no angle for {}", Object().Path(), EnumName(type)));
    return state->Angle;
}

void GridItemTypeStateChangerView::Describe(Fields<GridItemTypeStateChangerView>& fields)
{
    fields.Of<TurningTypeChangerView>()("animator", &GridItemTypeStateChangerView::_animator);
    fields("spinState", &GridItemTypeStateChangerView::_spinState);
}

void GridItemTypeAnimationStateChanger::Describe(Fields<GridItemTypeAnimationStateChanger>& fields)
{
    fields.Of<TurningTypeChangerView>()("animation", &GridItemTypeAnimationStateChanger::_animation);
    fields("spin", &GridItemTypeAnimationStateChanger::_spin);
}

void GridItemTypeAnimationStateChanger::Spin()
{
    _animation->SetClip(_spin);
    _animation->Play();
}
}
