#pragma once

#include "account/auth/auth_model.h"
#include "account/cloud_save/user_remote_properties_saver.h"
#include "account/user_model.h"
#include "foundation/loading/loading_task.h"

namespace velmora
{
// Brings the player's segments from their record in the cloud: tables are written for them. It never fails: without an
// answer they are what they were the last time.
class RestoreUserPropertiesFromRemoteSnapshotLoadingTask : public ILoadingTask
{
public:
    RestoreUserPropertiesFromRemoteSnapshotLoadingTask(UserService& userService, const AuthModel& authModel,
                                                       IUserModel& user, UserInitialisationModel& initialisation,
                                                       UserRemotePropertiesSaver& cloudSave)
        : _userService(userService)
        , _authModel(authModel)
        , _user(user)
        , _initialisation(initialisation)
        , _cloudSave(cloudSave)
    {
    }
    Task<bool> StartLoadingAsync(CancellationToken token) override;

private:
    // The loading screen stays so long. Without an answer the game goes on with what it knew the last time.
    static constexpr double SecondsForAnswer = 1.5;

    Task<> RestoreAsync();
    Task<> NoteLateAnswerAsync(Task<std::optional<Json>> answer, std::string accountId);
    void Set(std::vector<std::string> segments);

    UserService& _userService;
    const AuthModel& _authModel;
    IUserModel& _user;
    UserInitialisationModel& _initialisation;
    UserRemotePropertiesSaver& _cloudSave;
};
}
