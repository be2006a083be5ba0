/*
 * Asks the player for a provider, passes the sign-in on to it and remembers it, so that SignOut
 * reaches the same one.
 */
#include "account/auth/chosen_sign_in_provider.h"

namespace velmora
{
Task<services::Credential> ChosenSignInProvider::SignInAsync()
{
    auto type = co_await _popup.AskAsync(_lifetimeToken);
    if (!type)
        throw OperationCancelled();
    // Kept before the wait, so it is known even when the sign-in fails.
    _chosen = &Find(*type);
    co_return co_await _chosen->SignInAsync();
}

void ChosenSignInProvider::SignOut()
{
    if (_chosen)
        _chosen->SignOut();
}

ISignInProvider& ChosenSignInProvider::Find(AuthProviderType type) const
{
    if (type == AuthProviderType::Google)
        return _google;
    if (type == AuthProviderType::Apple)
        return _apple;
    return _password;
}
}
