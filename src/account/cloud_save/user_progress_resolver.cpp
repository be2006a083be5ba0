#include "account/cloud_save/user_progress_resolver.h"

#include "account/cloud_save/device_keys.h"
#include "engine/base/log.h"

namespace velmora
{
Task<> UserProgressResolver::ResolveUserProgress(CancellationToken token)
{
    if (!_resolving || _resolving.IsDone())
        _resolving = ResolveAsync(std::move(token));
    return _resolving;
}

Task<> UserProgressResolver::ResolveAsync(CancellationToken token)
{
    if (!_auth.IsAuthenticated())
        co_return;
    auto loading = _popups.Loading.Show();
    try
    {
        // What comes next lies on top of it.
        co_await _popups.Loading.WaitUntilShownAsync();
        std::string accountId = _auth.CurrentUser()->UserId();
        auto remoteUser = co_await _userService.GetUserSnapshotAsync(accountId, token, true);
        if (remoteUser && _authModel.UserId() != accountId)
            co_return co_await ChooseAsync(std::move(*remoteUser), accountId, token);
        co_await SaveLocalProgressAsync(accountId, token);
        if (_auth.IsAuthenticatedWithProvider())
            Forget(_popups.Connected.TryInstantiateAndOpenWindowAsync());
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("The player's progress can't be settled: {}", error.what());
        if (!_popups.NetworkIssues.IsWindowOpenOrOpening())
            Forget(_popups.Failed.TryInstantiateAndOpenWindowAsync());
    }
}

Task<> UserProgressResolver::ChooseAsync(Json remoteUser, std::string accountId, CancellationToken token)
{
    auto choice = co_await _popups.Choice.PromptUserRestoreSaveAsync(remoteUser, token);
    if (choice == SaveProgressChoice::None)
        co_return co_await ContinueAsGuestAsync();
    if (choice == SaveProgressChoice::Local)
        co_return co_await SaveLocalProgressAsync(accountId, token);
    RestoreFromSnapshot(remoteUser);
    _authModel.SetUserId(accountId);
    // All of it is on the disk, or nothing.
    _preferences.Save();
    // Nothing that remembers the old progress may live on.
    Forget(_sceneLoader.ExecuteAsync(SceneNames::Init));
}

Task<> UserProgressResolver::SaveLocalProgressAsync(std::string accountId, CancellationToken token)
{
    co_await _userService.SetRemoteUserAsync(_userService.BuildLocalSnapshot(), std::move(token));
    _authModel.SetUserId(accountId);
}

Task<> UserProgressResolver::ContinueAsGuestAsync()
{
    co_await _auth.SignInAsGuestAsync(true);
    _authModel.SetUserId(_auth.CurrentUser()->UserId());
    _saver.AddAllPrefsToUpdate();
}

// Within one frame, so that it is saved as a whole.
void UserProgressResolver::RestoreFromSnapshot(const Json& snapshot)
{
    auto before = _preferences.All();
    _preferences.DeleteAll();
    for (auto& [key, value] : before)
        if (IsDeviceKey(key))
            _userService.SetLocalValue(key, UserService::ToSnapshotValue(value));
    // They have agreed to the terms, and there is nothing old in the analytics.
    _preferences.SetBoolean("Init.TermsAndConditions.Agreed", true);
    _preferences.SetString("Firebase.Analytics.Version", "v1");
    _userService.UpdateLocalUser(snapshot);
}

// One of the saves is lost for good. Who doesn't confirm that can choose again.
Task<> UserProgressResolver::ConfirmAsync(IDeferredInvocation* selecting)
{
    auto hold = selecting->Lock();
    auto& choice = _popups.Choice.ViewSceneObject();
    choice.SetActive(false);
    if (co_await _popups.Confirm.AskAsync())
        co_return;
    selecting->Cancel();
    if (auto view = _popups.Choice.View())
        view->Object().SetActive(true);
}
}
