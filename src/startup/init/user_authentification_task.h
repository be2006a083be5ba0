#pragma once

#include "account/user_model.h"
#include "foundation/loading/loading_task.h"

namespace velmora
{
// Whoever plays here for the first time gets a player of their own, with what a new one begins with.
class UserAuthentificationTask : public ILoadingTask
{
public:
    UserAuthentificationTask(IUserModel& user, UserInitialisationModel& initialisation)
        : _user(user)
        , _initialisation(initialisation)
    {
    }
    Task<bool> StartLoadingAsync(CancellationToken token) override;

private:
    void CreatePlayer();

    IUserModel& _user;
    UserInitialisationModel& _initialisation;
};
}
