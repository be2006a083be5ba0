#pragma once

#include <string>

namespace engine
{
// Puts a text where the player can paste it from, in any program.
void CopyToClipboard(const std::string& text);
}
