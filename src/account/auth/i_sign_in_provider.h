#pragma once

#include "engine/tasks/task.h"
#include "game.h"
#include "services/accounts.h"

namespace velmora
{
// Gets from the player, or from another company, what their account is opened with.
class ISignInProvider
{
public:
    virtual ~ISignInProvider() = default;
    // Ends as cancelled when the player changes their mind.
    virtual Task<services::Credential> SignInAsync() = 0;
    // The provider forgets the player; the account stays signed in.
    virtual void SignOut() = 0;
};
}
