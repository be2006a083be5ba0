#pragma once

#include "animation/players/animator_effects.h"
#include "foundation/animators/animation_events_delegate.h"
#include "grid/grid_item_type.h"

namespace velmora
{
// A splash of paint, in the colour that it is given first.
class IPainterEffect
{
public:
    virtual ~IPainterEffect() = default;
    virtual Task<> PlayAsync(CancellationToken token) = 0;
    virtual void SetColor(GridItemColor color) = 0;
};

// Paint covers an item. Over when the item's new colour can be seen; the effect plays on, and then it is gone.
class PaintEffect : public Component, public IPainterEffect
{
public:
    static constexpr const char* TriggerHeader = "BlenderPop"; // and the colour
    static constexpr const char* RecoloredStateEvent = "Recolored";

    static void Describe(Fields<PaintEffect>& fields);
    Task<> PlayAsync(CancellationToken token) override;
    void SetColor(GridItemColor color) override;

protected:
    void OnDestroy() override;

private:
    Task<> PlayToTheEndAsync(CancellationToken token);

    Ref<Effect> _recolorEffect;
    Ref<TriggerAnimatorEffect> _triggerAnimatorEffect;
    Ref<AnimationEventsDelegate> _animationEventsDelegate;
};

// The paint itself splashes in all directions.
class PaintSplashEffect : public Component, public IPainterEffect
{
public:
    static constexpr const char* TriggerHeader = "BlenderSplash"; // and the colour

    static void Describe(Fields<PaintSplashEffect>& fields);
    Task<> PlayAsync(CancellationToken token) override { return _recolorEffect->PlayAsync(std::move(token)); }
    void SetColor(GridItemColor color) override;

private:
    Ref<Effect> _recolorEffect;
    Ref<TriggerAnimatorEffect> _triggerAnimatorEffect;
};
}
