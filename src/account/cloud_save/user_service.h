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
    static constexpr const char* UpdatedByKey = "updated_by"; // the machine that made it
    static constexpr const char* MachineIdKey = "CloudSave.MachineId";
    // When the player last did more than look in, in ticks. It goes along with the record.
    static constexpr const char* LastPlayedKey = "Session.LastPlayed";
    // Which groups the player belongs to. Whoever runs the game says so, and only in the cloud.
    static constexpr const char* SegmentsKey = "segments";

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
    // The whole record. It fails when somebody else has been signed in meanwhile.
    Task<> SetRemoteUserAsync(std::string accountId, Json documentData, CancellationToken token);
    // Changes to that of the account that is signed in.
    Task<> UpdateRemoteUserAsync(Json documentData, CancellationToken token, bool showNetworkIssuesErrorOnFail = true);
    // The record as it is now. Another machine where the game still runs notices, and writes no more to it.
    Task<Json> TakeOverRemoteUserAsync(std::string accountId, CancellationToken token);

    // What the keys and their values are as a document. One that runs through another's plain value is left out.
    static Json BuildNestedSnapshot(const OrderedMap<std::string, Json>& prefsToUpdate);
    // The record on this machine, without what belongs to the machine. An account that gets it whole gets the segments
    // too, as they were last heard.
    std::map<std::string, PreferenceValue> LocalRecord() const;
    Json BuildLocalSnapshot() const;
    // Keeps the segments that a record of the player tells, for when it can't be asked any more.
    void NoteSegments(const Json& record);
    // Notes in a document that it was written now and here.
    void Sign(Json& document) const;
    // Whether this machine was the last to write the account's record, or has taken it over as it is. Otherwise the
    // player has gone on elsewhere.
    bool IsKnownRecord(const Json& record) const;
    static const Json& FindLastPlayed(const Json& record) { return record["Session"]["LastPlayed"]; }
    // What a record holds under a saved value's key. A null value when there is nothing.
    static const Json& FindValue(const Json& record, std::string_view key);

    // Saves here what the document holds, each value under its key with this before it.
    void UpdateFromSnapshot(const std::string& keyPrefix, const Json& snapshot);
    void UpdateLocalUser(const Json& snapshot);
    // One value of a document.
    void SetLocalValue(const std::string& key, const Json& value);

    static Json ToSnapshotValue(const PreferenceValue& value);

private:
    std::string MachineId() const;
    std::string AccountId() const;

    IAuthService& _auth;
    IPlayerPrefsRepository& _preferences;
    IDatabase& _database;
};
}
