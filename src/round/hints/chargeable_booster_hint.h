/*
 * Points at the jar after a wait, when one more bubble would fill it or when many shots have been
 * fired. The model weighs these conditions, and the controller keeps their state up to date
 * through the hooks of TimedHintController. Showing the hint sets a flag that bars the next one,
 * Charged clears the flag, and hiding starts the count of shots again.
 */
#pragma once

#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/hints/timed_hint_controller.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "shooting/statistics/user_shots_controller.h"

namespace velmora
{
// A hand at the jar that a bubble can be given up for.
class ChargeableBoosterHintView : public HintView
{
public:
    static void Describe(Fields<ChargeableBoosterHintView>& fields) { fields.Of<HintView>(); }
};

class ChargeableBoosterHintModel : public TimedBasedHintModel
{
public:
    ChargeableBoosterHintModel(const BubbleShooterInteractionModel& interaction, const IAimModel& aim,
                               const IChargeableBoosterModel& booster, const IChargeableBoosterSettings& settings,
                               const UserShotsController& userShots)
        : TimedBasedHintModel(interaction, aim)
        , _booster(booster)
        , _settings(settings)
        , _userShots(userShots)
    {
    }

    bool ChargeableBoosterHintShown = false; // since the jar was full the last time

    // One more bubble fills the jar.
    bool ConsumeBubbleConditionReached() const
    {
        // With a full charge of 10 and 2 for a bubble, this holds from 8 on. If one bubble gives
        // as much as the jar takes, an empty jar is enough.
        return _booster.ChargeValue() >= _booster.MaxCharge() - _settings.ChargeForConsumeShootBubble();
    }
    bool UserShotsCountConditionReached() const { return _userShots.UserShots() >= ShotsWithoutHint; }
    bool ShowConditionReached() const override
    {
        // The flag bars both reasons. After a hint, another 90 shots don't bring the next one
        // until the jar has been full in between.
        return HasWaited(3) && (ConsumeBubbleConditionReached() || UserShotsCountConditionReached()) &&
               !ChargeableBoosterHintShown;
    }

private:
    static constexpr int ShotsWithoutHint = 90; // in all levels together

    const IChargeableBoosterModel& _booster;
    const IChargeableBoosterSettings& _settings;
    const UserShotsController& _userShots;
};

// Points at the jar when one more bubble fills it, or when the player has shot a lot without being told of it.
class ChargeableBoosterHintController : public TimedHintController
{
public:
    ChargeableBoosterHintController(HintsModel& hints, const QuietMoments& quiet, ChargeableBoosterHintView& view,
                                    ChargeableBoosterHintModel& model, IBubbleShooterView& shooter,
                                    const GridItemTypeQueue& queue, IChargeableBoosterModel& booster,
                                    UserShotsController& userShots, CancellationToken lifetimeToken)
        : TimedHintController(hints, quiet, view, model, shooter, std::move(lifetimeToken))
        , _model(model)
        , _queue(queue)
        , _booster(booster)
        , _userShots(userShots)
    {
    }

    void InitializeLevel() override;

protected:
    bool IsOfUse() const override;
    void OnShowing() override { _model.ChargeableBoosterHintShown = true; }
    // Happens whichever reason brought the hint, so one that came for the charge also sets the 90
    // shots back.
    void OnHidden() override { _userShots.ResetShots(); }

private:
    void OnCharged() { _model.ChargeableBoosterHintShown = false; }

    // The same model that the base class gets, kept under its own type to reach the flag.
    ChargeableBoosterHintModel& _model;
    const GridItemTypeQueue& _queue;
    IChargeableBoosterModel& _booster;
    UserShotsController& _userShots;
};
}
