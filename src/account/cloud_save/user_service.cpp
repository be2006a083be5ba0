/*
 * Turns saved preferences into nested Json documents and back, and passes such documents to and
 * from the database. On the way out a value goes through ToSnapshotValue, Put nests it by its
 * dotted key, and Sign adds the time and the machine. On the way in UpdateFromSnapshot joins the
 * member names into keys again and SetLocalValue picks the preference type from the kind of Json.
 * LocalRecord and UpdateFromSnapshot both pass over device keys. IsKnownRecord later holds a
 * record's signature against what is kept here.
 */
#include "account/cloud_save/user_service.h"

#include "account/cloud_save/device_keys.h"
#include "account/user_model.h"
#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/outside/ids.h"
#include "engine/text/text.h"
#include "foundation/time/date_time_provider.h"

#include <stdexcept>
#include <utility>

namespace velmora
{
namespace
{
// The last part keeps its dots.
constexpr int MostParts = 3;

// A DeletedMember marker doesn't count as a map, so Enter puts a new map in its place instead of
// writing into the marker.
bool IsMap(const Json& value)
{
    return value.IsObject() && value != DeletedMember;
}

// The map of this name, which is made when there is none.
Json& Enter(Json& map, std::string_view name)
{
    auto* found = map.Find(name);
    if (found && !IsMap(*found) && *found != DeletedMember)
        throw std::runtime_error(fmt::format("There is a plain value under \"{}\"", name));
    if (!found || !IsMap(*found))
        map.Set(name, Json::Object());
    // Looked up again, because found is null or points at the replaced value once Set has run.
    return *map.Find(name);
}

// Splits at the first two dots at most: "a.b.c.d" becomes the member "c.d" of b in a. When Enter
// throws, the document is unchanged, since a plain value can be met only below maps that were
// there already.
void Put(Json& document, std::string_view key, const Json& value)
{
    auto* map = &document;
    for (int part = 1; part < MostParts; part++)
    {
        auto dot = key.find('.');
        if (dot == key.npos)
            break;
        map = &Enter(*map, key.substr(0, dot));
        key.remove_prefix(dot + 1);
    }
    map->Set(key, value);
}
}

Task<std::optional<Json>> UserService::GetUserSnapshotAsync(std::string userId, CancellationToken token,
                                                            bool showNetworkIssuesErrorOnFail)
{
    return _database.GetSnapshotAsync(UsersCollectionName, std::move(userId), std::move(token),
                                      showNetworkIssuesErrorOnFail);
}

// UpdateRemoteUserAsync is no coroutine, so this throw leaves the call itself and not the task
// that it returns.
std::string UserService::AccountId() const
{
    if (!_auth.IsAuthenticated())
        throw std::runtime_error("User is not authorized");
    return _auth.CurrentUser()->UserId();
}

Task<> UserService::SetRemoteUserAsync(std::string accountId, Json documentData, CancellationToken token)
{
    return _database.SetAsync(UsersCollectionName, std::move(accountId), std::move(documentData), std::move(token),
                              true);
}

Task<> UserService::UpdateRemoteUserAsync(Json documentData, CancellationToken token, bool showNetworkIssuesErrorOnFail)
{
    return _database.UpdateAsync(UsersCollectionName, AccountId(), std::move(documentData), std::move(token),
                                 showNetworkIssuesErrorOnFail);
}

// Signs first and reads afterwards, so the record that comes back already bears this machine's
// signature. Throws when there is no record to read.
Task<Json> UserService::TakeOverRemoteUserAsync(std::string accountId, CancellationToken token)
{
    auto signature = Json::Object();
    Sign(signature);
    co_await _database.UpdateAsync(UsersCollectionName, accountId, std::move(signature), token, true);
    co_return (co_await GetUserSnapshotAsync(accountId, std::move(token), true)).value();
}

Json UserService::BuildNestedSnapshot(const OrderedMap<std::string, Json>& prefsToUpdate)
{
    auto document = Json::Object();
    // One Tell for each key, so that a key that can't be placed doesn't cost the others. With "a"
    // = 1 before "a.b" = 2, Put throws for the second and the first stays.
    for (auto& [key, value] : prefsToUpdate)
        Tell("A value can't be saved in the cloud", [&] { Put(document, key, value); });
    return document;
}

std::map<std::string, PreferenceValue> UserService::LocalRecord() const
{
    auto record = _preferences.All();
    std::erase_if(record, [](auto& entry) { return IsDeviceKey(entry.first); });
    // Removed first, because emplace leaves an existing entry as it is.
    record.erase(SegmentsKey);
    if (auto heard = record.find(UserModel::PreviousSegmentsKey); heard != record.end())
        record.emplace(SegmentsKey, heard->second);
    return record;
}

Json UserService::BuildLocalSnapshot() const
{
    OrderedMap<std::string, Json> values;
    for (auto& [key, value] : LocalRecord())
        values[key] = ToSnapshotValue(value);
    auto document = BuildNestedSnapshot(values);
    // Signed last, so that this time and machine replace any that came along from the preferences.
    Sign(document);
    return document;
}

// Has to split keys just as Put does, with the same MostParts, or values would be looked for where
// they were never put.
const Json& UserService::FindValue(const Json& record, std::string_view key)
{
    auto* map = &record;
    for (int part = 1; part < MostParts && key.contains('.'); part++)
    {
        auto dot = key.find('.');
        map = &(*map)[key.substr(0, dot)];
        key.remove_prefix(dot + 1);
    }
    return (*map)[key];
}

// A record without segments as text changes nothing: those heard before stay.
void UserService::NoteSegments(const Json& record)
{
    if (auto& segments = record[SegmentsKey]; segments.IsString())
        _preferences.SetString(UserModel::PreviousSegmentsKey, segments.As<std::string>());
}

void UserService::Sign(Json& document) const
{
    // Written as text, the form in which IsKnownRecord compares it with the stored preference.
    document.Set(UpdatedAtKey, std::to_string(DateTimeProvider::Instance->Now().Ticks()));
    document.Set(UpdatedByKey, MachineId());
}

// A record without a writer counts as known. One by another machine does too, if its time equals
// the one stored here.
bool UserService::IsKnownRecord(const Json& record) const
{
    auto& writer = record[UpdatedByKey];
    return !writer.IsString() || writer == Json(MachineId()) ||
           record[UpdatedAtKey] == Json(_preferences.GetString(UpdatedAtKey, ""));
}

// Made when first asked for and then kept, so later runs sign alike. If the key is lost, a new id
// is made and this machine's earlier records count as another's.
std::string UserService::MachineId() const
{
    if (!_preferences.HasKey(MachineIdKey))
        _preferences.SetString(MachineIdKey, Guid::Random().ToText());
    return _preferences.GetString(MachineIdKey, "");
}

// 64-bit numbers and moments go as text, since SetLocalValue refuses integers beyond int. They
// come back as string preferences: 5000000000 returns as "5000000000".
Json UserService::ToSnapshotValue(const PreferenceValue& value)
{
    struct
    {
        Json operator()(int number) const { return number; }
        Json operator()(float number) const { return number; }
        Json operator()(const std::string& text) const { return text; }
        Json operator()(std::int64_t number) const { return std::to_string(number); }
        Json operator()(TimeSpan span) const { return span.ToText(); }
        Json operator()(DateTime moment) const { return std::to_string(moment.Ticks()); }
    } toJson;
    return std::visit(toJson, value);
}

// Goes down into maps with the prefix grown by the name and a dot: {"Session": {"SessionsCount":
// 3}} sets "Session.SessionsCount" to 3. Keys that the snapshot lacks keep their values here.
void UserService::UpdateFromSnapshot(const std::string& keyPrefix, const Json& snapshot)
{
    for (auto& [name, value] : snapshot.Members())
        if (auto key = keyPrefix + name; value.IsObject())
            UpdateFromSnapshot(key + ".", value);
        else if (!IsDeviceKey(key))
            SetLocalValue(key, value);
}

// An integer that doesn't fit int, such as 2147483648, isn't rounded into a float but logged, as
// are null and true. The value stored before then stays.
void UserService::SetLocalValue(const std::string& key, const Json& value)
{
    if (value.IsString())
        _preferences.SetString(key, value.As<std::string>());
    else if (value.IsInteger() && std::in_range<int>(value.As<std::int64_t>()))
        _preferences.SetInt(key, value.As<int>());
    else if (value.IsNumber() && !value.IsInteger())
        _preferences.SetFloat(key, static_cast<float>(value.As<double>()));
    else
        LogError("Can't handle saved value, {}=\"{}\"", key, value.Write());
}

// LastPlayed is stored a second time after the rest, so that the record's own time stands even if
// something moved it meanwhile. PreferencesDeleted is told although nothing is erased here, and
// UserUpdated comes last, when the values are in place.
void UserService::UpdateLocalUser(const Json& snapshot)
{
    UpdateFromSnapshot("", snapshot);
    // Nobody has played in this moment.
    if (auto& lastPlayed = FindLastPlayed(snapshot); lastPlayed.IsString())
        SetLocalValue(LastPlayedKey, lastPlayed);
    // Who looked while there was nothing yet looks again.
    Tell("The player's record was replaced", _preferences.PreferencesDeleted);
    Tell("The player's record changes", UserUpdated);
}
}
