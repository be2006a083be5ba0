/*
 * Turns the events of a level into calls on LivesLevelModel: commitment schedules the loss of a
 * life, and the end of the level commits or cancels it.
 */
#include "round/lives/lives_level_controller.h"

namespace velmora
{
void LivesLevelController::Initialize()
{
    _playerCommit.PlayerCommittedToLevel.Add(this, &LivesLevelController::OnPlayerCommittedToLevel);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &LivesLevelController::OnLevelFinished);
    MessageDispatcher::AddListener(BubbleEvents::LevelQuitting, this, &LivesLevelController::OnLevelQuitting);
}

// Catches a level that is left without a finishing event. After an earlier commit or cancel
// nothing is scheduled, so this does nothing.
void LivesLevelController::Dispose()
{
    _model.CommitLivesDecreasing();
}

void LivesLevelController::OnPlayerCommittedToLevel()
{
    // With unlimited lives or none left, nothing is scheduled, and the later calls have no effect.
    if (!_lives.IsLivesUnlimited() && _lives.UserLives() > 0)
        _model.ScheduleLivesDecreasing();
}

void LivesLevelController::OnLevelFinished(const Message& message)
{
    // The tools that end a level at once don't say how.
    if (message.HasData() && !message.Data<LevelFinishedMessagePayload>().IsSuccess)
        _model.CommitLivesDecreasing();
    else
        _model.CancelLivesDecreasing();
}
}
