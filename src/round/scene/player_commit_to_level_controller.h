#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_model.h"

namespace velmora
{
// Counts an attempt from its first shot on: a level that was only looked at is none.
class PlayerCommitToLevelController : public IInitializable, public IDisposable
{
public:
    PlayerCommitToLevelController(BubbleLevelModel& level, LevelsModel& record)
        : _level(level)
        , _record(record)
    {
    }

    Event<> PlayerCommittedToLevel; // once, with the first shot

    void Initialize() override
    {
        _level.ShotsLeftChanged.Add(this, &PlayerCommitToLevelController::OnShotsLeftChanged);
        MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &PlayerCommitToLevelController::Stop);
        MessageDispatcher::AddListener(BubbleEvents::LevelQuitting, this, &PlayerCommitToLevelController::Stop);
    }
    void Dispose() override
    {
        Stop();
        MessageDispatcher::RemoveListener(BubbleEvents::LevelFinished, this, &PlayerCommitToLevelController::Stop);
        MessageDispatcher::RemoveListener(BubbleEvents::LevelQuitting, this, &PlayerCommitToLevelController::Stop);
    }

private:
    void Stop() { _level.ShotsLeftChanged.Remove(this, &PlayerCommitToLevelController::OnShotsLeftChanged); }
    void OnShotsLeftChanged(int value, int previous)
    {
        if (value >= previous)
            return;
        Stop();
        _record.SetLevelIterationsCount(_record.LevelIterationsCount() + 1);
        PlayerCommittedToLevel();
    }

    BubbleLevelModel& _level;
    LevelsModel& _record;
};
}
