#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/bubble_actions_executor.h"
#include "engine/container/container.h"
#include "engine/events/message_dispatcher.h"
#include "engine/events/signal_bus.h"
#include "foundation/logging/dravo_logger.h"
#include "grid/bubble_events.h"
#include "level/session/bubble_level_interaction_model.h"

namespace velmora
{
// A shot has found its cell: works out what follows, plays it, and says when all has come to rest. However that
// ends, it says so: the level is judged and the player can go on.
class SnappedBubblesController : public IInitializable, public IDisposable
{
public:
    SnappedBubblesController(CancellationToken lifetimeToken, BubbleActionsAnalyzer& analyzer,
                             IBubbleActionsExecutor& executor, BubbleLevelInteractionModel& interaction,
                             SignalBus& signalBus)
        : _lifetimeToken(std::move(lifetimeToken))
        , _analyzer(analyzer)
        , _executor(executor)
        , _interaction(interaction)
        , _signalBus(signalBus)
    {
    }

    void Initialize() override;
    void Dispose() override;

    // Also ends what still plays of the shot before. No ids end it and start nothing.
    Task<> ExecuteActionsAsync(GridItemIdList triggeredGridItemIds);

private:
    static constexpr const char* BubbleAttachSound = "bubble_attach";

    void OnSnappedBubble(const Message& message);
    Task<> ReactAsync(SnappedBubbleMessagePayload payload);

    CancellationToken _lifetimeToken;
    BubbleActionsAnalyzer& _analyzer;
    IBubbleActionsExecutor& _executor;
    BubbleLevelInteractionModel& _interaction;
    SignalBus& _signalBus;
    std::optional<CancellationSource> _lastActionsExecution;
    std::shared_ptr<AwaitableDeferredInvocation> _lastReactions;
    DravoLoggerOf<SnappedBubblesController> _logger;
};
}
