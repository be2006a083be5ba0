/*
 * Links the booster's model with the shooter, with nothing to show in between. Callers ask
 * CanConsumeShooterBubble before they give up a bubble, and the shooter calls back through
 * IShooterAdditionalBubbleProvider about the booster it holds. The lock on charging ties both ends
 * together: Activate takes it, and the booster's leaving the shooter releases it.
 */
#pragma once

#include "round/chargeable_booster/chargeable_booster_controller.h"

namespace velmora::BubbleSimulator
{
// The booster without its jar: who gives up a bubble for it has it charged at once, and it is in the shooter when it is
// full.
class ChargeableBoosterController : public IChargeableBoosterController,
                                    public IShooterAdditionalBubbleProvider,
                                    public IInitializable
{
public:
    ChargeableBoosterController(IChargeableBoosterModel& model, const IChargeableBoosterSettings& settings,
                                IBubbleShooterController& shooter, const BubbleLevelModel& level,
                                BubblesCounterModel& counter, IBubbleLevelController& levelController,
                                SnappedBubblesController& reactions)
        : _model(model)
        , _settings(settings)
        , _shooter(shooter)
        , _level(level)
        , _counter(counter)
        , _levelController(levelController)
        , _reactions(reactions)
    {
    }

    // Before this has run, a full charge puts no booster into the shooter.
    void Initialize() override { _model.Charged.Add(this, &ChargeableBoosterController::OnCharged); }

    bool CanConsumeShooterBubble() const override
    {
        // All four must hold. With ShotsLeft() at 0 the answer is no even if the booster is nearly
        // full, since giving up a bubble costs a shot.
        return !_chargingLockedHandle && !_model.IsCharging && !_model.IsConsumingCharge && _level.ShotsLeft() > 0;
    }
    Task<> ConsumeShooterBubbleAsync() override;
    Task<> Activate(bool withFlyAnimation) override;
    Vec2 ChargeableBoosterPosition() const override { return {}; }
    void PlaySuperChargeAppearEffect() override {}

    // Resetting the handle disposes of the lock, so bubbles can be given up again as soon as the
    // booster has left.
    void OnShooterAdditionalBubbleTaken() override { _chargingLockedHandle.reset(); }
    void OnShooterAdditionalBubbleFiring() override { BoosterFired(); }

private:
    void OnCharged();

    IChargeableBoosterModel& _model;
    const IChargeableBoosterSettings& _settings;
    IBubbleShooterController& _shooter;
    const BubbleLevelModel& _level;
    BubblesCounterModel& _counter;
    IBubbleLevelController& _levelController;
    SnappedBubblesController& _reactions;
    std::optional<Disposable> _chargingLockedHandle; // while the booster waits in the shooter
};
}
