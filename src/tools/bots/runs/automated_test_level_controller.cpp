#include "tools/bots/runs/automated_test_level_controller.h"

#include "engine/base/log.h"
#include "tools/bots/patience.h"

namespace velmora
{
namespace
{
constexpr double SecondsForIntro = 60;
constexpr double SecondsAfterError = 2; // so that somebody can see what is wrong
}

// Before the level is set up: it may not get there.
void AutomatedTestLevelController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::StopAutoLevel, this, &AutomatedTestLevelController::Stop);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &AutomatedTestLevelController::Start);
    _level.LevelSucceeding.Add(this, &AutomatedTestLevelController::OnLevelCompleting);
    _level.LevelFailing.Add(this, &AutomatedTestLevelController::OnLevelFailing);
    Forget(RunLoopAsync(_run.Token()));
}

// Who leaves the level in the middle of a test has ended it.
void AutomatedTestLevelController::Dispose()
{
    if (!_isRestarting && !_isOver)
        Stop();
    _end.Cancel(); // else the level would end after all, in the next one
}

void AutomatedTestLevelController::Start()
{
    // A bot buys no moves.
    _failReasons.Unsubscribe(LevelFailConditionType::OutOfShots);
    _log.LogStart();
    _isIntroduced = true;
}

void AutomatedTestLevelController::Stop()
{
    _isOver = true;
    _run.Cancel();
    _testMode.StopAutomatedTestLevel();
}

Task<> AutomatedTestLevelController::RunLoopAsync(CancellationToken token)
{
    try
    {
        co_await WaitPatiently([this] { return _isIntroduced; }, SecondsForIntro, "The level doesn't begin", token);
        while (!token.IsCancelled() && _test.ShouldRunAutoTest())
            co_await _bot.ShootAsync(token);
        co_return;
    }
    catch (...)
    {
        if (token.IsCancelled())
            co_return;
        LogError("The bot can't go on: {}", Describe(std::current_exception()));
    }
    co_await Delay(SecondsAfterError, token, TimeKind::Real);
    HandleLevelFinish(TestRunResult::Exception);
}

void AutomatedTestLevelController::OnLevelCompleting(IDeferredInvocation& succeeding)
{
    if (_run.IsCancelled())
        return;
    _test.TestRunWinCount++;
    if (HandleLevelFinish(TestRunResult::Complete))
        _end = succeeding.Lock();
}

void AutomatedTestLevelController::OnLevelFailing(IDeferredInvocation& failing)
{
    if (_run.IsCancelled() || !HandleLevelFinish(TestRunResult::Failed))
        return;
    _end = failing.Lock();
    _log.RecordLoss(); // the level doesn't get to it
}

bool AutomatedTestLevelController::HandleLevelFinish(TestRunResult result)
{
    _run.Cancel();
    _log.SendLogs(_test.TestRunIndex, result);
    _test.TestRunIndex++;
    if (!_test.ShouldRunAutoTest())
    {
        _test.EndedWith = result;
        _test.HasGivenUp = _test.IsHopeless();
        Stop();
        return false;
    }
    Forget(RestartLevelAsync());
    return true;
}

// The record still has the level's text, with the shots that were added.
Task<> AutomatedTestLevelController::RestartLevelAsync()
{
    co_await EndOfFrame(_lifetimeToken); // this was asked for deep inside a shot
    _isRestarting = true;
    // When a load fails, this level may be gone already.
    auto& test = _test;
    auto& testMode = _testMode;
    std::string failure;
    try
    {
        if (testMode.IsTestMode())
            testMode.ClearTheWay();
        co_await _reloader.ExecuteAsync();
        co_return;
    }
    catch (...)
    {
        failure = "The next run can't begin: " + Describe(std::current_exception());
    }
    LogError("{}", failure);
    Tell("A run is over", test.RunFinished, failure, TestRunResult::Exception);
    test.EndedWith = TestRunResult::Exception;
    testMode.StopAutomatedTestLevel();
}
}
