#pragma once

#include "account/auth/i_auth_service.h"
#include "account/user_model.h"
#include "level/features/features_model.h"
#include "lobby/intro/lobby_intro_popup_presenter.h"
#include "round/launch/level_launcher.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// What the first lobby after the start begins with: a greeting for whoever isn't sure to keep their progress, and the
// first level for whoever hasn't played it.
class LobbyIntroController : public IInitializable
{
public:
    LobbyIntroController(LobbyInitializedActionsQueue& queue, LobbyIntroPopupPresenter& popup,
                         const IFeaturesModel& features, IAuthService& auth, IUserModel& user, LevelLauncher& launcher)
        : _queue(queue)
        , _popup(popup)
        , _features(features)
        , _auth(auth)
        , _user(user)
        , _launcher(launcher)
    {
    }
    void Initialize() override;

private:
    Task<> ShowIntroPopupAsync(CancellationToken token);
    Task<> ShowRoomsIntroAsync();

    LobbyInitializedActionsQueue& _queue;
    LobbyIntroPopupPresenter& _popup;
    const IFeaturesModel& _features;
    IAuthService& _auth;
    IUserModel& _user;
    LevelLauncher& _launcher;
};
}
