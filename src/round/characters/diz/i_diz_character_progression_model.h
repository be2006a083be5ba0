#pragma once

#include "engine/tasks/task.h"
#include "foundation/invocation/deferred_invocation.h"
#include "level/file/bubble_level_vo.h"

namespace velmora
{
// How many matches in a row the player has made, and what that is worth next.
class IDizCharacterProgressionModel
{
public:
    using Checkpoints = std::vector<DizCharacterProgressionCheckpointConfig>;
    virtual ~IDizCharacterProgressionModel() = default;

    // Hold them to show it first.
    Event<float, IDeferredInvocation&> ProgressChanging;
    Event<IDeferredInvocation&> Consuming; // the next checkpoint's turn comes
    Event<> Initialized;

    virtual const Checkpoints& CheckpointConfigs() const = 0;
    virtual int MatchesInRow() const = 0;
    virtual int CurrentCheckpointIndex() const = 0;
    const DizCharacterProgressionCheckpointConfig& CurrentCheckpointConfig() const
    {
        return CheckpointConfigs().at(CurrentCheckpointIndex());
    }

    // From 0 to 1, where Diz throws.
    float Progress() const { return GetProgress(MatchesInRow()); }
    virtual float GetProgress(int matches) const = 0;

    virtual void Init(Checkpoints checkpoints) = 0;
    // The row is broken.
    virtual Task<> ResetAsync() = 0;
    // Diz has thrown. After the last checkpoint the first one follows.
    virtual Task<> ConsumeAsync() = 0;
    // Whether the checkpoint is reached.
    virtual Task<bool> HandleMatchAsync() = 0;
};
}
