#include "account/cloud_save/user_progress_resolver.h"

#include "account/cloud_save/answer_wait.h"
#include "account/cloud_save/device_keys.h"
#include "engine/base/log.h"

namespace velmora
{
void UserProgressResolver::Initialize()
{
    _popups.Choice.Selecting.Add(this, &UserProgressResolver::OnSelecting);
    _auth.ConnectingProvider.Add(this, &UserProgressResolver::OnConnectingProvider);
}

Task<bool> UserProgressResolver::IsToBeSettledAsync(CancellationToken token)
{
    // A guest's account is on no other machine.
    if (!_auth.IsAuthenticated() || (_auth.IsAnonymous() && _saver.IsAccountOfProgress()))
        co_return false;
    try
    {
        auto account = _auth.CurrentUser()->UserId();
        auto record = co_await AnswerWithin(_userService.GetUserSnapshotAsync(account, std::move(token), false));
        if (record && _auth.IsAuthenticated() && _auth.CurrentUser()->UserId() == account)
            _saver.Compare(*record);
        co_return !_saver.IsAccountOfProgress();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("The player's progress is settled another time: {}", error.what());
        co_return false;
    }
}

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
    bool hasPlayedElsewhere = _authModel.UserId() == AuthModel::Unsettled;
    // Nothing is lost here when they go on from there.
    auto choice = hasPlayedElsewhere && !_saver.HoldsProgress(remoteUser)
                      ? SaveProgressChoice::Remote
                      : co_await _popups.Choice.PromptUserRestoreSaveAsync(remoteUser, token);
    if (choice == SaveProgressChoice::None)
    {
        // It is their account, and they are asked again. Anybody else has just signed in, and changed their mind.
        if (!hasPlayedElsewhere)
            co_await ContinueAsGuestAsync();
        co_return;
    }
    if (choice == SaveProgressChoice::Local)
        co_return co_await SaveLocalProgressAsync(accountId, token);
    RestoreFromSnapshot(co_await _userService.TakeOverRemoteUserAsync(accountId, token));
    _authModel.SetUserId(accountId);
    // All of it is on the disk, or nothing.
    _preferences.Save();
    // Nothing that remembers the old progress may live on.
    Forget(_sceneLoader.ExecuteAsync(SceneNames::Init));
}

Task<> UserProgressResolver::SaveLocalProgressAsync(std::string accountId, CancellationToken token)
{
    co_await _notingSegments;
    co_await _userService.SetRemoteUserAsync(accountId, _userService.BuildLocalSnapshot(), std::move(token));
    _authModel.SetUserId(accountId);
}

Task<> UserProgressResolver::ContinueAsGuestAsync(bool showNetworkIssuesErrorOnFail)
{
    co_await NoteSegmentsAsync();
    auto signingIn = _auth.SignInAsGuestAsync(showNetworkIssuesErrorOnFail);
    // Who waits for it is told when it takes long. When it comes later, the next lobby goes on from there.
    co_await (showNetworkIssuesErrorOnFail ? AnswerWithin(signingIn) : signingIn);
    _authModel.SetUserId(_auth.CurrentUser()->UserId());
    _saver.AddAllPrefsToUpdate();
}

// The player's segments go along to another account. Only the cloud knows them, and tells them to nobody but the owner
// of the old one. Without an answer they are those of the last start.
Task<> UserProgressResolver::NoteSegmentsAsync()
{
    if (!_saver.IsAccountOfProgress())
        co_return;
    try
    {
        auto account = _auth.CurrentUser()->UserId();
        if (auto record = co_await AnswerWithin(_userService.GetUserSnapshotAsync(account, {}, false)))
            _userService.NoteSegments(*record);
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("The player's segments can't be read: {}", error.what());
    }
}

// Within one frame, so that it is saved as a whole.
void UserProgressResolver::RestoreFromSnapshot(const Json& snapshot)
{
    for (auto& [key, value] : _preferences.All())
        if (!IsDeviceKey(key))
            _preferences.DeleteKey(key);
    // They have agreed to the terms, and there is nothing old in the analytics.
    _preferences.SetBoolean("Init.TermsAndConditions.Agreed", true);
    _preferences.SetString("Firebase.Analytics.Version", "v1");
    _userService.UpdateLocalUser(snapshot);
}

// One of the saves is lost for good. Who doesn't confirm that can choose again, and nobody who couldn't be asked has
// confirmed it.
Task<> UserProgressResolver::ConfirmAsync(IDeferredInvocation* selecting)
{
    auto hold = selecting->Lock();
    bool isConfirmed = false;
    try
    {
        _popups.Choice.ViewSceneObject().SetActive(false);
        isConfirmed = co_await _popups.Confirm.AskAsync(_popups.Choice.DescribeLoss());
    }
    catch (const OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        LogError("The player can't confirm which save to keep: {}", error.what());
    }
    if (isConfirmed)
        co_return;
    selecting->Cancel();
    if (auto view = _popups.Choice.View())
        view->Object().SetActive(true);
}
}
