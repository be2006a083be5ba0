/*
 * Keeps the parts of the celebration sorted by order and awaits them one by one while the level's
 * success is held back.
 */
#include "round/success/level_succeed_sequence_controller.h"

#include "engine/tasks/waits.h"

#include <stdexcept>

namespace velmora
{
Disposable LevelSucceedSequenceController::RegisterSequenceExecutor(ILevelSucceedSequenceExecutor& executor)
{
    int order = executor.Order();
    // emplace leaves the earlier part in place when the order is taken, and the clash is reported
    // by the exception.
    if (!_executors.emplace(order, &executor).second)
        throw std::invalid_argument("Two parts of the celebration have the order " + std::to_string(order));
    // WhileAlive guards the erase, as a handle may be disposed after this controller is gone.
    return Disposable(WhileAlive(this, [this, order] { _executors.erase(order); }));
}

// Whatever happens here, both holds go when it ends: the level is won.
Task<> LevelSucceedSequenceController::ExecuteAsync(Disposable succeeding)
{
    Disposable celebrated = std::move(succeeding);
    auto lock = _interaction.LockInteraction();
    _isExecuting = true;
    // Locals go in reverse order: the flag is cleared first, then interaction is unlocked, and
    // last the success is let go.
    Disposable ended([this] { _isExecuting = false; });
    // Walks a copy of the map, so that an entry erased during a wait does not invalidate the
    // iterator. Once the token is cancelled, the remaining parts are skipped.
    for (auto executors = _executors; auto& [order, executor] : executors)
        if (!_lifetimeToken.IsCancelled())
            co_await WasCancelled(executor->ExecuteSuccessAsync(_lifetimeToken));
}
}
