/*
 * Lets the hint at the jar come again once the jar was full, and holds it back while the booster
 * can't charge or is in the queue already.
 */
#include "round/hints/chargeable_booster_hint.h"

namespace velmora
{
namespace
{
const RegisterComponent<ChargeableBoosterHintView> ChargeableBoosterHintViewRegistered;
}

void ChargeableBoosterHintController::InitializeLevel()
{
    TimedHintController::InitializeLevel();
    _booster.Charged.Add(this, &ChargeableBoosterHintController::OnCharged);
}

bool ChargeableBoosterHintController::IsOfUse() const
{
    // Slots can be empty, so each is tested before its type is read.
    return _booster.MaxCharge() > 0 &&
           !_queue.Any([](auto& slot) { return slot && slot->Type == GridItemType::ChargeableBooster; });
}
}
