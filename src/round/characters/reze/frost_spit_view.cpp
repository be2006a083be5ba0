/*
 * Moves a spat object from a world position to a target object by setting up the move inside an
 * effect and playing that effect.
 */
#include "round/characters/reze/frost_spit_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<FrostSpitView> FrostSpitViewRegistered;
}

void FrostSpitView::Describe(Fields<FrostSpitView>& fields)
{
    fields("throwEffect", &FrostSpitView::_throwEffect)("moveEffect", &FrostSpitView::_moveEffect);
}

Task<> FrostSpitView::ThrowAsync(Vec2 fromPosition, Ref<SceneObject> target, CancellationToken token)
{
    Object().SetPosition(fromPosition);
    _moveEffect->SetFrom(fromPosition);
    // Takes the object itself, not a point, as the end.
    _moveEffect->SetToTransform(target);
    return _throwEffect->PlayAsync(std::move(token));
}
}
