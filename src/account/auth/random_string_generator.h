#pragma once

#include "game.h"

#include <string>
#include <string_view>

namespace velmora
{
// Makes texts that nobody can guess, to tell the answer to one's own question from others.
struct RandomStringGenerator
{
    // Of letters, digits and signs that may stand in an address.
    static std::string GenerateRandomString(int length);
    // What others may see of it.
    static std::string GenerateSHA256NonceFromRawNonce(std::string_view rawNonce);
};
}
