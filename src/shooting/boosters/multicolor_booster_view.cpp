#include "shooting/boosters/multicolor_booster_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<MulticolorBoosterView> MulticolorBoosterViewRegistered;
}

void MulticolorBoosterView::Describe(Fields<MulticolorBoosterView>& fields)
{
    using View = MulticolorBoosterView;
    fields.Of<BoosterView>()("energyBallObject", &View::_energyBallObject);
    fields("energyBallMoveCompositeEffect", &View::_energyBallMoveCompositeEffect);
    fields("energyBallMoveTransformEffect", &View::_energyBallMoveTransformEffect);
    fields("energyBallSequenceDeactivationEffect", &View::_energyBallSequenceDeactivationEffect);
    fields("explosionObject", &View::_explosionObject)("explosionAppearEffect", &View::_explosionAppearEffect);
}

Task<> MulticolorBoosterView::ShootAsync(Vec2 from, Vec2 to)
{
    for (auto& object : {_energyBallObject, _explosionObject})
        object->SetParent(nullptr);
    _energyBallMoveTransformEffect->SetFrom(from);
    _energyBallMoveTransformEffect->SetTo(to);
    _explosionObject->SetPosition(to);
    _energyBallObject->SetActive(true);
    Forget(_shooterAnimator->ShootAsync(Token()));
    return _energyBallMoveCompositeEffect->PlayAsync(_energyBallObject->Token());
}

Task<> MulticolorBoosterView::HideAsync()
{
    _isHiding = true;
    Disposable ending(
        [ball = _energyBallObject, explosion = _explosionObject]
        {
            DestroyIfThere(ball);
            DestroyIfThere(explosion);
        });
    Forget(_energyBallSequenceDeactivationEffect->PlayAsync(_energyBallObject->Token()));
    _explosionObject->SetActive(true);
    co_await _explosionAppearEffect->PlayAsync(_explosionObject->Token());
}

void MulticolorBoosterView::OnDestroy()
{
    if (_isHiding)
        return;
    DestroyIfThere(_energyBallObject);
    DestroyIfThere(_explosionObject);
}

void MulticolorBoosterView::DestroyIfThere(const Ref<SceneObject>& object)
{
    if (object)
        object->Destroy();
}
}
