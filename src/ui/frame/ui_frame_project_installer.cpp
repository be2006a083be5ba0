#include "animation/effect.h"
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/template.h"
#include "ui/canvas/canvas_camera_assigner.h"
#include "ui/canvas/fade_effect.h"
#include "ui/frame/ui_frame_darken_background.h"
#include "ui/frame/ui_frame_repository.h"
#include "ui/frame/ui_frame_window_presenters.h"
#include "ui/frame/window_instantiate_loading.h"

namespace velmora
{
namespace
{
// Brings into the project the frame in which every screen of the game appears, and what keeps track of the windows in
// it. The frame and its camera stand in the project's scene.
class UIFrameProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        BindFromScene<UIFrame>(container);
        BindFromScene<UIFrameDarkenBackground>(container);
        auto& frame = container.Resolve<UIFrame>();
        container.BindInstance(Ref(frame.MainCanvas().GetCamera())).Id(CameraConfig::UICameraId);
        container.Bind<UIFrameRepository>();
        InstallWindowPresenters(container);

        container.Bind<FadeEffectView>().From(
            [&frame](Container&) -> FadeEffectView&
            { return Template<FadeEffectView>("FadeEffect").Create(&frame.Object()); });
        container.Bind<FadeEffectPresenter>();
    }

private:
    // In this order they start: the sign for loading windows hears of every presenter.
    static void InstallWindowPresenters(Container& container)
    {
        container.Bind<UIFrameWindowPresentersRepository>();
        container.Bind<WindowInstantiateLoadingController>();
        container.Bind<WindowInstantiateLoadingPresenter>().With(Template<Effect>("WindowInstantiateLoading"));
        container.Bind<UIFrameWindowPresentersRepositoryRegistrar>().CopyIntoSubContainers();
    }
};
const RegisterNamed<IInstaller, UIFrameProjectInstaller> UIFrameProjectInstallerRegistered;
}
}
