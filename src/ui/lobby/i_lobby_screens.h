#pragma once

#include "game.h"

namespace velmora
{
// Which of the lobby's screens the player looks at, for who has something to say there.
class ILobbyScreens
{
public:
    virtual ~ILobbyScreens() = default;
    // -1 while there is nothing to see; 0 are the tournaments.
    virtual int CurrentIndex() const = 0;
};
}
