/*
 * Remembers whether the lobby is locked and passes each change on to the registered items that
 * still exist.
 */
#include "lobby/scene/lobby_input_locker.h"

namespace velmora
{
void LobbyInputLocker::RegisterItem(CanvasGroup& item)
{
    _lockableList.emplace_back(item);
    // An item that comes during a lock starts out locked.
    item.SetInteractable(!_isLocked);
}

void LobbyInputLocker::Switch(bool isLocked)
{
    _isLocked = isLocked;
    for (auto& item : _lockableList)
        if (item)
            item->SetInteractable(!isLocked);
}
}
