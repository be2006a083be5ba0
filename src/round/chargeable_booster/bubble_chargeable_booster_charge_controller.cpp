/*
 * Ties a bubble's pop to the booster's charge for as long as the component is enabled. OnEnable
 * registers it with the model and listens for the pop, and OnDisable undoes both.
 */
#include "round/chargeable_booster/bubble_chargeable_booster_charge_controller.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubbleChargeableBoosterChargeController> BubbleChargeableBoosterChargeControllerRegistered;
}

void BubbleChargeableBoosterChargeController::Describe(Fields<BubbleChargeableBoosterChargeController>& fields)
{
    fields("charge", &BubbleChargeableBoosterChargeController::_charge);
}

void BubbleChargeableBoosterChargeController::OnEnable()
{
    _bubble = Object().Get<IBubbleView>();
    // Construct has to come before this, or the bubble gives no charge until it is enabled again.
    if (!_model || !_bubble)
        return;
    _registrationHandle = _model->RegisterChargeProvider(*this);
    _bubble->Popped.Add(this, &BubbleChargeableBoosterChargeController::OnPopped);
}

void BubbleChargeableBoosterChargeController::OnDisable()
{
    _registrationHandle.Dispose();
    if (_bubble)
        _bubble->Popped.Remove(this, &BubbleChargeableBoosterChargeController::OnPopped);
}
}
