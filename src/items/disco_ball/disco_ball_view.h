#pragma once

#include "animation/effect.h"
#include "engine/scene/template.h"
#include "engine/visuals/sorting_group.h"

namespace velmora
{
// The disco ball: it lights up, and bursts when its beams have hit. Whoever pops it sends them.
class DiscoBallView : public Component
{
public:
    static void Describe(Fields<DiscoBallView>& fields);

    Template<> BeamEffectTemplate;
    Template<> HitEffectTemplate;
    float DelayBetweenBeamsSeconds = 0;
    float HitEffectAwaitDurationSeconds = 0;

    Task<> ActivateAsync(CancellationToken token);
    Task<> PopAsync(CancellationToken token) { return _popEffect->PlayAsync(std::move(token)); }

private:
    Ref<Effect> _activateEffect;
    Ref<Effect> _popEffect;
    SortingLayer _popSortingLayer;
};
}
