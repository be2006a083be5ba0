/*
 * Announces locking and unlocking of interaction as messages, and keeps the current shot's
 * reactions for as long as they run.
 */
#include "level/session/bubble_level_interaction_model.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

#include <stdexcept>

namespace velmora
{
BubbleLevelInteractionModel::BubbleLevelInteractionModel()
    : _locker([] { MessageDispatcher::SendMessage(BubbleEvents::InteractionLocked); },
              [] { MessageDispatcher::SendMessage(BubbleEvents::InteractionUnlocked); })
{
}

std::shared_ptr<AwaitableDeferredInvocation> BubbleLevelInteractionModel::StartReactions()
{
    // The callback drops the pointer, which turns IsReactionsActive false and makes
    // LockActiveReactions throw until the next start.
    _reactions = std::make_shared<AwaitableDeferredInvocation>(WhileAlive(this, [this] { _reactions.reset(); }), true);
    return _reactions;
}

Disposable BubbleLevelInteractionModel::LockActiveReactions()
{
    if (!_reactions)
        throw std::logic_error("LockActiveReactions: No reactions are active");
    return _reactions->Lock();
}
}
