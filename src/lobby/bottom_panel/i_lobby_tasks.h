#pragma once

#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// What the lobby's foot needs to know of the rooms, and the ways that begin there.
class ILobbyTasks
{
public:
    virtual ~ILobbyTasks() = default;

    Event<> Changed; // a room was finished, or the next one opened

    virtual bool IsAllRoomsFinished() const = 0;
    virtual bool NewAreaUnlockConditionsMet() const = 0;
    virtual void OpenNewAreaPopup() = 0;
    virtual void OpenTasksWindow() = 0;
};
}
