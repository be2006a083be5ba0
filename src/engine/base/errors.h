#pragma once

#include <exception>
#include <string>

namespace engine
{
// What a caught exception says, for a log line.
std::string Describe(std::exception_ptr error);
}
