#pragma once

#include "account/cloud_save/user_progress_resolver.h"

namespace velmora
{
// Shows the player what happens while they sign in, and signs them out. Sees to it that somebody is always signed in.
class AuthController : public IInitializable
{
public:
    AuthController(CancellationToken lifetimeToken, IAuthService& auth, AuthModel& authModel,
                   LoginFailedPresenter& loginFailed, AuthLoadingPopupPresenter& loading,
                   UserProgressResolver& resolver, UserRemotePropertiesSaver& saver)
        : _lifetimeToken(std::move(lifetimeToken))
        , _auth(auth)
        , _authModel(authModel)
        , _loginFailed(loginFailed)
        , _loading(loading)
        , _resolver(resolver)
        , _saver(saver)
    {
    }
    void Initialize() override;
    // The account keeps what was reached by now. The player goes on from there as a guest.
    Task<> SignOutAsync();

private:
    void OnConnectingProvider() { _connecting = _loading.Show(); }
    void OnProviderConnected(bool isConnected);
    Task<> StaySignedInAsync();

    CancellationToken _lifetimeToken;
    IAuthService& _auth;
    AuthModel& _authModel;
    LoginFailedPresenter& _loginFailed;
    AuthLoadingPopupPresenter& _loading;
    UserProgressResolver& _resolver;
    UserRemotePropertiesSaver& _saver;
    Disposable _connecting;
};
}
