/*
 * Links the loading screen to the tips: it hears of each new loading view and lets the model
 * choose what the view shows. Tips appear only on views made after Initialize has subscribed.
 */
#pragma once

#include "account/user_model.h"
#include "lobby/loading_tips/loading_tip_model.h"
#include "ui/loading/loading_presenter.h"

namespace velmora
{
// Gives the player something to read on the way into a level.
class LoadingTipController : public IInitializable
{
public:
    LoadingTipController(LoadingPresenter& loadingPresenter, const IUserModel& user, LoadingTipModel& model)
        : _loadingPresenter(loadingPresenter)
        , _user(user)
        , _model(model)
    {
    }
    void Initialize() override
    {
        _loadingPresenter.LoadingViewInstantiated.Add(this, &LoadingTipController::OnLoadingViewInstantiated);
    }

private:
    void OnLoadingViewInstantiated(BaseLoadingView& view, const std::string& taskName);

    LoadingPresenter& _loadingPresenter;
    const IUserModel& _user;
    // Not const, unlike the user, because showing a tip is also recorded here.
    LoadingTipModel& _model;
};
}
