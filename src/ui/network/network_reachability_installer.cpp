#include "ui/network/network_reachability_installer.h"

#include "ui/network/network_issues_window_presenter.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, NetworkReachabilityInstaller> NetworkReachabilityInstallerRegistered;
}

void NetworkReachabilityInstaller::InstallBindings(Container& container)
{
    container.Bind<NetworkReachabilityController>();
    // Services run without windows, too.
    if (container.TryResolve<UIFrame>())
        container.Bind<NetworkIssuesWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
}
}
