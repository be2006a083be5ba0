#pragma once

#include "ui/event_wait.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/base_window_presenter.h"

// Waits for windows and panels that somebody else opens or closes. Who opens a popup and waits until it has closed
// calls its ShowAsync.
//
// A wait with a token ends as cancelled with it. Times are real, also while the game stands still. Who waits for
// something to open that can't be shown gets the error.
namespace velmora
{
// ---- Windows. A window that is there already, or gone already, ends the wait at once. The result is the view: none
// after it has closed.

template <class T, class TP>
Task<Ref<T>> WaitWindowOpenedAsync(BaseWindowPresenter<T, TP>& presenter, CancellationToken token)
{
    if (!presenter.IsWindowOpen())
        co_await EventWait(presenter.WindowOpened).Unless(presenter.OpeningFailed).Wait(std::move(token));
    co_return presenter.View();
}

// Too late is the error TimedOut.
template <class T, class TP>
Task<Ref<T>> WaitWindowOpenedAsync(BaseWindowPresenter<T, TP>& presenter, double timeoutSeconds)
{
    if (!presenter.IsWindowOpen())
        co_await EventWait(presenter.WindowOpened).Unless(presenter.OpeningFailed).WaitOrFail(timeoutSeconds);
    co_return presenter.View();
}

template <class T, class TP>
Task<Ref<T>> WaitWindowClosedAsync(BaseWindowPresenter<T, TP>& presenter, CancellationToken token)
{
    if (presenter.IsWindowOpen())
        co_await EventWait(presenter.WindowClosed).Wait(std::move(token));
    co_return presenter.View();
}

// Too late is a cancellation.
template <class T, class TP>
Task<Ref<T>> WaitWindowClosedAsync(BaseWindowPresenter<T, TP>& presenter, std::optional<double> timeoutSeconds = {})
{
    if (presenter.IsWindowOpen())
        co_await EventWait(presenter.WindowClosed).WaitOrCancel(timeoutSeconds);
    co_return presenter.View();
}

// Opens a window of the scene and waits until it begins to go. One that can't be opened ends the wait at once.
template <class T>
Task<> TryOpenWindowAndWaitForCloseAsync(BaseWindowPresenter<T>& windowPresenter)
{
    if (!windowPresenter.TryOpenWindow())
        co_return;
    if (auto view = windowPresenter.View())
        co_await WaitUntil(
            [&windowPresenter]
            {
                auto view = windowPresenter.View();
                return !view || !view->IsWindowOpen();
            },
            view->Token());
}

// ---- All of them: whether anything lies over the lobby or the level. Nothing does where the frame has gone.

bool IsAnyWindowOpen(const Ref<UIFrame>& frame);
Task<> WaitAllWindowsClosedAsync(Ref<UIFrame> frame, CancellationToken token);

// ---- Views: the next time, whatever they do now. Too late is the error TimedOut.

Task<> WaitWindowOpenedAsync(BaseWindow& window, double timeoutSeconds);
Task<> WaitWindowClosedAsync(BaseWindow& window, double timeoutSeconds);

// ---- Panels, as windows. One whose template is still being loaded isn't closed yet.

template <class T, class TP>
Task<Ref<T>> WaitPanelOpenedAsync(BasePanelPresenter<T, TP>& presenter, CancellationToken token)
{
    if (presenter.ViewOpeningStatus() != ViewOpeningStatus::Open)
        co_await EventWait(presenter.PanelOpened).Unless(presenter.OpeningFailed).Wait(std::move(token));
    co_return presenter.View();
}

// Too late is the error TimedOut.
template <class T, class TP>
Task<Ref<T>> WaitPanelOpenedAsync(BasePanelPresenter<T, TP>& presenter, double timeoutSeconds)
{
    if (presenter.ViewOpeningStatus() != ViewOpeningStatus::Open)
        co_await EventWait(presenter.PanelOpened).Unless(presenter.OpeningFailed).WaitOrFail(timeoutSeconds);
    co_return presenter.View();
}

// Too late is the error TimedOut.
template <class T, class TP>
Task<Ref<T>> WaitPanelClosedAsync(BasePanelPresenter<T, TP>& presenter, double timeoutSeconds)
{
    if (presenter.ViewOpeningStatus() != ViewOpeningStatus::Closed)
        co_await EventWait(presenter.PanelClosed).Or(presenter.PanelInstantiateFailed).WaitOrFail(timeoutSeconds);
    co_return presenter.View();
}

// Too late is a cancellation.
template <class T, class TP>
Task<Ref<T>> WaitPanelClosedAsync(BasePanelPresenter<T, TP>& presenter, std::optional<double> timeoutSeconds = {})
{
    if (presenter.ViewOpeningStatus() != ViewOpeningStatus::Closed)
        co_await EventWait(presenter.PanelClosed).Or(presenter.PanelInstantiateFailed).WaitOrCancel(timeoutSeconds);
    co_return presenter.View();
}
}
