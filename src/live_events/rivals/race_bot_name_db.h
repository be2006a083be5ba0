#pragma once

#include "game.h"

#include <span>
#include <string>
#include <vector>

namespace velmora
{
// What simulated rivals call themselves.
struct RaceBotNameDb
{
    static std::span<const char* const> NamesDb();
    static std::string GetRandomName();
    // All different. No more than there are.
    static std::vector<std::string> GetRandomNames(int count);
};
}
