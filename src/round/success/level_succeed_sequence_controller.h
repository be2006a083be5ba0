/*
 * Defines the parts of a win celebration and the controller that plays them. Parts register with
 * an order; when LevelSucceeding is raised, the controller takes a hold on that event, locks
 * interaction and runs the parts in turn. Parts must therefore be registered before the level is
 * won.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/tasks/task.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/i_bubble_level_controller.h"

#include <map>

namespace velmora
{
// A declaration is enough here, since the event just passes a reference.
class LevelCompleteAnimation;

// One part of how a won level is celebrated. They play one after the other.
class ILevelSucceedSequenceExecutor
{
public:
    virtual ~ILevelSucceedSequenceExecutor() = default;
    // Part of the interface, so that listeners need not know which executor spawns the animation.
    Event<LevelCompleteAnimation&> LevelCompleteAnimationSpawned;
    virtual int Order() const = 0;
    virtual Task<> ExecuteSuccessAsync(CancellationToken token) = 0;
};

class ILevelSucceedSequenceController
{
public:
    virtual ~ILevelSucceedSequenceController() = default;
    virtual bool IsExecuting() const = 0;
    // Until the handle is disposed. Each order can be taken once.
    [[nodiscard]] virtual Disposable RegisterSequenceExecutor(ILevelSucceedSequenceExecutor& executor) = 0;
};

// Celebrates a won level before anything else goes on.
class LevelSucceedSequenceController : public ILevelSucceedSequenceController, public IInitializable
{
public:
    LevelSucceedSequenceController(IBubbleLevelController& level, BubbleLevelInteractionModel& interaction,
                                   CancellationToken lifetimeToken)
        : _level(level)
        , _interaction(interaction)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override { _level.LevelSucceeding.Add(this, &LevelSucceedSequenceController::OnLevelSucceeding); }

    bool IsExecuting() const override { return _isExecuting; }
    Disposable RegisterSequenceExecutor(ILevelSucceedSequenceExecutor& executor) override;

private:
    // Lock is called before the coroutine starts, so the hold exists by the time this handler
    // returns to the event.
    void OnLevelSucceeding(IDeferredInvocation& succeeding) { Forget(ExecuteAsync(succeeding.Lock())); }
    Task<> ExecuteAsync(Disposable succeeding);

    IBubbleLevelController& _level;
    BubbleLevelInteractionModel& _interaction;
    // Handed to each part, so that the end of the level's life can break off a running
    // celebration.
    CancellationToken _lifetimeToken;
    // Sorted by order, lowest first. The pointers do not own the parts, so a part must give up its
    // handle before it dies.
    std::map<int, ILevelSucceedSequenceExecutor*> _executors;
    bool _isExecuting = false;
};
}
