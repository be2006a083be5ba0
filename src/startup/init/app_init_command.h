#pragma once

#include "startup/init/app_init_loading.h"
#include "startup/init/app_tracking_permission.h"
#include "startup/terms/terms_and_conditions_popup_presenter.h"
#include "ui/network/network_issues_window_presenter.h"

#include <optional>

namespace velmora
{
// The start of the game, from the title to the first scene that the player sees. When it fails, a window tells them,
// and they can try again.
class AppInitCommand
{
public:
    AppInitCommand(CancellationToken lifetimeToken, IInitModel& model,
                   IAppTrackingTransparencyPermissionRequester& tracking, TermsAndConditionsPopupPresenter& terms,
                   AppInitLoading& loading, NetworkReachabilityController& reachability,
                   NetworkIssuesWindowPresenter& networkIssues)
        : _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _tracking(tracking)
        , _terms(terms)
        , _loading(loading)
        , _reachability(reachability)
        , _networkIssues(networkIssues)
    {
    }

    Event<> AppInitStarted;
    Event<> AppInitFinished; // well or not

    bool IsExecuting() const { return _execution.has_value(); }
    Task<> ExecuteAsync();

private:
    Task<> AskForConsentAsync(CancellationToken token);
    void EndExecution();

    CancellationToken _lifetimeToken;
    IInitModel& _model;
    IAppTrackingTransparencyPermissionRequester& _tracking;
    TermsAndConditionsPopupPresenter& _terms;
    AppInitLoading& _loading;
    NetworkReachabilityController& _reachability;
    NetworkIssuesWindowPresenter& _networkIssues;
    std::optional<CancellationSource> _execution;
    int _starts = 0;
};
}
