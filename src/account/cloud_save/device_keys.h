#pragma once

#include <string_view>

namespace velmora
{
// Whether a saved value belongs to this machine and not to the player: it doesn't follow them to another one, and what
// is saved there doesn't change it. Features that save such a value list its key here.
bool IsDeviceKey(std::string_view key);
}
