#pragma once

#include "game.h"

#include <string>

namespace velmora
{
// Every new player belongs to one of three groups, for whom the game can be set up differently.
struct ABGroupRandomizedProvider
{
    static std::string NextABGroup();
    static std::string GetNext(const std::string& currentGroup);
};
}
