/*
 * Keeps the row of matches and the checkpoint in force, and tells listeners of changes. Resetting,
 * consuming and matching all end in SetMatchesAsync, which announces the new progress and waits
 * until the listeners let go. The count changes before that wait, so it can be ahead of the meter
 * on the screen.
 */
#include "round/characters/diz/diz_character_progression_model.h"

#include "engine/tasks/waits.h"

namespace velmora
{
float DizCharacterProgressionModel::GetProgress(int matches) const
{
    int wanted = CurrentCheckpointConfig().ConsecutiveMatches;
    // With 4 wanted, 3 matches give 0.75, and 4 or more give 1. A wanted count of 0 never reaches
    // the division.
    return matches >= wanted ? 1 : static_cast<float>(matches) / static_cast<float>(wanted);
}

void DizCharacterProgressionModel::Init(Checkpoints checkpoints)
{
    _currentCheckpointIndex = 0;
    _checkpoints = std::move(checkpoints);
    Initialized();
}

Task<> DizCharacterProgressionModel::ResetAsync()
{
    _matchesInRow = 0;
    co_await SetMatchesAsync(0);
}

Task<> DizCharacterProgressionModel::ConsumeAsync()
{
    AwaitableDeferredInvocation consuming([] {}, false);
    consuming.Announce([&](IDeferredInvocation& moment) { Tell("Diz has thrown", Consuming, moment); });
    co_await WasCancelled(consuming.WaitForInvocationAsync());
    // Changed only after the Consuming listeners are done, since they still read the old index.
    // After the last checkpoint the first follows: with 3 of them, 2 becomes 0.
    _matchesInRow = 0;
    _currentCheckpointIndex = (_currentCheckpointIndex + 1) % static_cast<int>(_checkpoints.size());
    co_await SetMatchesAsync(0);
}

Task<bool> DizCharacterProgressionModel::SetMatchesAsync(int matches)
{
    AwaitableDeferredInvocation changing([] {}, false);
    changing.Announce([&, progress = GetProgress(matches)](IDeferredInvocation& moment)
                      { Tell("Diz's meter moves", ProgressChanging, progress, moment); });
    co_await WasCancelled(changing.WaitForInvocationAsync());
    co_return matches >= CurrentCheckpointConfig().ConsecutiveMatches;
}
}
