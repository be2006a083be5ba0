#pragma once

#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// The player's record as it is kept in the cloud.
class UserService
{
public:
    Event<> UserUpdated; // another record took the place of the one here
};
}
