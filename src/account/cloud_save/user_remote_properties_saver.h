#pragma once

#include "account/auth/auth_model.h"
#include "account/cloud_save/user_service.h"
#include "engine/container/lifecycle.h"

#include <set>

namespace velmora
{
// Carries every change of what is saved here to the player's record in the cloud, a moment later. What can't be sent
// waits, also for the next start of the game: for the network, or until it is settled whose the progress is.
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

    // The progress here is that of the account that is signed in.
    bool IsAccountOfProgress() const;
    // The account's record, as it is in the cloud now. When the player has gone on with it elsewhere, nothing is sent
    // until they have said which of the two they keep.
    void Compare(const Json& record);
    // False for what belongs to this machine, or only to the cloud.
    bool TryAddPrefToUpdate(const std::string& key);
    // Something that the player did here isn't in the account's record. That they were here doesn't count.
    bool HoldsProgress(const Json& record) const;
    // All that is saved here: for a player whose account has none of it yet.
    void AddAllPrefsToUpdate();
    // Sends at once what waits, if it belongs to the account. An error when it can't be sent; then it goes on waiting.
    Task<> FlushAsync();

private:
    static constexpr double SecondsAfterFailure = 5;
    static constexpr const char* UnsentKeysKey = "CloudSave.UnsentKeys";

    void OnPreferenceChanged(const std::string& key, const PreferenceValue&) { TryAddPrefToUpdate(key); }
    void OnPreferenceDeleted(const std::string& key) { TryAddPrefToUpdate(key); }
    void OnPreferencesDeleted();
    void NoteLastPlayed();
    Task<> SendPendingAsync();
    Task<> SendAsync(bool showNetworkIssuesErrorOnFail);
    Json BuildChanges() const;
    void NoteUnsentKeys();

    UserService& _userService;
    IAuthService& _auth;
    AuthModel& _authModel;
    IDatabase& _database;
    IPlayerPrefsRepository& _preferences;
    std::set<std::string> _pending;
    std::set<std::string> _sending;
    bool _isSending = false; // one after the other, so that an old value never follows a new one
    bool _hasFailed = false; // the last time
    double _nextCheck = 0;
};
}
