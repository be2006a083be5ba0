/*
 * Opens one window on a connectivity issue, however many arrive while it is open or opening. Its
 * continue button runs the base's handling first and then loads the Init scene.
 */
#include "ui/network/network_issues_window_presenter.h"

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
    Forget(_sceneLoader.ExecuteAsync(SceneNames::Init));
}
}
