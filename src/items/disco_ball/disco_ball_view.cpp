/*
 * Registers the disco ball's component with its fields and starts its activation. The beam and hit
 * templates and their delays are just kept here for the pop executor, which does the shooting.
 */
#include "items/disco_ball/disco_ball_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<DiscoBallView> DiscoBallViewRegistered;
}

void DiscoBallView::Describe(Fields<DiscoBallView>& fields)
{
    fields("beamEffectTemplate", &DiscoBallView::BeamEffectTemplate);
    fields("hitEffectTemplate", &DiscoBallView::HitEffectTemplate);
    fields("delayBetweenBeamsSeconds", &DiscoBallView::DelayBetweenBeamsSeconds);
    fields("hitEffectAwaitDurationSeconds", &DiscoBallView::HitEffectAwaitDurationSeconds);
    fields("activateEffect", &DiscoBallView::_activateEffect)("popEffect", &DiscoBallView::_popEffect);
    fields("popSortingLayer", &DiscoBallView::_popSortingLayer);
}

Task<> DiscoBallView::ActivateAsync(CancellationToken token)
{
    // Done before the effect starts. Nothing here puts the old layer back, as the executor
    // destroys the ball at the end of the pop.
    Object().Require<SortingGroup>().SetLayer(_popSortingLayer);
    return _activateEffect->PlayAsync(std::move(token));
}
}
