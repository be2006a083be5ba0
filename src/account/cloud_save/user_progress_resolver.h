#pragma once

#include "account/cloud_save/user_remote_properties_saver.h"
#include "account/popups/auth_loading_popup_presenter.h"
#include "account/popups/login_result_popups.h"
#include "account/popups/save_progress_confirm_popup.h"
#include "account/popups/save_progress_popup_presenter.h"
#include "foundation/scenes/scene_loader.h"
#include "ui/network/network_issues_window_presenter.h"

namespace velmora
{
// The windows in which the player settles it.
struct UserProgressPopups
{
    AuthLoadingPopupPresenter& Loading;
    LoginConnectedPresenter& Connected;
    LoginFailedPresenter& Failed;
    SaveProgressPopupPresenter& Choice;
    SaveProgressConfirmPopupPresenter& Confirm;
    NetworkIssuesWindowPresenter& NetworkIssues;

    UserProgressPopups(AuthLoadingPopupPresenter& loading, LoginConnectedPresenter& connected,
                       LoginFailedPresenter& failed, SaveProgressPopupPresenter& choice,
                       SaveProgressConfirmPopupPresenter& confirm, NetworkIssuesWindowPresenter& networkIssues)
        : Loading(loading)
        , Connected(connected)
        , Failed(failed)
        , Choice(choice)
        , Confirm(confirm)
        , NetworkIssues(networkIssues)
    {
    }
};

// Settles what becomes of the progress here when another account is signed in: it goes to that account, or gives way to
// the one that the account has. Until then nothing is written to either.
class UserProgressResolver : public IInitializable
{
public:
    UserProgressResolver(IAuthService& auth, AuthModel& authModel, IPlayerPrefsRepository& preferences,
                         UserService& userService, UserRemotePropertiesSaver& saver, UserProgressPopups& popups,
                         ISceneLoader& sceneLoader)
        : _auth(auth)
        , _authModel(authModel)
        , _preferences(preferences)
        , _userService(userService)
        , _saver(saver)
        , _popups(popups)
        , _sceneLoader(sceneLoader)
    {
    }
    void Initialize() override;

    // Whether another account is signed in, or the player has gone on with theirs on another machine. Without a network
    // nobody knows: they can play on with what is here.
    Task<bool> IsToBeSettledAsync(CancellationToken token);
    // Whoever fails to settle it is told so, and asked again the next time.
    Task<> ResolveUserProgress(CancellationToken token);
    // The progress here goes on with a guest's account of its own.
    Task<> ContinueAsGuestAsync(bool showNetworkIssuesErrorOnFail = true);

private:
    Task<> ResolveAsync(CancellationToken token);
    Task<> ChooseAsync(Json remoteUser, std::string accountId, CancellationToken token);
    Task<> SaveLocalProgressAsync(std::string accountId, CancellationToken token);
    void RestoreFromSnapshot(const Json& snapshot);
    void OnConnectingProvider() { _notingSegments = NoteSegmentsAsync(); }
    Task<> NoteSegmentsAsync();
    void OnSelecting(IDeferredInvocation& selecting) { Forget(ConfirmAsync(&selecting)); }
    Task<> ConfirmAsync(IDeferredInvocation* selecting);

    IAuthService& _auth;
    AuthModel& _authModel;
    IPlayerPrefsRepository& _preferences;
    UserService& _userService;
    UserRemotePropertiesSaver& _saver;
    UserProgressPopups& _popups;
    ISceneLoader& _sceneLoader;
    Task<> _resolving;
    Task<> _notingSegments = DoneTask();
};
}
