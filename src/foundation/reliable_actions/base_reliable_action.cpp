#include "foundation/reliable_actions/base_reliable_action.h"

#include "foundation/reliable_actions/reliable_actions_storage.h"

namespace velmora
{
bool BaseReliableAction::TryInvoke()
{
    if (!CanBeInvoked())
        return false;
    _isInvoked = true;
    _reliableActionsStorage.Remove(*this);
    Invoke();
    return true;
}

Disposable BaseReliableAction::Lock()
{
    _invocationLocksCount++;
    return Disposable(WhileAlive(this,
                                 [this]
                                 {
                                     _invocationLocksCount--;
                                     TryInvoke();
                                 }));
}

void BaseReliableAction::Cancel()
{
    _isCancelled = true;
    _reliableActionsStorage.Remove(*this);
}
}
