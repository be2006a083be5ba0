#pragma once

#include "engine/base/disposable.h"
#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// Something that charges the booster when its moment comes.
class IChargeableBoosterChargeController
{
public:
    virtual ~IChargeableBoosterChargeController() = default;
    virtual int Charge() const = 0;
    Event<IChargeableBoosterChargeController&, int> ReadyToCharge;
};

// How full the player's own booster is.
class IChargeableBoosterModel
{
public:
    virtual ~IChargeableBoosterModel() = default;

    bool IsCharging = false;        // a bubble of the shooter is being given up for it
    bool IsConsumingCharge = false; // the booster is on its way into the shooter
    float MaxChargeModifier = 1;

    Event<int> ChargeValueChanged;
    Event<> Charged; // just now, to the brim

    virtual int MaxCharge() const = 0;
    virtual int ChargeValue() const = 0;
    bool IsCharged() const { return ChargeValue() == MaxCharge(); }
    // The answer is the charge then. What would flow over is lost.
    virtual int Charge(int value) = 0;
    // For as long as the handle is kept.
    [[nodiscard]] virtual Disposable RegisterChargeProvider(IChargeableBoosterChargeController& provider) = 0;
    // While anybody holds one, nothing changes the charge.
    [[nodiscard]] virtual Disposable LockCharging() = 0;
    // Empties it if it is full.
    virtual void ConsumeCharge() = 0;
};
}
