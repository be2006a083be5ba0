#pragma once

#include "tools/borrowed_features.h"
#include "tools/bots/automated_test_model.h"

namespace velmora
{
// Puts the game into test mode and back: it runs at the test's speed, and nothing but the level is in the bot's way.
class AutomatedTestModelController
{
public:
    static constexpr const char* Label = "LevelAutomation"; // in the console

    AutomatedTestModelController(AutomatedTestModel& test, IFeaturesModel& features)
        : _test(test)
        , _features(features)
    {
    }

    // Plays one run unless it was said how many.
    void StartAutomatedTestLevel();
    // Before each further run: a win may have unlocked something.
    void ClearTheWay();
    // Also when nobody has started one: runs that are left bring the bot into every level.
    void StopAutomatedTestLevel();
    bool IsTestMode() const { return _isTestMode; }

private:
    AutomatedTestModel& _test;
    BorrowedFeatures _features;
    bool _isTestMode = false;
};
}
