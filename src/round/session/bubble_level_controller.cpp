/*
 * Runs a level from its setup to its verdict. Initialize fills the models and the grid,
 * StartLevelAsync shows the level, and after that each ReactionsFinished message leads to
 * InvalidateStateAsync, which judges the level and lets it go on, fail or be won. Firing locks the
 * interaction, and an undecided verdict unlocks it. _isOver and _isFailing keep a second verdict
 * from running beside the first.
 */
#include "round/session/bubble_level_controller.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_events.h"

namespace velmora
{
namespace
{
// Sent for a win and a loss alike, ahead of the message for the particular outcome.
void TellFinished(bool isSuccess)
{
    Tell("The level ends", [&]
         { MessageDispatcher::SendMessageData(BubbleEvents::LevelFinished, LevelFinishedMessagePayload{isSuccess}); });
}
}

BubbleLevelController::BubbleLevelController(LevelsModel& record, const BubbleLevelVo* level,
                                             BubbleLevelInitialGridItems& initialGrid, ILevelCompleteAnalyzer& analyzer,
                                             BubbleLevelModel& model, ILevelGoalsAnalyzer& goals,
                                             IBubbleLevelIntroPresenter& intro, IBubbleShooterController& shooter,
                                             BubbleLevelInitialBubblesPlacer& placer,
                                             BubbleLevelInteractionModel& interaction,
                                             PoppedBubblesEffectsController& effects, FailedLevelsModel& failedLevels,
                                             LevelExtraShotsCalculator& extraShots, ISessionModel& session,
                                             ILevelExtraDelay& delays, CancellationToken lifetimeToken)
    : _record(record)
    , _level(level)
    , _initialGrid(initialGrid)
    , _analyzer(analyzer)
    , _model(model)
    , _goals(goals)
    , _intro(intro)
    , _shooter(shooter)
    , _placer(placer)
    , _interaction(interaction)
    , _effects(effects)
    , _failedLevels(failedLevels)
    , _extraShots(extraShots)
    , _session(session)
    , _delays(delays)
    , _lifetimeToken(std::move(lifetimeToken))
{
}

void BubbleLevelController::Initialize()
{
    // Without a level nothing is hooked up, and IsInitialized stays false.
    if (!_level)
    {
        LogWarning("BubbleLevelController_Initialize: No level to control");
        return;
    }
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &BubbleLevelController::OnReactionsFinished);
    _shooter.BubbleFiring.Add(this, &BubbleLevelController::LockInteraction);
    _model.ShotsLeftChanged.Add(this, &BubbleLevelController::OnShotsLeftChanged);
    _model.Init(_level->ShotsCount, _extraShots.Calculate(_record.LevelId), _initialGrid.Types);
    _goals.Init(_level->Goals.value_or(std::vector<LevelGoalVO>()));
    _placer.CreateAndPlaceBubbles(_initialGrid.Repository);
    _placer.CreateAndPlaceCeilingBubbles();
    _intro.Init();
    _record.ShotsLeft = _model.ShotsLeft();
    // Set before the event, so that listeners who ask IsInitialized get true.
    _isInitialized = true;
    LevelInitialized();
}

void BubbleLevelController::Dispose()
{
    // No listener and no message of this level may reach the next one.
    MessageDispatcher::ClearListeners();
    MessageDispatcher::ClearMessages();
}

void BubbleLevelController::OnShotsLeftChanged(int value, int)
{
    _record.ShotsLeft = value;
}

Task<> BubbleLevelController::StartLevelAsync()
{
    Tell("The level begins", LevelIntroStarted);
    co_await IntroduceAsync();
    _logger.Debug("Initiated level: {}  {} ", _record.LevelId, _record.LevelName);
}

Task<> BubbleLevelController::IntroduceAsync()
{
    // A lock of its own, apart from _interactionLock, so UnlockInteraction can't end it. It lasts
    // until this coroutine is done.
    auto lock = _interaction.LockInteraction();
    try
    {
        co_await _intro.Show();
    }
    catch (...)
    {
        LogFailure("Showing the level", std::current_exception());
        // A failed intro is only logged and the level goes on, unless the level itself is being
        // closed.
        _lifetimeToken.ThrowIfCancelled();
    }

    AwaitableDeferredInvocation introduced(nullptr, false);
    introduced.Announce([&](IDeferredInvocation& moment) { Tell("The level is shown", LevelIntroduced, moment); });
    // Listeners of LevelIntroduced may hold up the start through the moment they are given. The
    // result is dropped here; the next line stops the start if the lifetime has ended.
    co_await WasCancelled(WaitFor(introduced.WaitForInvocationAsync(), _lifetimeToken));
    _lifetimeToken.ThrowIfCancelled();

    // Counted after the wait, so that whatever the listeners changed is part of the starting
    // numbers. The initial and the current count begin equal.
    _record.GoalItemsLeft = _record.GoalsInitialCount = _goals.CalculateGoalItemsLeft();
    _record.BubblesToClearLeft = _model.InitialBubbleCount = _goals.CalculateBubblesToClearLeft();
    MessageDispatcher::SendMessage(BubbleEvents::IntroFinished);
}

