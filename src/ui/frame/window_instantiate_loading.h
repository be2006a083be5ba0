#pragma once

#include "animation/effect.h"
#include "engine/base/ordered_map.h"
#include "engine/scene/template.h"
#include "engine/screens/ui_frame.h"
#include "ui/frame/ui_frame_window_presenters.h"

namespace velmora
{
// The sign that a window is on its way, for those that take a while.
class WindowInstantiateLoadingPresenter : public IInitializable
{
public:
    static constexpr char SceneObjectName[] = "WindowInstantiateLoading";

    WindowInstantiateLoadingPresenter(const Template<Effect>& loadingViewTemplate, UIFrame& uiFrame)
        : _loadingViewTemplate(loadingViewTemplate)
        , _uiFrame(uiFrame)
    {
    }
    void Initialize() override;

    void ShowLoading();
    void HideLoading();

private:
    const Template<Effect> _loadingViewTemplate;
    Ref<UIFrame> _uiFrame;
    Ref<Effect> _loadingView;
};

// Shows the sign while any window is being loaded.
class WindowInstantiateLoadingController : public IInitializable
{
public:
    WindowInstantiateLoadingController(WindowInstantiateLoadingPresenter& windowInstantiateLoadingPresenter,
                                       UIFrameWindowPresentersRepository& uiFrameWindowPresentersRepository)
        : _windowInstantiateLoadingPresenter(windowInstantiateLoadingPresenter)
        , _uiFrameWindowPresentersRepository(uiFrameWindowPresentersRepository)
    {
    }
    void Initialize() override;

private:
    void OnPresenterRegistered(IUIFrameWindowPresenter& presenter);
    void OnPresenterUnRegistered(IUIFrameWindowPresenter& presenter);
    void Lock(IUIFrameWindowPresenter& presenter);
    void Unlock(IUIFrameWindowPresenter& presenter);

    WindowInstantiateLoadingPresenter& _windowInstantiateLoadingPresenter;
    UIFrameWindowPresentersRepository& _uiFrameWindowPresentersRepository;
    OrderedSet<IUIFrameWindowPresenter*> _locks; // those whose window is being loaded
};
}
