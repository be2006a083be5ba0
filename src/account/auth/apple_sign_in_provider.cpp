#include "account/auth/apple_sign_in_provider.h"

#include "account/auth/random_string_generator.h"
#include "engine/base/log.h"

#include <stdexcept>

namespace velmora
{
// The other side sees only the nonce's digest. Who has the nonce itself asked for the token.
Task<services::Credential> AppleSignInProvider::SignInAsync()
{
    auto rawNonce = RandomStringGenerator::GenerateRandomString(NonceLength);
    auto answer = co_await _apple.SignInAsync(RandomStringGenerator::GenerateSHA256NonceFromRawNonce(rawNonce));
    if (answer.identityToken.empty())
    {
        LogWarning("Apple auth failed: {} - {}", answer.errorCode, answer.errorDescription);
        throw std::runtime_error("Apple gave no token");
    }
    co_return services::Credential{
        .provider = _apple.Id(), .idToken = std::move(answer.identityToken), .rawNonce = std::move(rawNonce)};
}
}
