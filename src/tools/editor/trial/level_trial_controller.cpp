#include "tools/editor/trial/level_trial_controller.h"

namespace velmora
{
void LevelTrialController::Initialize()
{
    _celebrated = _celebration.RegisterSequenceExecutor(*this);
    _level.LevelSucceeding.Add(this, &LevelTrialController::OnLevelSucceeding);
    _level.LevelFailing.Add(this, &LevelTrialController::OnLevelFailing);
}

void LevelTrialController::OnLevelFailing(IDeferredInvocation& failing)
{
    _lost = failing.Lock();
    Forget(_wayBack.LoadAsync());
}
}
