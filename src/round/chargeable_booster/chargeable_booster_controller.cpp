/*
 * Moves charge between the player's bubbles, the jar and the shooter. Giving up a bubble adds
 * charge to the model; when the model reports that it is full, Activate spends the charge and puts
 * the booster into the shooter. The second can begin inside the first, during _model.Charge, and
 * the IsConsumingCharge flag then tells ConsumeShooterBubbleAsync to leave the judging of the
 * level to Activate.
 */
#include "round/chargeable_booster/chargeable_booster_controller.h"

#include "engine/events/message_dispatcher.h"
#include "level/session/chargeable_booster_events.h"

namespace velmora
{
void ChargeableBoosterSettings::Describe(Fields<ChargeableBoosterSettings>& fields)
{
    fields("chargeForConsumeShootBubble", &ChargeableBoosterSettings::chargeForConsumeShootBubble);
    fields("generatingBubbleType", &ChargeableBoosterSettings::generatingBubbleType);
}

void ChargeableBoosterController::Initialize()
{
    // Set by hand once, because the model reports only changes and the view would not learn the
    // starting value.
    OnChargeValueChanged(_model.ChargeValue());
    _view.ConsumeBubbleButtonClicked.Add(this, &ChargeableBoosterController::ConsumeShooterBubble);
    _model.ChargeValueChanged.Add(this, &ChargeableBoosterController::OnChargeValueChanged);
    _model.Charged.Add(this, &ChargeableBoosterController::OnCharged);
}

void ChargeableBoosterController::OnChargeValueChanged(int charge)
{
    int max = _model.MaxCharge();
    // A charge of 30 out of 120 shows as 0.25; a maximum of 0 shows an empty jar instead of
    // dividing by it.
    _view.SetCharge(max > 0 ? static_cast<float>(charge) / static_cast<float>(max) : 0);
}

void ChargeableBoosterController::PlaySuperChargeAppearEffect()
{
    if (auto effect = _view.SuperChargeAppearEffect())
        effect->Play();
}

// ---- A bubble given up

bool ChargeableBoosterController::CanConsumeShooterBubble() const
{
    return !_interaction.IsInteractionLocked() && !_chargingLockedHandle && !_model.IsCharging &&
           !_model.IsConsumingCharge && !_shooterModel.IsBubblesSwitching() && _level.ShotsLeft() > 0;
}

void ChargeableBoosterController::ConsumeShooterBubble()
{
    if (CanConsumeShooterBubble())
        Forget(ConsumeShooterBubbleAsync());
}

Task<> ChargeableBoosterController::ConsumeShooterBubbleAsync()
{
    _levelController.LockInteraction();
    _model.IsCharging = true;
    try
    {
        co_await ConsumeAsync();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        // The failure ends here, so the steps below still clear IsCharging and count the bubble as
        // fired.
        LogFailure("Giving up a bubble for the booster", std::current_exception());
    }
    _model.IsCharging = false;
    _counter.FiredBubblesCount++;
    Tell("A bubble was given up",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::ShooterBubbleConsumed); });
    if (_model.IsConsumingCharge)
        _levelController.UnlockInteraction(); // the level is judged when the booster is there
    else
        Forget(_levelController.InvalidateStateAsync());
}

Task<> ChargeableBoosterController::ConsumeAsync()
{
    // Started now and awaited last, so the reactions run while the bubble flies to the jar.
    auto reactions = _reactions.ExecuteActionsAsync({});
    Tell("A bubble is given up",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::ShooterBubbleConsuming); });
    Tell("A bubble is given up", BoosterFilling);
    auto* bubble = _shooter.Take();
    _logger.Debug("Consume bubble. Shots left {0}", _level.ShotsLeft());
    if (bubble)
        co_await _consuming.Play(*bubble, ChargeableBoosterPosition());
    _model.Charge(_settings.ChargeForConsumeShootBubble());
    // With a maximum of 100, 50 and 25 make 75 and the next bubble comes up. 80 and 25 fill it,
    // Activate has already set the charge to 0, and the booster takes the place instead.
    if (_model.ChargeValue() >= 1)
        co_await _shooter.NextFromQueueAsync();
    co_await reactions;
}

// ---- The booster

void ChargeableBoosterController::OnCharged()
{
    _logger.Debug("Chargeable Booster OnCharged");
    Tell("The booster is full", BoosterCharged);
    Forget(Activate(true));
}

Task<> ChargeableBoosterController::Activate(bool withFlyAnimation)
{
    auto interaction = _interaction.LockInteraction();
    Disposable reactions;
    if (_interaction.IsReactionsActive())
        reactions = _interaction.LockActiveReactions();
    _model.IsConsumingCharge = true;
    try
    {
        co_await AddBoosterAsync(withFlyAnimation);
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        // After a success OnShooterAdditionalBubbleTaken releases the lock; after a failure it
        // would stay and block further charging.
        _chargingLockedHandle.reset(); // nobody will fire it
        LogFailure("Bringing the booster into the shooter", std::current_exception());
    }
    _model.IsConsumingCharge = false;
    Tell("The booster is in the shooter",
         [] { MessageDispatcher::SendMessage(ChargeableBoosterEvents::BoosterAddedToShooter); });
    if (!_interaction.IsReactionsActive())
        Forget(_levelController.InvalidateStateAsync());
}

Task<> ChargeableBoosterController::AddBoosterAsync(bool withFlyAnimation)
{
    // Must precede the lock, since SetCharge changes nothing while one is held.
    _model.ConsumeCharge();
    _chargingLockedHandle = _model.LockCharging();
    // Runs on every way out, so the flying booster is hidden after a failure too.
    Disposable landed(
        [adding = Ref(_adding)]
        {
            if (adding)
                adding->Hide();
        });
    if (auto front = _shooter.FrontBubblePosition(); withFlyAnimation && front)
        co_await _adding.Play(ChargeableBoosterPosition(), *front);
    co_await _shooter.AddBubbleAsync({GridItemIdFactory::Generate(), _settings.GeneratingBubbleType()}, *this);
}
}
