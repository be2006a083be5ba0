#pragma once

#include "startup/init/app_init_loading.h"
#include "startup/init/app_tracking_permission.h"
#include "startup/terms/terms_and_conditions_popup_presenter.h"
#include "ui/network/network_issues_window_presenter.h"

#include <optional>

namespace velmora
{
// The start of the game. It outlives its scene: the first one that the player sees takes its place meanwhile. When it
// fails, a window tells the player, who can try again.
class AppInitCommand
{
public:
    AppInitCommand(CancellationToken applicationToken, IInitModel& model,
                   IAppTrackingTransparencyPermissionRequester& tracking, TermsAndConditionsPopupPresenter& terms,
                   AppInitLoading& loading, NetworkReachabilityController& reachability,
                   NetworkIssuesWindowPresenter& networkIssues)
        : _applicationToken(std::move(applicationToken))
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

    CancellationToken _applicationToken;
    IInitModel& _model;
    IAppTrackingTransparencyPermissionRequester& _tracking;
    TermsAndConditionsPopupPresenter& _terms;
    AppInitLoading& _loading;
    NetworkReachabilityController& _reachability;
    NetworkIssuesWindowPresenter& _networkIssues;
    std::optional<CancellationSource> _execution;
};
}
