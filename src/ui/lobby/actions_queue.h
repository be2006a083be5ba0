#pragma once

#include "engine/base/disposable.h"
#include "engine/events/event.h"
#include "engine/screens/ui_frame.h"
#include "engine/tasks/task.h"
#include "foundation/values/priority_queue.h"

#include <functional>

namespace velmora
{
// What wants to be shown stands in a line, so that the player sees one thing after the other. A screen derives from it,
// names its priorities, and says when the line moves: `LobbyInitializedActionsQueue`.
//
// A step that fails costs only itself. So does one that never ends: when the player has seen no window for a while, the
// next one's turn comes. One that waits for the player, without a window, says so:
//
//     auto waiting = queue.WaitForPlayer();
//     co_await WaitUntil([this] { return _screens.CurrentIndex() == LobbyScreenIds::Room; }, token);
//     waiting.Dispose();
class ActionsQueue
{
public:
    using Step = std::function<Task<>(CancellationToken token)>;

    explicit ActionsQueue(UIFrame& frame)
        : _frame(frame)
    {
    }
    virtual ~ActionsQueue() = default;

    Event<> ElementAdded;

    // The lower goes first, and the earlier of equals.
    void Enqueue(Step step, int priority);
    int Count() const { return _steps.Count(); }
    bool IsExecuting() const { return _isExecuting; }
    // Shows all there is, and what joins meanwhile. Does nothing while it runs already. What is left when the token is
    // cancelled stays in the line.
    Task<> ExecuteQueueAsync(CancellationToken token);
    // Until it is given back, the running step may take as long as the player likes.
    [[nodiscard]] Disposable WaitForPlayer();

private:
    static constexpr double IdleSecondsToGiveUp = 15;

    Task<> RunAsync(Step step, CancellationToken token);
    bool IsPlayersTurn() const;

    Ref<UIFrame> _frame;
    PriorityQueue<Step> _steps;
    bool _isExecuting = false;
    std::shared_ptr<int> _waitsForPlayer = std::make_shared<int>(0); // of the running step
};
}
