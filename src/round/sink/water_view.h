#pragma once

#include "animation/tweens/transformation_effects.h"

namespace velmora
{
// The water at the foot of the play field. A bottle is thrown into it whenever it rises.
class WaterView : public Component
{
public:
    static void Describe(Fields<WaterView>& fields);

    // The surface's way, a step up and back down; the effects that it is part of follow.
    MoveByEffect& MoveBy() const { return *_moveByEffect; }
    MoveEffect& ClearMove() const { return *_clearMoveEffect; }
    Effect& Clear() const { return *_clearEffect; }
    Effect& FillUp() const { return *_fillUpEffect; }
    Effect& Stand() const { return *_standEffect; } // it doesn't rise this time

    // The bottle's way: into the hand, and from there.
    MoveEffect& ThrowMove() const { return *_throwMoveEffect; }
    MoveEffect& ThrowInitMove() const { return *_throwInitMoveEffect; }
    Effect& Throw() const { return *_throwEffect; }

    // Of the surface, in the view's space.
    float BottomHeight() const { return _bottomHeight; }
    float TopHeight() const { return _topHeight; }

private:
    Ref<MoveByEffect> _moveByEffect;
    Ref<Effect> _clearEffect;
    Ref<Effect> _fillUpEffect;
    Ref<Effect> _standEffect;
    Ref<MoveEffect> _clearMoveEffect;
    Ref<MoveEffect> _throwMoveEffect;
    Ref<MoveEffect> _throwInitMoveEffect;
    Ref<Effect> _throwEffect;
    float _bottomHeight = 0;
    float _topHeight = 0;
};
}
