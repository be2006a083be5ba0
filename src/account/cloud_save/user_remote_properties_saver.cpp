#include "account/cloud_save/user_remote_properties_saver.h"

#include "account/cloud_save/device_keys.h"
#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void UserRemotePropertiesSaver::Initialize()
{
    _preferences.PreferenceChanged.Add(this, &UserRemotePropertiesSaver::OnPreferenceChanged);
    _preferences.PreferenceDeleted.Add(this, &UserRemotePropertiesSaver::OnPreferenceDeleted);
    _preferences.PreferencesDeleted.Add(this, &UserRemotePropertiesSaver::OnPreferencesDeleted);
    // The game ended before it could send everything.
    if (_preferences.HasKey(IsBehindKey))
        AddAllPrefsToUpdate();
}

bool UserRemotePropertiesSaver::TryAddPrefToUpdate(const std::string& key, const PreferenceValue& value)
{
    if (IsDeviceKey(key))
        return false;
    _pending[key] = UserService::ToSnapshotValue(value);
    return true;
}

void UserRemotePropertiesSaver::AddAllPrefsToUpdate()
{
    for (auto& [key, value] : _preferences.All())
        TryAddPrefToUpdate(key, value);
}

void UserRemotePropertiesSaver::OnPreferenceDeleted(const std::string& key)
{
    if (!IsDeviceKey(key))
        _pending[key] = _database.FieldValueDelete();
}

// What was changed before is no part of the player's record any more. The cloud keeps its copy.
void UserRemotePropertiesSaver::OnPreferencesDeleted()
{
    _pending.clear();
    _sending.clear();
}

bool UserRemotePropertiesSaver::IsAccountOfProgress() const
{
    return _auth.IsAuthenticated() && _auth.CurrentUser()->UserId() == _authModel.UserId();
}

void UserRemotePropertiesSaver::Tick()
{
    if (Time::RealNow < _nextCheck)
        return;
    _nextCheck = Time::RealNow + UpdateInterval;
    if (!_pending.empty() && !_isSending && IsAccountOfProgress())
        Forget(SendPendingAsync());
}

Task<> UserRemotePropertiesSaver::SendPendingAsync()
{
    bool isKnown = _preferences.HasKey(IsBehindKey);
    try
    {
        // The player can go on without it, so nobody tells them.
        co_await SendAsync(false);
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        if (!isKnown)
            LogWarning("Can't update remote user, error={}", error.what());
        _nextCheck = Time::RealNow + SecondsAfterFailure;
    }
}

Task<> UserRemotePropertiesSaver::FlushAsync()
{
    if (_isSending)
        co_await WaitUntil([this] { return !_isSending; });
    if (!_pending.empty() && IsAccountOfProgress())
        co_await SendAsync(true);
}

Task<> UserRemotePropertiesSaver::SendAsync(bool showNetworkIssuesErrorOnFail)
{
    _sending = std::exchange(_pending, {});
    // One that makes no document never will.
    auto changes = UserService::BuildNestedSnapshot(_sending);
    changes.Set(UpdatedAtPlayerPrefsKey, UserService::Now());
    _isSending = true;
    Disposable ended([this] { _isSending = false; });
    try
    {
        co_await _userService.UpdateRemoteUserAsync(std::move(changes), {}, showNetworkIssuesErrorOnFail);
    }
    catch (...)
    {
        KeepForLater();
        throw;
    }
    _sending.clear();
    if (_preferences.HasKey(IsBehindKey))
        _preferences.DeleteKey(IsBehindKey);
}

void UserRemotePropertiesSaver::KeepForLater()
{
    auto newer = std::exchange(_pending, std::exchange(_sending, {}));
    for (auto& [key, value] : newer)
        _pending[key] = value;
    _preferences.SetBoolean(IsBehindKey, true);
}
}
