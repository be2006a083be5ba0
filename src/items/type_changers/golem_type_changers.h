#pragma once

#include "engine/animation/animator.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/views/grid_item_type_changer_view.h"

namespace velmora
{
// A golem opens or closes. Nobody waits for it.
class AnimatorGridItemTypeChangerView : public GridItemTypeChangerView
{
public:
    static void Describe(Fields<AnimatorGridItemTypeChangerView>& fields);
    Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) override;

private:
    Ref<Animator> _animator;
};

// The same with one picture for each.
class SpriteGridItemTypeChangerView : public GridItemTypeChangerView
{
public:
    static void Describe(Fields<SpriteGridItemTypeChangerView>& fields);
    Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) override;

private:
    Ref<SpriteRenderer> _spriteRenderer;
    Sprite _opened;
    Sprite _closed;
};
}
