#pragma once

#include "game.h"

namespace velmora
{
// What a tutorial within a level tells the others, with the number of its step.
struct TutorialMessageTypes
{
    static constexpr const char* LevelTutorialStepStarting =
        "Bubbles.Tutorial.TutorialMessageTypes:LevelTutorialStepStarting";
    static constexpr const char* LevelTutorialStepCompleted =
        "Bubbles.Tutorial.TutorialMessageTypes:LevelTutorialStepCompleted";
    static constexpr const char* LevelTutorialNextStepTriggered =
        "Bubbles.Tutorial.TutorialMessageTypes:LevelTutorialNextStepTriggered";
};
}
