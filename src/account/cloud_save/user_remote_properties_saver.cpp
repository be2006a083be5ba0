/*
 * Collects the keys of changed preferences and sends their current values to the player's record
 * in the cloud. Keys wait in _pending, move to _sending for the length of one request, and return
 * to _pending if it fails; the union of both is kept in the preferences, so a restart picks it up.
 * Tick sends at intervals, FlushAsync on demand. Both need the signed-in account to be the one
 * that the progress belongs to, and each sending first compares the cloud's record with the known
 * one.
 */
#include "account/cloud_save/user_remote_properties_saver.h"

#include "account/cloud_save/answer_wait.h"
#include "account/cloud_save/device_keys.h"
#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/text/text.h"
#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
void UserRemotePropertiesSaver::Initialize()
{
    _preferences.PreferenceChanged.Add(this, &UserRemotePropertiesSaver::OnPreferenceChanged);
    _preferences.PreferenceDeleted.Add(this, &UserRemotePropertiesSaver::OnPreferenceDeleted);
    _preferences.PreferencesDeleted.Add(this, &UserRemotePropertiesSaver::OnPreferencesDeleted);
    // The game ended before it could send everything.
    auto unsent = _preferences.GetString(UnsentKeysKey, "");
    for (auto key : Split(unsent, '\n'))
        if (!key.empty())
            _pending.emplace(key);
}

bool UserRemotePropertiesSaver::TryAddPrefToUpdate(const std::string& key)
{
    if (IsDeviceKey(key) || key == UserService::SegmentsKey)
        return false;
    // A key that is being sent is queued again, because its new value may have missed the request.
    // The saved list already names it and needs no update.
    if (_pending.insert(key).second && !_sending.contains(key))
        NoteUnsentKeys();
    if (!ChangesByItself(key))
        NoteLastPlayed();
    return true;
}

void UserRemotePropertiesSaver::NoteLastPlayed()
{
    _preferences.SetString(UserService::LastPlayedKey, std::to_string(DateTimeProvider::Instance->Now().Ticks()));
}

// Looks for a waiting key whose local value differs from the record's. Keys that change by
// themselves don't count, and a key with no local value is compared as null.
bool UserRemotePropertiesSaver::HoldsProgress(const Json& record) const
{
    auto local = _userService.LocalRecord();
    // Features also save what is saved already.
    auto isNew = [&](const std::string& key)
    {
        auto saved = local.find(key);
        auto value = saved == local.end() ? Json() : UserService::ToSnapshotValue(saved->second);
        return !ChangesByItself(key) && value != UserService::FindValue(record, key);
    };
    return std::ranges::any_of(_pending, isNew) || std::ranges::any_of(_sending, isNew);
}

void UserRemotePropertiesSaver::AddAllPrefsToUpdate()
{
    for (auto& [key, value] : _userService.LocalRecord())
        _pending.insert(key);
    NoteUnsentKeys();
}

// Saved together with the change, so that it isn't forgotten whenever the game ends.
void UserRemotePropertiesSaver::NoteUnsentKeys()
{
    auto unsent = _pending;
    unsent.insert(_sending.begin(), _sending.end());
    _preferences.SetString(UnsentKeysKey, fmt::to_string(fmt::join(unsent, "\n")));
}

// What was changed before is no part of the player's record any more. The cloud keeps its copy.
void UserRemotePropertiesSaver::OnPreferencesDeleted()
{
    _pending.clear();
    _sending.clear();
    NoteUnsentKeys();
}

bool UserRemotePropertiesSaver::IsAccountOfProgress() const
{
    return _auth.IsAuthenticated() && _auth.CurrentUser()->UserId() == _authModel.UserId();
}

void UserRemotePropertiesSaver::Compare(const Json& record)
{
    // An unknown record means that somebody wrote to it elsewhere. Marking the progress as
    // unsettled makes IsAccountOfProgress false, which stops all sending from here until the
    // account id is set again.
    if (!IsAccountOfProgress() || _userService.IsKnownRecord(record))
        return;
    _userService.NoteSegments(record);
    _authModel.SetUserId(AuthModel::Unsettled);
}

void UserRemotePropertiesSaver::Tick()
{
    if (Time::RealNow < _nextCheck)
        return;
    // Set before sending, so that a failure can put the next check off further.
    _nextCheck = Time::RealNow + UpdateInterval;
    if (!_pending.empty() && !_isSending && IsAccountOfProgress())
        Forget(SendPendingAsync());
}

Task<> UserRemotePropertiesSaver::SendPendingAsync()
{
    try
    {
        // The player can go on without it, so nobody tells them.
        co_await SendAsync(false);
        _hasFailed = false;
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        // Only the first failure in a row is logged; a success resets the flag.
        if (!std::exchange(_hasFailed, true))
            LogWarning("Can't update remote user, error={}", error.what());
        _nextCheck = Time::RealNow + SecondsAfterFailure;
    }
}

Task<> UserRemotePropertiesSaver::FlushAsync()
{
    // What is being sent may take for ever. This request doesn't, and tells the player when the cloud is silent.
    if (_isSending && _auth.IsAuthenticated())
        co_await _userService.GetUserSnapshotAsync(_auth.CurrentUser()->UserId(), {}, true);
    // If the request under way failed, its keys are back in _pending and go out with the sending
    // below.
    if (_isSending)
        co_await AnswerWithin(WaitUntil([this] { return !_isSending; }));
    if (!_pending.empty() && IsAccountOfProgress())
        co_await SendAsync(true);
}

Task<> UserRemotePropertiesSaver::SendAsync(bool showNetworkIssuesErrorOnFail)
{
    _isSending = true;
    Disposable ended([this] { _isSending = false; });
    // They may go on elsewhere at any time, also while this game is still open.
    auto account = _auth.CurrentUser()->UserId();
    if (auto record = co_await _userService.GetUserSnapshotAsync(account, {}, showNetworkIssuesErrorOnFail))
        Compare(*record);
    // The account may have changed during the wait, or Compare has just found a foreign change. No
    // key has left _pending yet, so nothing is lost by stopping.
    if (!IsAccountOfProgress())
        co_return;
    // Has to come before BuildChanges, which reads _sending. Should "UserLives" change during the
    // request, it enters the emptied _pending and survives the clearing of _sending below.
    _sending = std::exchange(_pending, {});
    try
    {
        co_await _userService.UpdateRemoteUserAsync(BuildChanges(), {}, showNetworkIssuesErrorOnFail);
    }
    catch (...)
    {
        // A key that changed meanwhile is in both sets and stays once. As only keys are kept, the
        // next attempt sends the values of that time.
        _pending.merge(std::exchange(_sending, {}));
        throw;
    }
    _sending.clear();
    NoteUnsentKeys();
}

Json UserRemotePropertiesSaver::BuildChanges() const
{
    auto record = _userService.LocalRecord();
    OrderedMap<std::string, Json> changes;
    for (auto& key : _sending)
    {
        auto saved = record.find(key);
        // An update leaves members alone that it doesn't name, so a key deleted here is sent with
        // the deletion value instead of being left out.
        changes[key] =
            saved == record.end() ? _database.FieldValueDelete() : UserService::ToSnapshotValue(saved->second);
    }
    auto document = UserService::BuildNestedSnapshot(changes);
    _userService.Sign(document);
    return document;
}
}
