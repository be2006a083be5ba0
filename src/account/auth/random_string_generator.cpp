/*
 * Draws random text from secure random bytes by keeping only those that index the 64-letter
 * alphabet, and turns such a text into its SHA-256 digest.
 */
#include "account/auth/random_string_generator.h"

#include "engine/outside/digest.h"
#include "engine/outside/secrets.h"

#include <stdexcept>

namespace velmora
{
namespace
{
// 64 of them, so that each is as likely as the others.
constexpr std::string_view NonceLetters = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
static_assert(NonceLetters.size() == 64);
}

std::string RandomStringGenerator::GenerateRandomString(int length)
{
    // The loop below ends only when the size equals the length exactly, which a negative length
    // never would.
    if (length < 1)
        throw std::invalid_argument("Expected nonce to have positive length");
    std::string text;
    while (true)
        for (unsigned char byte : SecureRandomBytes(16))
        {
            // Byte 10 gives 'A', while 64 to 255 are dropped; about one byte in four counts, so 16
            // bytes yield some four letters.
            if (byte < NonceLetters.size())
                text += NonceLetters[byte];
            if (std::ssize(text) == length)
                return text;
        }
}

std::string RandomStringGenerator::GenerateSHA256NonceFromRawNonce(std::string_view rawNonce)
{
    return Sha256(rawNonce);
}
}
