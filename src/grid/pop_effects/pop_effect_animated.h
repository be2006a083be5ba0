#pragma once

#include "grid/pop_effects/pop_effect.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// An item that shows its own end.
class PopEffectAnimated : public Component
{
public:
    virtual Task<> AnimatePopAsync() = 0;
};

// The pop effect of such an item.
class AnimationAwaiterPopEffect : public PopEffect
{
public:
    static void Describe(Fields<AnimationAwaiterPopEffect>& fields) { fields.Of<PopEffect>(); }
    void Construct(const BubbleViewsRepository& views) { _views = &views; }

protected:
    Task<> PlayAsyncImplementation(GridItemId id) override;

private:
    const BubbleViewsRepository* _views = nullptr;
};
}
