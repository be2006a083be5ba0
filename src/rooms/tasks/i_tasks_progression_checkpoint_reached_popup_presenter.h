#pragma once

#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// The gift for a room in which everything is done.
class ITasksProgressionCheckpointReachedPopupPresenter
{
public:
    virtual ~ITasksProgressionCheckpointReachedPopupPresenter() = default;

    Event<> CollectEffectCompleted; // the player has taken it

    virtual void ShowPopup(int roomIndex) = 0;
};
}
