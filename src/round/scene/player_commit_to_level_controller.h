#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/levels_model.h"
#include "level/session/chargeable_booster_events.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Counts an attempt from its first shot on: a level that was only looked at is none.
class PlayerCommitToLevelController : public IInitializable
{
public:
    PlayerCommitToLevelController(IBubbleShooterController& shooter, LevelsModel& record)
        : _shooter(shooter)
        , _record(record)
    {
    }

    Event<> PlayerCommittedToLevel; // once, with the first shot

    void Initialize() override
    {
        // Shots left also change when a booster is taken back.
        _shooter.BubbleFiring.Add(this, &PlayerCommitToLevelController::OnFirstShot);
        MessageDispatcher::AddListener(ChargeableBoosterEvents::ShooterBubbleConsuming, this,
                                       &PlayerCommitToLevelController::OnFirstShot);
        MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &PlayerCommitToLevelController::Stop);
        MessageDispatcher::AddListener(BubbleEvents::LevelQuitting, this, &PlayerCommitToLevelController::Stop);
    }

private:
    void Stop()
    {
        _shooter.BubbleFiring.Remove(this, &PlayerCommitToLevelController::OnFirstShot);
        MessageDispatcher::RemoveListener(ChargeableBoosterEvents::ShooterBubbleConsuming, this,
                                          &PlayerCommitToLevelController::OnFirstShot);
    }
    // A bubble that is given up for the booster is one, too.
    void OnFirstShot()
    {
        Stop();
        // A tournament is no try at the player's own level.
        if (_record.LevelType != LevelType::Tournaments)
            _record.SetLevelIterationsCount(_record.LevelIterationsCount() + 1);
        PlayerCommittedToLevel();
    }

    IBubbleShooterController& _shooter;
    LevelsModel& _record;
};
}
