#pragma once

#include <string_view>

namespace velmora
{
// Whether a saved value belongs to this machine and not to the player: it doesn't follow them to another one, and what
// is saved there doesn't change it. Features that save such a value list its key here.
bool IsDeviceKey(std::string_view key);

// Whether the game also changes it by itself, as lives come back over night. Whoever plays on two machines in turn
// loses nothing when only such values wait here. Features that save something at a start, unasked, list its key here.
bool ChangesByItself(std::string_view key);
}
