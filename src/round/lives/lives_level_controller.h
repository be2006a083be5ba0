#pragma once

#include "round/lives/lives_level_model.h"
#include "round/scene/player_commit_to_level_controller.h"

namespace velmora
{
// A level that the player has begun to play costs a life, however it is left: lost, given up, or with the game. Only a
// win costs nothing.
class LivesLevelController : public IInitializable, public IDisposable
{
public:
    LivesLevelController(const ILivesModel& lives, LivesLevelModel& model, PlayerCommitToLevelController& playerCommit)
        : _lives(lives)
        , _model(model)
        , _playerCommit(playerCommit)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void OnPlayerCommittedToLevel();
    void OnLevelFinished(const Message& message);
    void OnLevelQuitting() { _model.CommitLivesDecreasing(); }

    const ILivesModel& _lives;
    LivesLevelModel& _model;
    PlayerCommitToLevelController& _playerCommit;
};
}
