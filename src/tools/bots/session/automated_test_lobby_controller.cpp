/*
 * Starts the scenario from the first lobby of a session. It collects the daily bonus, closes
 * windows until the lobby's queue has run, and then lets the scenario go on by itself. Both waits
 * are limited, and when the time is up the start goes on all the same.
 */
#include "tools/bots/session/automated_test_lobby_controller.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr double SecondsForDailyBonus = 2;
constexpr double SecondsBetweenWindows = 0.1;
constexpr int MostWindows = 10;
}

void AutomatedTestLobbyController::Initialize()
{
    // exchange returns the old value, so a later lobby finds true and starts nothing.
    if (!std::exchange(_lab.IsScenarioStarted, true))
        Forget(RunAutomatedScenarioAsync());
}

Task<> AutomatedTestLobbyController::RunAutomatedScenarioAsync()
{
    try
    {
        co_await CollectDailyBonusAsync();
        co_await WaitForLobbyInitializationAsync();
        Forget(_scenario.RunAsync()); // it outlives this lobby
    }
    catch (...)
    {
        _scenario.Fail(std::current_exception());
    }
}

Task<> AutomatedTestLobbyController::CollectDailyBonusAsync()
{
    if (!_dailyBonus || _dailyBonus->IsCollectedToday())
        co_return;
    _dailyBonus->Collect(_dailyBonus->Streak(), DailyBonusModel::NowDateOnly());
    for (double end = Time::Now + SecondsForDailyBonus; !_dailyBonus->IsCollectedToday() && Time::Now < end;)
        co_await NextFrame(_lifetimeToken);
}

Task<> AutomatedTestLobbyController::WaitForLobbyInitializationAsync()
{
    // Ten rounds of 0.1 seconds make about one second at most.
    for (int closed = 0; closed < MostWindows; closed++)
    {
        co_await Delay(SecondsBetweenWindows, _lifetimeToken);
        _frame.CloseCurrentWindow();
        if (_queue.HasInitializeQueueExecuted())
            break;
    }
}
}
