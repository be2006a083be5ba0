#pragma once

#include "engine/animation/animator.h"
#include "grid/views/relocation.h"

namespace velmora
{
// A hat that is blown off when its cell moves to another place.
class HatView : public Component, public IFlyingPart
{
public:
    static void Describe(Fields<HatView>& fields) { fields("animator", &HatView::_animator); }
    void StartFly() override { _animator->SetTrigger("Fly"); }

private:
    Ref<Animator> _animator;
};
}
