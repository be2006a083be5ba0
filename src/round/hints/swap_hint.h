#pragma once

#include "engine/scene/template.h"
#include "round/hints/timed_hint_controller.h"
#include "shooting/queue/grid_item_type_queue.h"

namespace velmora
{
// A light behind one of the shooter's bubbles.
class BubbleGlow : public Component
{
public:
    void Init(Vec2 scale);
    void Remove() { Object().Destroy(); }
};

// The way from the waiting bubble to the front, and a light behind both.
class SwapHintView : public HintView
{
public:
    static void Describe(Fields<SwapHintView>& fields);
    void Construct(IBubbleShooterView& shooter) { _shooter = &shooter; }

    Task<> PlayAppearEffectAsync(CancellationToken token) override;
    Task<> PlayDisappearEffectAsync(CancellationToken token) override;

private:
    IBubbleShooterView* _shooter = nullptr;
    Template<BubbleGlow> _glowEffect;
    std::vector<Ref<BubbleGlow>> _glowEffects; // shown now
};

class SwapHintModel : public TimedBasedHintModel
{
public:
    using TimedBasedHintModel::TimedBasedHintModel;
    bool ShowConditionReached() const override { return HasWaited(3.5); }
};

// Invites the player to swap the bubbles, if that gives another colour.
class SwapHintController : public TimedHintController
{
public:
    SwapHintController(HintsModel& hints, const QuietMoments& quiet, SwapHintView& view, SwapHintModel& model,
                       IBubbleShooterView& shooter, const GridItemTypeQueue& queue, CancellationToken lifetimeToken)
        : TimedHintController(hints, quiet, view, model, shooter, std::move(lifetimeToken))
        , _queue(queue)
    {
    }

protected:
    bool IsOfUse() const override;

private:
    const GridItemTypeQueue& _queue;
};
}
