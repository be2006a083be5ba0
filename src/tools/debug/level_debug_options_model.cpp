/*
 * Offers console options for the level being played and for some settings around it. The options
 * hold lambdas that look up the level or the stored value when they are called, so an option made
 * outside a level works once one has started. OfLevel does that lookup, and its callers must
 * expect null. Initialize drops the average left by the last run.
 */
#include "tools/debug/level_debug_options_model.h"

#include "actions/diagnostics/bubble_actions_diagnostics_configuration.h"
#include "engine/base/log.h"
#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "engine/scene/scene.h"
#include "grid/bubble_events.h"
#include "level/session/bubble_level_model.h"
#include "round/scene/bubble_module_service.h"

namespace velmora
{
namespace
{
// The events that go by it know the key, too.
constexpr const char* AverageLevelsPerDayKey = "Debug.AverageLevelsPerDay";
// Shown while no average is stored; a real one can't be below zero.
constexpr float NoAverageLevelsPerDay = -1;

// Nothing outside a level.
template <class T>
T* OfLevel()
{
    // Asked anew at each call, so that the options keep no pointer to a level whose scene is gone.
    auto* container = Scene::Newest().GetContainer();
    return container ? container->TryResolve<T>() : nullptr;
}
}

void LevelDebugOptionsModel::Initialize()
{
    // It counts for one run only.
    if (_preferences.HasKey(AverageLevelsPerDayKey))
        _preferences.DeleteKey(AverageLevelsPerDayKey);
    BaseDebugOptionsModel::Initialize();
}

std::vector<ConsoleOption> LevelDebugOptionsModel::ConsoleOptions()
{
    auto diagnostics = [this] { return BubbleActionsDiagnosticsConfiguration(_saved); };
    auto shotsLeft = Number(
        "Level", "ShotsLeft",
        []
        {
            auto* level = OfLevel<BubbleLevelModel>();
            return level ? level->ShotsLeft() : 0;
        },
        &SetShotsLeft);
    shotsLeft.max = 100;
    auto quality = Choice(
        "General", "Quality", [this] { return _quality.Quality(); }, [this](Quality to) { _quality.SetQuality(to); });
    // Must come before the option is copied into the list below. Of the values -1, 0 and 1, the
    // last two stay.
    std::erase_if(quality.choices, [](auto& choice) { return choice.first < 0; });
    return {
        Button("Level", "ShowLevelSuccess",
               []
               {
                   // LevelFinished goes out before the win is booked and LevelSuccess after it, so
                   // listeners of the second one find it booked. Outside a level both are still
                   // sent.
                   Console::SetVisible(false);
                   MessageDispatcher::SendMessage(BubbleEvents::LevelFinished);
                   if (auto* level = OfLevel<IBubbleLevelController>())
                       level->LevelWon(); // books it
                   MessageDispatcher::SendMessage(BubbleEvents::LevelSuccess);
               }),
        // Another one if the player's level was changed meanwhile.
        Button("Level", "RetryLevel",
               [] { Scene::Newest().GetContainer()->Resolve<BubbleModuleService>().StartNextLevel(); }),
        shotsLeft,
        Switch(
            "Bubbles", "PerformanceDiagnostics",
            [diagnostics] { return diagnostics().PerformanceDiagnosticsEnabled(); },
            [diagnostics](bool isOn) { diagnostics().SetPerformanceDiagnosticsEnabled(isOn); }),
        Switch(
            "Bubbles", "ActionsStateDiagnostics",
            [diagnostics] { return diagnostics().ActionsStateDiagnosticsEnabled(); },
            [diagnostics](bool isOn) { diagnostics().SetActionsStateDiagnosticsEnabled(isOn); }),
        Decimal(
            "Events Segmentation", "AverageLevelsPerDay",
            [this] { return _preferences.GetFloat(AverageLevelsPerDayKey, NoAverageLevelsPerDay); },
            [this](float levels) { _preferences.SetFloat(AverageLevelsPerDayKey, levels); }),
        quality,
    };
}

void LevelDebugOptionsModel::SetShotsLeft(int shots)
{
    auto* level = OfLevel<BubbleLevelModel>();
    if (!level)
        return LogWarning("ShotsLeft is only working during the level");
    // Goes in single steps through the model's own methods: from 12 to 15 takes three increments,
    // and the second loop then has nothing to do. An equal number changes nothing.
    while (level->ShotsLeft() < shots)
        level->IncrementShotsLeft();
    while (level->ShotsLeft() > shots)
        level->DecrementShotsLeft();
}
}
