/*
 * Lets OpenSSL digest the bytes in one call and spells the result in hexadecimal; Md5() and
 * Sha256() just choose the algorithm.
 */
#include "engine/outside/digest.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <span>
#include <stdexcept>

namespace engine
{
namespace
{
std::string Digest(std::string_view bytes, const EVP_MD* kind)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    // A library set up to forbid MD5 can fail here.
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, kind, nullptr))
        throw std::runtime_error("This machine's cryptographic library refuses to make a digest");
    std::string text;
    // Two letters a byte: 10 becomes "0a".
    for (unsigned char byte : std::span(digest, size))
        text += fmt::format("{:02x}", byte);
    return text;
}
}

std::string Md5(std::string_view bytes)
{
    return Digest(bytes, EVP_md5());
}

std::string Sha256(std::string_view bytes)
{
    return Digest(bytes, EVP_sha256());
}
}
