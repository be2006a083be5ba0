/*
 * Switches the game into and out of the test mode. The start sets the speed, the counters, the
 * pinned console entries and the features; the stop undoes this.
 */
#include "tools/bots/automated_test_model_controller.h"

#include "engine/console/console.h"
#include "engine/tasks/time.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr float SlowestSpeed = 0.1f;
}

void AutomatedTestModelController::StartAutomatedTestLevel()
{
    _isTestMode = true;
    // A speed of 0 becomes 0.1, in the model too.
    Time::Scale = _test.Speed = std::max(_test.Speed, SlowestSpeed); // a game that stands still never ends
    if (!_test.Repeats && !_test.WinRepeats)
        _test.Repeats = 1;
    _test.TestRunIndex = 0;
    _test.EndedWith = {};
    _test.HasGivenUp = false;
    Console::Pin(Label, "CurrentRun");
    Console::Pin(Label, "StopAutoLevel");
    ClearTheWay();
}

void AutomatedTestModelController::ClearTheWay()
{
    using enum FeatureType;
    // These stay off until GiveBack restores what each was before.
    for (auto type : {PreLevelBoosters, WinStreak, Tutorials, CollectionEvent, DailyBonus, Inventory})
        _features.Switch(type, false);
}

void AutomatedTestModelController::StopAutomatedTestLevel()
{
    _test.Repeats = {};
    _test.WinRepeats = {};
    _test.TestRunIndex = 0;
    _test.TestRunWinCount = 0;
    // The goals are cleared in any case, but the rest is undone only once for each start.
    if (!std::exchange(_isTestMode, false))
        return;
    Time::Scale = 1;
    Console::Unpin(Label);
    _features.GiveBack();
}
}
