#pragma once

#include "account/auth/i_auth_service.h"
#include "account/cloud_save/i_database.h"
#include "engine/base/ordered_map.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// The player's record as it is kept in the cloud: one document an account, in which the saved values stand under their
// keys. "Session.SessionsCount" is the member SessionsCount of the member Session.
class UserService
{
public:
    static constexpr const char* UsersCollectionName = "users";
    static constexpr const char* UpdatedAtKey = "updated_at"; // the local time of the latest change, in ticks

    UserService(IAuthService& auth, IPlayerPrefsRepository& preferences, IDatabase& database)
        : _auth(auth)
        , _preferences(preferences)
        , _database(database)
    {
    }

    Event<> UserUpdated; // another record took the place of the one here

    // Nothing when the account has none yet. Accounts can read only their own: ask with the id of IAuthService's user.
    // The player's own id (IUserModel) may be of an account that they had before.
    Task<std::optional<Json>> GetUserSnapshotAsync(std::string userId, CancellationToken token,
                                                   bool showNetworkIssuesErrorOnFail);
    // Of the account that is signed in. The whole record, or changes to it.
    Task<> SetRemoteUserAsync(Json documentData, CancellationToken token);
    Task<> UpdateRemoteUserAsync(Json documentData, CancellationToken token, bool showNetworkIssuesErrorOnFail = true);

    // What the keys and their values are as a document. An error when one key runs through another's plain value.
    static Json BuildNestedSnapshot(const OrderedMap<std::string, Json>& prefsToUpdate);
    // The record on this machine, without what belongs to the machine.
    Json BuildLocalSnapshot() const;

    // Saves here what the document holds, each value under its key with this before it.
    void UpdateFromSnapshot(const std::string& keyPrefix, const Json& snapshot);
    void UpdateLocalUser(const Json& snapshot);
    // One value of a document.
    void SetLocalValue(const std::string& key, const Json& value);

    static Json ToSnapshotValue(const PreferenceValue& value);
    static std::string Now();

private:
    std::string AccountId() const;

    IAuthService& _auth;
    IPlayerPrefsRepository& _preferences;
    IDatabase& _database;
};
}
