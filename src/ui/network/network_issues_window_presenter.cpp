#include "ui/network/network_issues_window_presenter.h"

#include "ui/presenter_waits.h"

namespace velmora
{
void NetworkIssuesWindowPresenter::Initialize()
{
    _networkReachabilityController.ConnectivityIssueReceived.Add(this, &NetworkIssuesWindowPresenter::ShowMessage);
}

void NetworkIssuesWindowPresenter::ShowMessage()
{
    if (!IsWindowOpenOrOpening())
        Forget(InstantiateAndOpenWindowAsync());
}

void NetworkIssuesWindowPresenter::OnContinueButtonClickApproved()
{
    BaseWindowPresenter::OnContinueButtonClickApproved();
    Forget(StartAnewAsync());
}

// The new start hides every window at once: this one goes first, so that the player sees that something happens.
Task<> NetworkIssuesWindowPresenter::StartAnewAsync()
{
    constexpr double LongestWay = 1;
    co_await WasCancelled(WaitWindowClosedAsync(*this, LongestWay));
    co_await _sceneLoader.ExecuteAsync(SceneNames::Init);
}
}
