/*
 * Supplies random bytes and turns passwords into salted scrypt digests, both through OpenSSL.
 * DigestPassword() writes kind, salt and digest with '$' between them. IsPassword() takes such a
 * text apart, digests the offered password with the same salt and compares the results.
 */
#include "engine/outside/secrets.h"

#include "engine/text/text.h"

#include <fmt/format.h>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace engine
{
namespace
{
// scrypt needs 128 * Blocks * Rounds bytes, which is what makes guessing expensive: 32 MiB for each guess.
constexpr std::uint64_t Rounds = 1 << 15, Blocks = 8, Lanes = 1;
// OpenSSL refuses to digest when it would need more than this, so larger numbers above may need a
// larger one here.
constexpr std::uint64_t MostMemory = 64 << 20;
constexpr std::size_t SaltBytes = 16, DigestBytes = 32;
constexpr std::string_view Kind = "scrypt-15-8-1"; // what the numbers above are, should they ever grow

std::string ToHex(std::string_view bytes)
{
    std::string text;
    for (unsigned char byte : bytes)
        text += fmt::format("{:02x}", byte);
    return text;
}

std::string SlowDigest(std::string_view password, std::string_view salt)
{
    std::string digest(DigestBytes, '\0');
    if (!EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                        salt.size(), Rounds, Blocks, Lanes, MostMemory, reinterpret_cast<unsigned char*>(digest.data()),
                        digest.size()))
        throw std::runtime_error("This machine's cryptographic library refuses to digest a password");
    return ToHex(digest);
}
}

std::string SecureRandomBytes(std::size_t count)
{
    std::string bytes(count, '\0');
    // Anything but 1 is a failure, and then the zeros in the buffer must not pass for random
    // bytes.
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(count)) != 1)
        throw std::runtime_error("This machine has no random bytes to give");
    return bytes;
}

std::string DigestPassword(std::string_view password)
{
    // scrypt gets the salt as this hex text, not as the 16 bytes behind it. IsPassword() passes on
    // the same text, so decoding it in one place only would make every password fail.
    std::string salt = ToHex(SecureRandomBytes(SaltBytes));
    return fmt::format("{}${}${}", Kind, salt, SlowDigest(password, salt));
}

bool IsPassword(std::string_view password, std::string_view digest)
{
    auto parts = Split(digest, '$');
    // A text of another kind is refused before the slow work. Digests kept under an older Kind
    // would fail here too.
    if (parts.size() != 3 || parts[0] != Kind)
        return false;
    std::string expected = SlowDigest(password, parts[1]);
    // The comparison takes equally long wherever the texts differ, so its time doesn't tell how
    // much was right. It reads as many bytes of both, hence the sizes first.
    return expected.size() == parts[2].size() && CRYPTO_memcmp(expected.data(), parts[2].data(), expected.size()) == 0;
}
}
