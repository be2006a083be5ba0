/*
 * Adds charge, clamps it and tells the listeners, with SetCharge as the single place where the
 * value changes.
 */
#include "round/chargeable_booster/chargeable_booster_model.h"

#include <algorithm>
#include <cmath>

namespace velmora
{
// Halves go to the even neighbour. The level's table may say anything.
int ChargeableBoosterModel::MaxCharge() const
{
    float max = MaxChargeModifier * static_cast<float>(_levelsModel.ChargeableBoosterMaxCharge);
    // 62.5 becomes 62 and 63.5 becomes 64, while a negative product becomes 0.
    return std::max(0, static_cast<int>(std::nearbyint(max)));
}

int ChargeableBoosterModel::Charge(int value)
{
    SetCharge(_charge + std::clamp(value, 0, MaxCharge()));
    return _charge;
}

void ChargeableBoosterModel::SetCharge(int value)
{
    // Charge that arrives under a lock is lost, not kept for later.
    if (*_chargeLocksCount > 0)
        return;
    value = std::clamp(value, 0, MaxCharge());
    if (value == _charge)
        return;
    _charge = value;
    Tell("The booster is charged", ChargeValueChanged, value);
    // Comes last, since a listener may spend the charge at once and enter SetCharge again.
    if (value == MaxCharge())
        Charged();
}

Disposable ChargeableBoosterModel::RegisterChargeProvider(IChargeableBoosterChargeController& provider)
{
    provider.ReadyToCharge.Add(this, &ChargeableBoosterModel::OnReadyToCharge);
    // The handle points at this model and the provider, so dispose of it while both exist.
    return Disposable([this, &provider]
                      { provider.ReadyToCharge.Remove(this, &ChargeableBoosterModel::OnReadyToCharge); });
}

Disposable ChargeableBoosterModel::LockCharging()
{
    ++*_chargeLocksCount;
    return Disposable([count = _chargeLocksCount] { --*count; });
}

void ChargeableBoosterModel::ConsumeCharge()
{
    if (IsCharged())
        SetCharge(0);
}
}
