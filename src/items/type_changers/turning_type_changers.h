#pragma once

#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"
#include "grid/views/grid_item_type_changer_view.h"

namespace velmora
{
// An item that spins and comes to rest at the angle of its new type, as rockets do.
class TurningTypeChangerView : public GridItemTypeChangerView
{
public:
    struct GridItemTypeView
    {
        GridItemType Type = GridItemType::Empty;
        float Angle = 0;
        static void Describe(Fields<GridItemTypeView>& fields);
    };
    static void Describe(Fields<TurningTypeChangerView>& fields);
    Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) override;

protected:
    void Awake() override;
    virtual void Spin() = 0;

private:
    float AngleOf(GridItemType type) const;

    std::vector<GridItemTypeView> _gridItemStates;
    Ref<SceneObject> _rotateTransform;
};

// With a state of an animator for the spin.
class GridItemTypeStateChangerView : public TurningTypeChangerView
{
public:
    static void Describe(Fields<GridItemTypeStateChangerView>& fields);

protected:
    void Spin() override { _animator->Play(_spinState); }

private:
    Ref<Animator> _animator;
    std::string _spinState;
};

// With a clip for it.
class GridItemTypeAnimationStateChanger : public TurningTypeChangerView
{
public:
    static void Describe(Fields<GridItemTypeAnimationStateChanger>& fields);

protected:
    void Spin() override;

private:
    Ref<ClipPlayer> _animation;
    Clip _spin;
};
}
