#pragma once

#include "game.h"

namespace velmora
{
// One of those who watch a level, as the player sees them. Ask for one by who it is:
// WithId<Lazy<ICharacterView>, CharacterId::Vodid>. It comes a moment after the level's other parts.
class ICharacterView
{
public:
    virtual ~ICharacterView() = default;
};
}
