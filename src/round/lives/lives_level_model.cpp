/*
 * Keeps at most one pending loss of a life, stored among the reliable actions until it is invoked
 * or cancelled.
 */
#include "round/lives/lives_level_model.h"

#include "foundation/reliable_actions/reliable_actions_storage.h"

namespace velmora
{
void LivesLevelModel::ScheduleLivesDecreasing()
{
    if (_scheduled)
        return;
    _scheduled = _decreaseLife.Create(false);
    _reliableActions.Add(_scheduled);
}

void LivesLevelModel::CommitLivesDecreasing()
{
    if (!_scheduled)
        return;
    _isLiveWasDecreased = true;
    // The member is emptied before the action runs, so a repeated commit can't take a second life.
    std::exchange(_scheduled, nullptr)->TryInvoke();
}

void LivesLevelModel::CancelLivesDecreasing()
{
    if (_scheduled)
        std::exchange(_scheduled, nullptr)->Cancel();
}
}
