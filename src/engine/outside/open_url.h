#pragma once

#include <string>

namespace engine
{
// Shows a web page in the player's browser, or begins a mail in their mail program. Other kinds of addresses are
// refused, for they could start anything. Whether the desktop took it; if not, the log says why.
bool OpenUrl(const std::string& url);
}
