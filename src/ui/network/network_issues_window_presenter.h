#pragma once

#include "foundation/scenes/scene_loader.h"
#include "ui/network/network_reachability_controller.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Tells the player that the game can't go on, for want of a network or anything else that it needs. Its button starts
// the game anew, so there is always a way on.
class NetworkIssuesWindowPresenter : public BaseWindowPresenter<>, public IInitializable
{
public:
    static constexpr const char* Id = ScreenIds::NetworkIssuesWindow;

    NetworkIssuesWindowPresenter(UIFrame& frame, NetworkReachabilityController& networkReachabilityController,
                                 ISceneLoader& sceneLoader)
        : BaseWindowPresenter(frame, Id)
        , _networkReachabilityController(networkReachabilityController)
        , _sceneLoader(sceneLoader)
    {
    }

    void Initialize() override;
    // Nothing while it is open or on its way: one window is enough for many failures.
    void ShowMessage();

protected:
    void OnContinueButtonClickApproved() override;

private:
    NetworkReachabilityController& _networkReachabilityController;
    ISceneLoader& _sceneLoader;
};
}
