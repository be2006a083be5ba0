#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// What nobody may guess.
namespace engine
{
// Bytes from the machine's source for secrets.
std::string SecureRandomBytes(std::size_t count);

// What to keep of a password: a text that tells whether somebody knows it, and takes years to find it from. The same
// password gives another one each time. Takes a tenth of a second on purpose, so let a worker do it (RunOnWorker).
std::string DigestPassword(std::string_view password);
// False also for a digest that isn't one.
bool IsPassword(std::string_view password, std::string_view digest);
}
