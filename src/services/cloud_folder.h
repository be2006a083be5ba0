#pragma once

#include <filesystem>

namespace services
{
// Where the stand-ins keep what doesn't belong to one machine: the accounts and their saves. Games that share it are
// devices of one world: a player can sign in on one and go on where the other is.
struct CloudFolder
{
    std::filesystem::path path;
};
}
