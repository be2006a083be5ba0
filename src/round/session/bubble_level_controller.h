/*
 * Declares the controller that takes one level from setup to verdict. Initialize comes before
 * StartLevelAsync, and Dispose clears the message dispatcher for the next level. Between them,
 * finished reactions ask for a judgement, and three flags and one kept lock carry the state from
 * one judgement to the next.
 */
#pragma once

#include "account/session_model.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "foundation/logging/dravo_logger.h"
#include "grid/views/bubble_spawner.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/level_extra_shots_calculator.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/analysis/level_extra_delay.h"
#include "round/reactions/popped_bubbles_effects_controller.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
class BubbleLevelController : public IBubbleLevelController, public IInitializable, public IDisposable
{
public:
    // `level` is missing when the scene was entered without one.
    BubbleLevelController(LevelsModel& record, const BubbleLevelVo* level, BubbleLevelInitialGridItems& initialGrid,
                          ILevelCompleteAnalyzer& analyzer, BubbleLevelModel& model, ILevelGoalsAnalyzer& goals,
                          IBubbleLevelIntroPresenter& intro, IBubbleShooterController& shooter,
                          BubbleLevelInitialBubblesPlacer& placer, BubbleLevelInteractionModel& interaction,
                          PoppedBubblesEffectsController& effects, FailedLevelsModel& failedLevels,
                          LevelExtraShotsCalculator& extraShots, ISessionModel& session, ILevelExtraDelay& delays,
                          CancellationToken lifetimeToken);

    void Initialize() override;
    void Dispose() override;

    bool IsInitialized() const override { return _isInitialized; }
    // Ends once the intro has been shown and the listeners of LevelIntroduced are done;
    // IntroFinished has been sent by then.
    Task<> StartLevelAsync() override;
    // May be called at any time: it does nothing while a failure is pending or after the end.
    Task<> InvalidateStateAsync() override;
    // Only the latest handle is kept, and it is the one that UnlockInteraction disposes.
    void LockInteraction() override { _interactionLock = _interaction.LockInteraction(); }
    void UnlockInteraction() override { _interactionLock.Dispose(); }

private:
    // Nobody waits for the judgement, so the sender of the message isn't held up by the delay of a
    // loss.
    void OnReactionsFinished() { Forget(InvalidateStateAsync()); }
    void OnShotsLeftChanged(int value, int previous);
    void RefreshRecord();
    Task<> IntroduceAsync();
    Task<LevelResult> JudgeAsync();
    // True means lost for good, false means rescued.
    Task<bool> FailAsync(LevelResult result);
    // Unlike a loss this doesn't suspend: it runs through in one go.
    void Win();

    LevelsModel& _record;
    // May be null. Only Initialize reads it, and it checks first.
    const BubbleLevelVo* _level;
    BubbleLevelInitialGridItems& _initialGrid;
    ILevelCompleteAnalyzer& _analyzer;
    BubbleLevelModel& _model;
    ILevelGoalsAnalyzer& _goals;
    IBubbleLevelIntroPresenter& _intro;
    IBubbleShooterController& _shooter;
    BubbleLevelInitialBubblesPlacer& _placer;
    BubbleLevelInteractionModel& _interaction;
    PoppedBubblesEffectsController& _effects;
    FailedLevelsModel& _failedLevels;
    LevelExtraShotsCalculator& _extraShots;
    ISessionModel& _session;
    ILevelExtraDelay& _delays;
    // Ends the waits of the intro and of a loss when the level is closed.
    CancellationToken _lifetimeToken;

    bool _isInitialized = false;
    bool _isOver = false; // won or lost for good: nothing is judged any more
    // Set from the verdict until the loss is final or the level is rescued.
    bool _isFailing = false;
    Disposable _interactionLock;
    DravoLoggerOf<BubbleLevelController> _logger;
};
}
