/*
 * Offers the automated test in the debug console. The number fields write straight into the shared
 * test model, and the buttons start or stop a level or hand scenarios to the runner.
 */
#include "tools/bots/automated_test_debug_options_model.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

namespace velmora
{
std::vector<ConsoleOption> AutomatedTestDebugOptionsModel::ConsoleOptions()
{
    // The controller pins "CurrentRun" and "StopAutoLevel" under this same label, so those names
    // must agree with its own.
    constexpr auto Label = AutomatedTestModelController::Label;
    // The options keep `this`, so the model must live as long as they do. An unset goal shows as
    // 0, but a 0 that is entered is stored as a goal and allows no run.
    return {
        Number(
            Label, "Repeats", [this] { return _test.Repeats.value_or(0); }, [this](int runs) { _test.Repeats = runs; }),
        Number(
            Label, "WinRepeats", [this] { return _test.WinRepeats.value_or(0); },
            [this](int runs) { _test.WinRepeats = runs; }),
        SignedNumber(
            Label, "Add or reduce shots", [this] { return _test.ExtraBubbles; },
            [this](int shots) { _test.ExtraBubbles = shots; }),
        Decimal(
            Label, "Speed", [this] { return _test.Speed; }, [this](float speed) { _test.Speed = speed; }),
        ReadOnly(Label, "CurrentRun", [this] { return _test.RunsText(_test.TestRunIndex); }),
        Text(
            Label, "Scenario", [this] { return _scenario; }, [this](auto& text) { _scenario = text; }),
        Button(Label, "StartAutoLevel",
               [this]
               {
                   Console::SetVisible(false);
                   Forget(_levelTest.PlayAsync(_user.UserLevel()));
               }),
        Button(Label, "StopAutoLevel", [this] { Stop(); }),
        Button(Label, "RunAllScenarios", [this] { Run(_scenarios.GetScenarios()); }),
        Button(Label, "RunScenario", [this] { Run({_scenario}); })};
}

void AutomatedTestDebugOptionsModel::Run(std::vector<std::string> scenarios)
{
    Console::SetVisible(false);
    // Not waited for: the button returns while the scenarios go on.
    Forget(_runner.RunAsync(std::move(scenarios)));
}

// Between two runs nobody hears it.
void AutomatedTestDebugOptionsModel::Stop()
{
    MessageDispatcher::SendMessage(BubbleEvents::StopAutoLevel);
    // Clears both goals, after which ShouldRunAutoTest is false and no further run is due.
    _testMode.StopAutomatedTestLevel();
}
}
