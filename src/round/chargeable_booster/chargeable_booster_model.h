/*
 * Holds the booster's charge between 0 and MaxCharge. Pops reach it through OnReadyToCharge and
 * the controller through Charge and ConsumeCharge; all of these end in SetCharge, so one held lock
 * handle stops them all, and charging resumes when the last is released.
 */
#pragma once

#include "level/records/levels_model.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"

#include <memory>

namespace velmora
{
class ChargeableBoosterModel : public IChargeableBoosterModel
{
public:
    explicit ChargeableBoosterModel(const LevelsModel& levelsModel)
        : _levelsModel(levelsModel)
    {
    }

    int MaxCharge() const override;
    int ChargeValue() const override { return _charge; }
    int Charge(int value) override;
    Disposable RegisterChargeProvider(IChargeableBoosterChargeController& provider) override;
    Disposable LockCharging() override;
    void ConsumeCharge() override;

private:
    void SetCharge(int value);
    void OnReadyToCharge(IChargeableBoosterChargeController&, int value) { Charge(value); }

    const LevelsModel& _levelsModel;
    int _charge = 0;
    std::shared_ptr<int> _chargeLocksCount = std::make_shared<int>(0); // a handle may outlive the level
};
}
