#include "foundation/random/ab_group_randomized_provider.h"

#include <algorithm>
#include <array>
#include <random>
#include <stdexcept>

namespace velmora
{
namespace
{
const std::array<std::string, 3> Groups{"a", "b", "c"};
}

// Not from the game's own random source: a repeated game must not repeat the groups of players.
std::string ABGroupRandomizedProvider::NextABGroup()
{
    std::random_device random;
    return Groups[std::uniform_int_distribution<std::size_t>(0, Groups.size() - 1)(random)];
}

std::string ABGroupRandomizedProvider::GetNext(const std::string& currentGroup)
{
    auto at = std::ranges::find(Groups, currentGroup);
    if (at == Groups.end())
        throw std::out_of_range("Given string is out of current abGroup range currentGroup=" + currentGroup);
    return Groups[(at - Groups.begin() + 1) % Groups.size()];
}
}
