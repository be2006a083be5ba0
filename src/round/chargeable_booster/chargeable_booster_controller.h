/*
 * Fills a jar with given-up bubbles and, once it is full, sends a booster to the shooter. Other
 * code acts through IChargeableBoosterController and hears its events, while the shooter reports
 * back through IShooterAdditionalBubbleProvider. The controller keeps references to everything it
 * is given, so those objects must outlive it.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/fields.h"
#include "foundation/logging/dravo_logger.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/chargeable_booster/chargeable_booster_view.h"
#include "round/chargeable_booster/i_chargeable_booster_model.h"
#include "round/reactions/snapped_bubbles_controller.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/statistics/bubbles_counter_model.h"

namespace velmora
{
class IChargeableBoosterSettings
{
public:
    virtual ~IChargeableBoosterSettings() = default;
    virtual int ChargeForConsumeShootBubble() const = 0;
    virtual GridItemType GeneratingBubbleType() const = 0;
};

// The lower-case fields are what Describe exposes, and the defaults stand where no value is given.
// With a maximum of 100, a charge of 25 needs four bubbles from empty.
struct ChargeableBoosterSettings : IChargeableBoosterSettings
{
    int chargeForConsumeShootBubble = 25;
    GridItemType generatingBubbleType = GridItemType::ChargeableBooster;

    int ChargeForConsumeShootBubble() const override { return chargeForConsumeShootBubble; }
    GridItemType GeneratingBubbleType() const override { return generatingBubbleType; }
    static void Describe(Fields<ChargeableBoosterSettings>& fields);
};

class IChargeableBoosterController
{
public:
    virtual ~IChargeableBoosterController() = default;

    Event<> BoosterFired;
    // Raised when the model is full, before the booster sets off for the shooter.
    Event<> BoosterCharged;
    // Raised before the bubble leaves the shooter, so it also comes when there turns out to be
    // none.
    Event<> BoosterFilling;

    // Gives up the bubble in front, and a shot with it. Ask CanConsumeShooterBubble first.
    virtual Task<> ConsumeShooterBubbleAsync() = 0;
    // Refuses while interaction is locked, a charge is being added or spent, the bubbles are
    // switching, a booster waits in the shooter or no shots are left.
    virtual bool CanConsumeShooterBubble() const = 0;
    // Where a given-up bubble flies to and the booster's flight begins.
    virtual Vec2 ChargeableBoosterPosition() const = 0;
    virtual void PlaySuperChargeAppearEffect() = 0;
    // Puts the booster into the shooter, for a full charge if there is one.
    virtual Task<> Activate(bool withFlyAnimation) = 0;
};

class ChargeableBoosterController : public IChargeableBoosterController,
                                    public IShooterAdditionalBubbleProvider,
                                    public IInitializable
{
public:
    ChargeableBoosterController(ChargeableBoosterView& view, IChargeableBoosterModel& model,
                                const IChargeableBoosterSettings& settings, IBubbleShooterController& shooter,
                                BubbleLevelModel& level, const BubbleShooterModel& shooterModel,
                                BubbleLevelInteractionModel& interaction, ConsumeShooterBubbleAnimation& consuming,
                                AddChargeableBoosterToShooterAnimation& adding, BubblesCounterModel& counter,
                                IBubbleLevelController& levelController, SnappedBubblesController& reactions)
        : _view(view)
        , _model(model)
        , _settings(settings)
        , _shooter(shooter)
        , _level(level)
        , _shooterModel(shooterModel)
        , _interaction(interaction)
        , _consuming(consuming)
        , _adding(adding)
        , _counter(counter)
        , _levelController(levelController)
        , _reactions(reactions)
    {
    }

    void Initialize() override;

    Task<> ConsumeShooterBubbleAsync() override;
    bool CanConsumeShooterBubble() const override;
    Vec2 ChargeableBoosterPosition() const override { return _view.ButtonToConsumeBubble().Object().Position(); }
    void PlaySuperChargeAppearEffect() override;
    Task<> Activate(bool withFlyAnimation) override;

    // From here on pops can charge the jar again and bubbles may be given up, as far as the other
    // conditions allow.
    void OnShooterAdditionalBubbleTaken() override { _chargingLockedHandle.reset(); }
    void OnShooterAdditionalBubbleFiring() override { BoosterFired(); }

private:
    // The button's entry, which checks CanConsumeShooterBubble itself; a press at a wrong moment
    // is dropped.
    void ConsumeShooterBubble();
    void OnChargeValueChanged(int charge);
    void OnCharged();
    Task<> ConsumeAsync();
    Task<> AddBoosterAsync(bool withFlyAnimation);

    ChargeableBoosterView& _view;
    IChargeableBoosterModel& _model;
    const IChargeableBoosterSettings& _settings;
    IBubbleShooterController& _shooter;
    BubbleLevelModel& _level;
    const BubbleShooterModel& _shooterModel;
    BubbleLevelInteractionModel& _interaction;
    ConsumeShooterBubbleAnimation& _consuming;
    AddChargeableBoosterToShooterAnimation& _adding;
    BubblesCounterModel& _counter;
    IBubbleLevelController& _levelController;
    SnappedBubblesController& _reactions;
    DravoLoggerOf<ChargeableBoosterController> _logger;
    // Held from AddBoosterAsync on. It stops the model from charging, and CanConsumeShooterBubble
    // reads its presence as a refusal.
    std::optional<Disposable> _chargingLockedHandle; // while the booster waits in the shooter
};
}
