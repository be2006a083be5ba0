/*
 * Decides when each lesson about the chargeable booster appears. Two presenters run as tutorial
 * steps; the other three are asked through TryHandle, which starts a remark without waiting for it
 * and returns true only then. Two of these rely on flags that their listeners set, so Initialize
 * must run before the events they listen for.
 */
#include "round/tutorials/chargeable_booster_tutorial_presenters.h"

#include "engine/tasks/waits.h"
#include "foundation/messaging/message_dispatcher_ex.h"
#include "level/session/chargeable_booster_events.h"
#include "tutorials/tutorial_message_types.h"

namespace velmora
{
Task<> TapToChargeBoosterLevelLoadTutorialPresenter::WaitForDeedAsync(CancellationToken token)
{
    // Either is enough: the bubble goes into the booster, or it is shot.
    co_await WhenAny(MessageDispatcherEx::WaitMessageFired(ChargeableBoosterEvents::ShooterBubbleConsuming, token),
                     WaitForEvent(_shooter.BubbleFiring, token));
}

// ---- A popup when the booster is there

void ChargeableBoosterTutorialPresenter::Execute(const TutorialStepEntry&, Disposable)
{
    // The Disposable is let go as this returns, so it isn't held while the booster is awaited.
    // Later calls start no second wait.
    if (!std::exchange(_isArmed, true))
        Forget(ExplainBoosterAsync());
}

Task<> ChargeableBoosterTutorialPresenter::ExplainBoosterAsync()
{
    co_await MessageDispatcherEx::WaitMessageFired(ChargeableBoosterEvents::BoosterAddedToShooter, _lifetimeToken);
    MessageDispatcher::SendMessageData(TutorialMessageTypes::LevelTutorialNextStepTriggered, 1);
}

// ---- After a shot

bool TapToChargeBoosterTutorialPresenter::TryHandle()
{
    if (_wasShown || _counter.LastMoveBubblesPopped() != 0 || !_counter.IsLastBubbleFromShooterFired())
        return false;
    // With the booster already queued there is no need to explain charging. The remark isn't
    // marked as shown, so a later shot may still bring it.
    if (_queue.Any([](auto& item) { return item && item->Type == GridItemType::ChargeableBooster; }))
        return false;
    _wasShown = true;
    // No time limit here, but the booster's filling closes the remark as well.
    Forget(_lessons.InstantiateAndWaitForCloseAsync(
        "TapToChargeBoosterRemark", _lessons.At([this] { return _booster.ChargeableBoosterPosition(); }), {},
        &_booster.BoosterFilling));
    return true;
}

void MatchToChargeBoosterTutorialPresenter::Initialize()
{
    _model.ChargeValueChanged.Add(this, &MatchToChargeBoosterTutorialPresenter::OnChargeValueChanged);
}

bool MatchToChargeBoosterTutorialPresenter::TryHandle()
{
    // The flag is never reset: one change of the charge, however long ago, is enough.
    if (_wasShown || !_chargeableBoosterValueChanged)
        return false;
    _wasShown = true;
    Forget(_lessons.InstantiateAndWaitForCloseAsync(
        "MatchToChargeBoosterRemark", _lessons.At([this] { return _booster.ChargeableBoosterPosition(); })));
    return true;
}

void ShootTheChargeBoosterTutorialPresenter::Initialize()
{
    _booster.BoosterCharged.Add(this, &ShootTheChargeBoosterTutorialPresenter::OnBoosterCharged);
    MessageDispatcher::AddListener(ChargeableBoosterEvents::BoosterAddedToShooter, this,
                                   &ShootTheChargeBoosterTutorialPresenter::OnBoosterAddedToShooter);
}

bool ShootTheChargeBoosterTutorialPresenter::TryHandle()
{
    if (_wasShown || !_isBoosterWasCharged)
        return false;
    _wasShown = true;
    Forget(ShowAsync());
    return true;
}

Task<> ShootTheChargeBoosterTutorialPresenter::ShowAsync()
{
    // Being charged and reaching the shooter are separate signals. If the booster has arrived
    // already, the remark follows at once.
    co_await WaitUntil([this] { return _isBoosterWasAddedToShooter; }, _lifetimeToken);
    co_await _lessons.InstantiateAndWaitForCloseAsync("ShootTheChargeBoosterRemark", _lessons.AtShooter());
}
}