void BubbleLevelController::RefreshRecord()
{
    _record.ShotsLeft = _model.ShotsLeft();
    _record.GoalItemsLeft = _goals.CalculateGoalItemsLeft();
    _record.BubblesToClearLeft = _goals.CalculateBubblesToClearLeft();
}

Task<> BubbleLevelController::InvalidateStateAsync()
{
    // One verdict is enough: while a failure waits for a rescue, or after the end, there is nothing to judge.
    if (_isOver || _isFailing)
        co_return;
    // Judging can suspend, and another call may have ended or failed the level by then, so the
    // flags are checked again.
    LevelResult result = co_await JudgeAsync();
    if (_isOver || _isFailing)
        co_return;

    switch (result.Result)
    {
    case CompletionResult::Undefined:
        // Gives back the lock taken when the bubble was fired, or by FailAsync if a rescue led
        // here. The other two outcomes keep it.
        UnlockInteraction();
        Forget(_shooter.TryClearInactiveTypesAndUpdateQueueAsync());
        Tell("Showing a big win", [this] { _effects.TryShowEffect(); });
        break;
    case CompletionResult::Failed:
        // After a rescue no result is sent from here: the new judgement started by FailAsync sends
        // its own.
        if (!co_await FailAsync(result))
            co_return;
        break;
    case CompletionResult::Won:
        Win();
        break;
    }
    MessageDispatcher::SendMessageData(BubbleEvents::LevelResult, result);
}

// A level that can't be judged is open: better than one that hangs.
Task<LevelResult> BubbleLevelController::JudgeAsync()
{
    try
    {
        // The record is brought up to date before the analyzer is asked.
        RefreshRecord();
        co_return co_await _analyzer.GetResultAsync();
    }
    catch (const OperationCancelled&)
    {
        // Cancellation must go through, or a level being closed would pass for one that is still
        // open.
        throw;
    }
    catch (...)
    {
        _logger.Error("The level can't be judged: {}", Describe(std::current_exception()));
    }
    co_return LevelResult{};
}

// False when somebody rescued the level: it is judged again.
Task<bool> BubbleLevelController::FailAsync(LevelResult result)
{
    _isFailing = true;
    // Resets the flag on every way out, including a cancelled delay.
    Disposable waiting([this] { _isFailing = false; });
    // Nobody shoots while the level is being lost. A rescue gives the lock back.
    LockInteraction();
    Tell("Showing a loss", [this] { _effects.ShowLoss(); });
    co_await Delay(_delays.AfterFailDelay(), _lifetimeToken);
    _interaction.ExpectLongLock();
    Tell("The level fails", LevelStartFailing);

    AwaitableDeferredInvocation failing(nullptr, false);
    failing.Announce([&](IDeferredInvocation& moment) { Tell("The level fails", LevelFailing, moment); });
    // Listeners of LevelFailing can hold the loss back while a rescue is offered, and cancel it.
    // Cancellation by the lifetime looks the same in the result, so the next line sorts that out
    // first.
    bool isRescued = co_await WasCancelled(WaitFor(failing.WaitForInvocationAsync(), _lifetimeToken));
    _lifetimeToken.ThrowIfCancelled();
    // Must come before the new judgement, which would return at once while _isFailing is set.
    waiting.Dispose();
    if (isRescued || failing.IsCancelled())
    {
        Tell("The level was rescued", LevelFailingCancelled);
        Forget(InvalidateStateAsync());
        co_return false;
    }

    // Set with no suspension since the flag was reset, so no other verdict gets in between.
    _isOver = true;
    _failedLevels.AddLevelGrade(result.Grade);
    TellFinished(false);
    Tell("The level is lost", [] { MessageDispatcher::SendMessage(BubbleEvents::LevelFailed); });
    Tell("The level is lost", LevelFailed);
    _session.TotalFailedLevelsCount++;
    // A loss that was rescued never gets here and leaves the run of wins intact.
    _session.ConsecutiveLevelSuccessCount = 0;
    co_return true;
}

void BubbleLevelController::Win()
{
    // Set first, so that a judgement asked for by any listener below returns at once.
    _isOver = true;
    _interaction.ExpectLongLock();
    // The record keeps the shots left at this moment; what is counted down now is only for show.
    _model.ShotsLeftChanged.Remove(this, &BubbleLevelController::OnShotsLeftChanged);
    TellFinished(true);
    // The LevelSuccess message is wrapped in an invocation that listeners of LevelSucceeding
    // receive, so they have a say before it goes out.
    DeferredInvocation succeeding(
        [] { Tell("The level is won", [] { MessageDispatcher::SendMessage(BubbleEvents::LevelSuccess); }); }, true);
    Tell("The level is won", LevelSucceeding, succeeding);
    // A cancelled success counts neither in the session nor as LevelWon, though LevelFinished has
    // already been sent.
    if (!succeeding.IsCancelled())
    {
        _session.TotalSucceededLevelsCount++;
        _session.ConsecutiveLevelSuccessCount++;
        Tell("The level is won", LevelWon);
    }
    succeeding.Dispose();
}
}
