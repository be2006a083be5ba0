#pragma once

#include "engine/scene/component_type.h"
#include "grid/views/i_bubble_view.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"

namespace velmora
{
// On a bubble: charges the player's booster when it pops.
class BubbleChargeableBoosterChargeController : public Component, public IChargeableBoosterChargeController
{
public:
    static void Describe(Fields<BubbleChargeableBoosterChargeController>& fields);
    // There is no model in a level without the booster.
    void Construct(IChargeableBoosterModel* model) { _model = model; }

    int Charge() const override { return _charge; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnPopped(IBubbleView&, bool) { ReadyToCharge(*this, _charge); }

    int _charge = 0;
    Ref<IBubbleView> _bubble;
    IChargeableBoosterModel* _model = nullptr;
    Disposable _registrationHandle;
};
}
