#include "ui/frame/ui_frame_window_presenters.h"

#include <algorithm>

namespace velmora
{
void UIFrameWindowPresentersRepository::Register(IUIFrameWindowPresenter& presenter)
{
    _windowPresenters.push_back(&presenter);
    Tell("A window joins", PresenterRegistered, presenter);
}

void UIFrameWindowPresentersRepository::UnRegister(IUIFrameWindowPresenter& presenter)
{
    if (auto at = std::ranges::find(_windowPresenters, &presenter); at != _windowPresenters.end())
        _windowPresenters.erase(at);
    Tell("A window leaves", PresenterUnRegistered, presenter);
}

bool UIFrameWindowPresentersRepository::IsRegistered(const IUIFrameWindowPresenter& presenter) const
{
    return std::ranges::find(_windowPresenters, &presenter) != _windowPresenters.end();
}

UIFrameWindowPresentersRepositoryRegistrar::UIFrameWindowPresentersRepositoryRegistrar(
    All<IUIFrameWindowPresenter> uiFrameWindowPresenters,
    UIFrameWindowPresentersRepository& uiFrameWindowPresentersRepository)
    : _uiFrameWindowPresenters(std::move(uiFrameWindowPresenters))
    , _uiFrameWindowPresentersRepository(uiFrameWindowPresentersRepository)
{
}

void UIFrameWindowPresentersRepositoryRegistrar::Initialize()
{
    for (auto* presenter : _uiFrameWindowPresenters)
        if (!_uiFrameWindowPresentersRepository.IsRegistered(*presenter))
        {
            _uiFrameWindowPresentersRepository.Register(*presenter);
            _registeredUIFrameWindowPresenters.push_back(presenter);
        }
}

void UIFrameWindowPresentersRepositoryRegistrar::Dispose()
{
    for (auto* presenter : std::exchange(_registeredUIFrameWindowPresenters, {}))
        _uiFrameWindowPresentersRepository.UnRegister(*presenter);
}
}
