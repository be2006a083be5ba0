#pragma once

#include "account/auth/auth_model.h"
#include "account/cloud_save/user_service.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Carries every change of what is saved here to the player's record in the cloud, a moment later. What can't be sent
// waits: for the network, or until it is settled whose the progress is.
class UserRemotePropertiesSaver : public IInitializable, public ITickable
{
public:
    static constexpr double UpdateDefaultInterval = 0.5; // in seconds
    static constexpr const char* UpdatedAtPlayerPrefsKey = UserService::UpdatedAtKey;

    UserRemotePropertiesSaver(UserService& userService, IAuthService& auth, AuthModel& authModel, IDatabase& database,
                              IPlayerPrefsRepository& preferences)
        : _userService(userService)
        , _auth(auth)
        , _authModel(authModel)
        , _database(database)
        , _preferences(preferences)
    {
    }

    double UpdateInterval = UpdateDefaultInterval;

    void Initialize() override;
    void Tick() override;

    // False for what belongs to this machine.
    bool TryAddPrefToUpdate(const std::string& key, const PreferenceValue& value);
    // All that is saved here: for a player whose account has none of it yet.
    void AddAllPrefsToUpdate();
    // Sends at once what waits, if it belongs to the account. An error when it can't be sent; then it goes on waiting.
    Task<> FlushAsync();

private:
    using Changes = OrderedMap<std::string, Json>;
    static constexpr double SecondsAfterFailure = 5;
    static constexpr const char* IsBehindKey = "CloudSave.IsBehind";

    void OnPreferenceChanged(const std::string& key, const PreferenceValue& value) { TryAddPrefToUpdate(key, value); }
    void OnPreferenceDeleted(const std::string& key);
    void OnPreferencesDeleted();
    bool IsAccountOfProgress() const;
    Task<> SendPendingAsync();
    Task<> SendAsync(bool showNetworkIssuesErrorOnFail);
    void KeepForLater();

    UserService& _userService;
    IAuthService& _auth;
    AuthModel& _authModel;
    IDatabase& _database;
    IPlayerPrefsRepository& _preferences;
    Changes _pending;
    Changes _sending;
    bool _isSending = false; // one after the other, so that an old value never follows a new one
    double _nextCheck = 0;
};
}
