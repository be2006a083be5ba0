#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "ui/network/network_issues_window_presenter.h"

namespace velmora
{
namespace
{
// Brings into the project what it knows and tells about a missing network.
class NetworkReachabilityInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<NetworkReachabilityController>();
        container.Bind<NetworkIssuesWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    }
};
const RegisterNamed<IInstaller, NetworkReachabilityInstaller> NetworkReachabilityInstallerRegistered;
}
}
