#include "account/popups/auth_loading_popup_presenter.h"

#include "ui/presenter_waits.h"

namespace velmora
{
Disposable AuthLoadingPopupPresenter::Show()
{
    _holds++;
    if (!_open || _open.IsDone())
        _open = KeepOpenAsync();
    return Disposable(WhileAlive(this, [this] { _holds--; }));
}

Task<> AuthLoadingPopupPresenter::WaitUntilShownAsync() const
{
    co_await WaitUntil([this] { return IsWindowOpen() || _open.IsDone(); });
}

Task<> AuthLoadingPopupPresenter::KeepOpenAsync()
{
    // The one before may still be on its way out.
    co_await WaitWindowClosedAsync(*this);
    if (!co_await TryInstantiateAndOpenWindowAsync())
        co_return;
    // A new scene puts away all windows.
    co_await WaitUntil([this] { return _holds == 0 || !IsWindowOpen(); });
    if (IsWindowOpen())
        CloseWindow(true);
}
}
