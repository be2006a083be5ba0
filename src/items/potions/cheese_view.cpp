/*
 * Throws the cheese while the potion bursts. The two start together, but only the burst is
 * reported back to the caller.
 */
#include "items/potions/cheese_view.h"

namespace velmora
{
namespace
{
constexpr int InterfaceLayer = 5;

const RegisterComponent<CheeseView> CheeseViewRegistered;
}

void CheeseView::Describe(Fields<CheeseView>& fields)
{
    fields("powerProjectileCurves", &CheeseView::_powerProjectileCurves)("cheese", &CheeseView::_cheese);
    fields("popEffect", &CheeseView::_popEffect)("particlesFadeEffect", &CheeseView::_particlesFadeEffect);
    fields("renderers", &CheeseView::_renderers);
}

Task<> CheeseView::ThrowAsync(Vec2 target, CancellationToken token)
{
    // It leaves the play field.
    for (auto& renderer : _renderers)
    {
        // The object layer and the sorting layer are separate settings, so both change.
        renderer->Object().SetLayer(InterfaceLayer);
        renderer->SetMaskInteraction(Masking::None);
        renderer->SetLayer("Interface");
    }
    _cheese->Effect()->SetTweenPath(_powerProjectileCurves);
    // Neither the returned task nor the token covers this flight, so it may still be under way
    // when the caller goes on.
    Forget(_cheese->PlayPowerEffectAsync(_powerProjectileCurves->Path().points, _cheese->Target()->Position(), target));
    return _popEffect->PlayAsync(std::move(token));
}
}
