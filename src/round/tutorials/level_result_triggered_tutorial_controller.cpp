/*
 * Passes the results that leave a level open on to the bound tutorial handlers.
 */
#include "round/tutorials/level_result_triggered_tutorial_controller.h"

#include "grid/bubble_events.h"
#include "level/results/level_result.h"

#include <algorithm>

namespace velmora
{
void LevelResultTriggeredTutorialController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::LevelResult, this,
                                   &LevelResultTriggeredTutorialController::OnLevelResult);
}

void LevelResultTriggeredTutorialController::OnLevelResult(const Message& message)
{
    // any_of stops at the first handler that returns true. The later ones aren't asked, so the
    // counts that they keep miss this shot.
    if (!IsLevelCompleted(message.Data<LevelResult>().Result))
        std::ranges::any_of(_levelResultTutorialStepHandlers, &ILevelResultTutorialStepHandler::TryHandle);
}
}
