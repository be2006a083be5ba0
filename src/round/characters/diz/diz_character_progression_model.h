/*
 * Holds the state behind Diz's meter, which listeners follow through the events of its interface.
 */
#pragma once

#include "round/characters/diz/i_diz_character_progression_model.h"

namespace velmora
{
class DizCharacterProgressionModel : public IDizCharacterProgressionModel
{
public:
    const Checkpoints& CheckpointConfigs() const override { return _checkpoints; }
    int MatchesInRow() const override { return _matchesInRow; }
    int CurrentCheckpointIndex() const override { return _currentCheckpointIndex; }
    float GetProgress(int matches) const override;

    void Init(Checkpoints checkpoints) override;
    Task<> ResetAsync() override;
    Task<> ConsumeAsync() override;
    /* The row grows during the call itself, not when the task is awaited. The result tells whether
       the checkpoint is reached. */
    Task<bool> HandleMatchAsync() override { return SetMatchesAsync(++_matchesInRow); }

private:
    Task<bool> SetMatchesAsync(int matches);

    Checkpoints _checkpoints;
    int _matchesInRow = 0;
    /* Stays within _checkpoints by wrapping round, so it means something only while that isn't
       empty. */
    int _currentCheckpointIndex = 0;
};
}
