/*
 * Turns a bubble given up by the shooter into charge, and a full charge into a booster in the
 * shooter. The model's Charged signal leads to OnCharged, which starts Activate without waiting
 * for it.
 */
#include "tools/simulator/scene/chargeable_booster_controller.h"

#include "engine/events/message_dispatcher.h"
#include "level/session/chargeable_booster_events.h"

namespace velmora::BubbleSimulator
{
// It costs a shot, as a bubble that is fired.
Task<> ChargeableBoosterController::ConsumeShooterBubbleAsync()
{
    auto reactions = _reactions.ExecuteActionsAsync({});
    Tell("A bubble is given up",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::ShooterBubbleConsuming); });
    Tell("A bubble is given up", BoosterFilling);
    // The shooter may have no bubble to give. The charge and the count of fired bubbles go on all
    // the same.
    if (auto* bubble = _shooter.Take())
        bubble->Object().Destroy();
    _model.Charge(_settings.ChargeForConsumeShootBubble());
    if (_model.ChargeValue() >= 1)
        co_await _shooter.NextFromQueueAsync();
    co_await reactions;
    _counter.FiredBubblesCount++;
    Tell("A bubble was given up",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::ShooterBubbleConsumed); });
    if (!_model.IsConsumingCharge)
        Forget(_levelController.InvalidateStateAsync());
}

void ChargeableBoosterController::OnCharged()
{
    Tell("The booster is full", BoosterCharged);
    Forget(Activate(false));
}

Task<> ChargeableBoosterController::Activate(bool)
{
    _model.ConsumeCharge();
    _chargingLockedHandle = _model.LockCharging();
    // The shooter gets this object as the bubble's provider, and through it tells when the booster
    // is taken or fired.
    co_await _shooter.AddBubbleAsync({GridItemIdFactory::Generate(), _settings.GeneratingBubbleType()}, *this);
    Tell("The booster is in the shooter",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::BoosterAddedToShooter); });
}
}
