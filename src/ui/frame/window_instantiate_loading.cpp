#include "ui/frame/window_instantiate_loading.h"

namespace velmora
{
void WindowInstantiateLoadingPresenter::Initialize()
{
    _loadingView = _loadingViewTemplate.Create(&_uiFrame->Object());
    _loadingView->Object().SetName(SceneObjectName);
    _loadingView->Object().SetActive(false);
}

void WindowInstantiateLoadingPresenter::ShowLoading()
{
    _loadingView->Object().SetActive(true);
    _loadingView->Play();
}

void WindowInstantiateLoadingPresenter::HideLoading()
{
    _loadingView->Cancel();
    _loadingView->Object().SetActive(false);
}

void WindowInstantiateLoadingController::Initialize()
{
    _uiFrameWindowPresentersRepository.PresenterRegistered.Add(
        this, &WindowInstantiateLoadingController::OnPresenterRegistered);
    _uiFrameWindowPresentersRepository.PresenterUnRegistered.Add(
        this, &WindowInstantiateLoadingController::OnPresenterUnRegistered);
}

void WindowInstantiateLoadingController::OnPresenterRegistered(IUIFrameWindowPresenter& presenter)
{
    presenter.WindowInstantiating.Add(this, [this, &presenter] { Lock(presenter); });
    presenter.WindowInstantiated.Add(this, [this, &presenter] { Unlock(presenter); });
    presenter.WindowInstantiateFailed.Add(this, [this, &presenter] { Unlock(presenter); });
}

void WindowInstantiateLoadingController::OnPresenterUnRegistered(IUIFrameWindowPresenter& presenter)
{
    presenter.WindowInstantiating.Remove(this);
    presenter.WindowInstantiated.Remove(this);
    presenter.WindowInstantiateFailed.Remove(this);
    Unlock(presenter);
}

void WindowInstantiateLoadingController::Lock(IUIFrameWindowPresenter& presenter)
{
    _locks.Add(&presenter);
    if (_locks.size() == 1)
        _windowInstantiateLoadingPresenter.ShowLoading();
}

void WindowInstantiateLoadingController::Unlock(IUIFrameWindowPresenter& presenter)
{
    _locks.Remove(&presenter);
    if (_locks.empty())
        _windowInstantiateLoadingPresenter.HideLoading();
}
}
