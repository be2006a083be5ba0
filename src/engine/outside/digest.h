#pragma once

#include <string>
#include <string_view>

// Fingerprints of bytes, in small hexadecimal letters.
namespace engine
{
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);
}
