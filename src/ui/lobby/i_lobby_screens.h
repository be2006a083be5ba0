#pragma once

#include "game.h"

namespace velmora
{
// The lobby's screens by their place, from left to right. Each has its tab.
struct LobbyScreenIds
{
    static constexpr int Tournaments = 0;
    static constexpr int Room = 1;
    static constexpr int Areas = 2;
};

// Which of the lobby's screens the player looks at, for who has something to say there.
class ILobbyScreens
{
public:
    virtual ~ILobbyScreens() = default;
    // One of LobbyScreenIds; -1 while there is nothing to see.
    virtual int CurrentIndex() const = 0;
};
}
