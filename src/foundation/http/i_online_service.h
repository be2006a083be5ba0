#pragma once

#include "engine/events/event.h"
#include "game.h"

#include <exception>

namespace velmora
{
// Something that other machines have to answer.
class IOnlineService
{
public:
    virtual ~IOnlineService() = default;

    // Once for each request that failed, with whether the player can't go on without it and has to be told.
    Event<const std::exception_ptr&, bool> OnRequestFailed;
};
}
