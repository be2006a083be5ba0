#pragma once

#include "engine/container/container.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <vector>

namespace velmora
{
// Every window presenter there is now, the project's and the scene's.
class UIFrameWindowPresentersRepository
{
public:
    Event<IUIFrameWindowPresenter&> PresenterRegistered;
    Event<IUIFrameWindowPresenter&> PresenterUnRegistered;

    void Register(IUIFrameWindowPresenter& presenter);
    void UnRegister(IUIFrameWindowPresenter& presenter);
    bool IsRegistered(const IUIFrameWindowPresenter& presenter) const;

private:
    std::vector<IUIFrameWindowPresenter*> _windowPresenters;
};

// Each container has one: it makes its container's presenters known for as long as that lives.
class UIFrameWindowPresentersRepositoryRegistrar : public IInitializable, public IDisposable
{
public:
    UIFrameWindowPresentersRepositoryRegistrar(All<IUIFrameWindowPresenter> uiFrameWindowPresenters,
                                               UIFrameWindowPresentersRepository& uiFrameWindowPresentersRepository);
    void Initialize() override;
    void Dispose() override;

private:
    All<IUIFrameWindowPresenter> _uiFrameWindowPresenters; // those of the parents too
    UIFrameWindowPresentersRepository& _uiFrameWindowPresentersRepository;
    std::vector<IUIFrameWindowPresenter*> _registeredUIFrameWindowPresenters;
};
}
