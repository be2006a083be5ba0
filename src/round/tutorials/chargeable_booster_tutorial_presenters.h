#pragma once

#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/tutorials/level_result_triggered_tutorial_controller.h"
#include "round/tutorials/shooter_tutorial_presenters.h"
#include "shooting/queue/grid_item_type_queue.h"

namespace velmora
{
// A tap on the jar gives it the bubble in front. The level's next steps wait for that tap; who shoots instead doesn't
// play on in the dark.
class TapToChargeBoosterLevelLoadTutorialPresenter : public PlaceTutorialPresenter
{
public:
    TapToChargeBoosterLevelLoadTutorialPresenter(TutorialController& controller, LevelLessons& lessons,
                                                 const IChargeableBoosterController& booster,
                                                 IBubbleShooterController& shooter)
        : PlaceTutorialPresenter(controller, TutorialStep::TapToChargeBoosterLevelLoad, 0, "TapToChargeBoosterLesson",
                                 lessons)
        , _booster(booster)
        , _shooter(shooter)
    {
    }

protected:
    LevelLessons::Place PlaceOf(const TutorialStepEntry&) const override
    {
        return _lessons.At([this] { return _booster.ChargeableBoosterPosition(); });
    }
    Task<> WaitForDeedAsync(CancellationToken token) override;

private:
    const IChargeableBoosterController& _booster;
    IBubbleShooterController& _shooter;
};

// When the booster comes into the shooter for the first time, a popup tells what it does.
class ChargeableBoosterTutorialPresenter : public SubStepTutorialPresenter
{
public:
    ChargeableBoosterTutorialPresenter(TutorialController& controller, CancellationToken lifetimeToken)
        : SubStepTutorialPresenter(controller, TutorialStep::ChargeableBooster, {})
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

protected:
    void Execute(const TutorialStepEntry& entry, Disposable hold) override;

private:
    Task<> ExplainBoosterAsync();

    CancellationToken _lifetimeToken;
    bool _isArmed = false; // one popup, however many steps there are
};

// After a shot that popped nothing: the jar would have had more of that bubble.
class TapToChargeBoosterTutorialPresenter : public ILevelResultTutorialStepHandler
{
public:
    TapToChargeBoosterTutorialPresenter(const BubblesCounterModel& counter, LevelLessons& lessons,
                                        IChargeableBoosterController& booster, const GridItemTypeQueue& queue)
        : _counter(counter)
        , _lessons(lessons)
        , _booster(booster)
        , _queue(queue)
    {
    }
    bool TryHandle() override;

private:
    const BubblesCounterModel& _counter;
    LevelLessons& _lessons;
    IChargeableBoosterController& _booster;
    const GridItemTypeQueue& _queue;
    bool _wasShown = false;
};

// What pops fills the jar.
class MatchToChargeBoosterTutorialPresenter : public ILevelResultTutorialStepHandler, public IInitializable
{
public:
    MatchToChargeBoosterTutorialPresenter(LevelLessons& lessons, const IChargeableBoosterController& booster,
                                          IChargeableBoosterModel& model)
        : _lessons(lessons)
        , _booster(booster)
        , _model(model)
    {
    }
    void Initialize() override;
    bool TryHandle() override;

private:
    void OnChargeValueChanged() { _chargeableBoosterValueChanged = true; }

    LevelLessons& _lessons;
    const IChargeableBoosterController& _booster;
    IChargeableBoosterModel& _model;
    bool _wasShown = false;
    bool _chargeableBoosterValueChanged = false;
};

// The jar was full: now it is in the shooter.
class ShootTheChargeBoosterTutorialPresenter : public ILevelResultTutorialStepHandler, public IInitializable
{
public:
    ShootTheChargeBoosterTutorialPresenter(LevelLessons& lessons, IChargeableBoosterController& booster,
                                           CancellationToken lifetimeToken)
        : _lessons(lessons)
        , _booster(booster)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;
    bool TryHandle() override;

private:
    void OnBoosterCharged() { _isBoosterWasCharged = true; }
    void OnBoosterAddedToShooter() { _isBoosterWasAddedToShooter = true; }
    Task<> ShowAsync();

    LevelLessons& _lessons;
    IChargeableBoosterController& _booster;
    CancellationToken _lifetimeToken;
    bool _isBoosterWasAddedToShooter = false;
    bool _isBoosterWasCharged = false;
    bool _wasShown = false;
};
}
