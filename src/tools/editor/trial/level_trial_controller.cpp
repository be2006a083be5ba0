#include "tools/editor/trial/level_trial_controller.h"

namespace velmora
{
void LevelTrialController::Initialize()
{
    _celebrated = _celebration.RegisterSequenceExecutor(*this);
    _level.LevelSucceeding.Add(this, &LevelTrialController::OnLevelSucceeding);
    _level.LevelFailing.Add(this, &LevelTrialController::OnLevelFailing);
}

// It is celebrated all the same. Who books a win hears of it next, and who ends the level after the celebration.
void LevelTrialController::OnLevelSucceeding(IDeferredInvocation& succeeding)
{
    _level.LevelWon.Clear();
    succeeding.Cancel();
}

void LevelTrialController::OnLevelFailing(IDeferredInvocation& failing)
{
    _lost = failing.Lock();
    Forget(_wayBack.LoadAsync());
}
}
