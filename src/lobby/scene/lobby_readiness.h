#pragma once

#include "game.h"

namespace velmora
{
// Something that has to stand in the lobby before the player may see it.
class ILobbyReadiness
{
public:
    virtual ~ILobbyReadiness() = default;
    virtual bool IsInitialized() const = 0;
};
}
