#include "ui/frame/ui_frame_project_installer.h"

#include "ui/frame/ui_frame_repository.h"
#include "ui/frame/window_instantiate_loading.h"

namespace velmora
{
// In this order they start: the sign for loading windows hears of every presenter.
void UIFrameProjectInstaller::InstallBindings(Container& container)
{
    container.BindInstance(_uiFrame);
    container.BindInstance(_uiFrameDarkenBackground);
    container.Bind<UIFrameRepository>();
    container.Bind<UIFrameWindowPresentersRepository>();
    container.Bind<WindowInstantiateLoadingController>();
    container.Bind<WindowInstantiateLoadingPresenter>().With(
        _windowInstantiateLoadingTemplate);
    container.Bind<UIFrameWindowPresentersRepositoryRegistrar>()
        .CopyIntoSubContainers();
}
}
