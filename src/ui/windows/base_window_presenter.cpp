/*
 * Runs one window from opening to closing. Opening either loads the template first or takes a
 * window that stands ready, and both ways meet in Show, which finds the view, fills it and hands
 * it to the frame. A click on a button leads through an approval to CloseWindow, which asks the
 * frame to close. The view's closed event then brings OnWindowClosed, which lets go of view and
 * properties. The window counts as open just as long as _view is set.
 */
#include "ui/windows/base_window_presenter.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"
#include "ui/event_wait.h"

namespace velmora
{
WindowPresenter::WindowPresenter(UIFrame& frame, std::string windowId, const ViewType& viewType)
    : _screen(frame, viewType)
    , _windowId(std::move(windowId))
{
}

void WindowPresenter::RefuseWhileOpen() const
{
    if (IsWindowOpen())
        throw std::logic_error(fmt::format("{} already open", _screen.ViewTypeName()));
}

Task<> WindowPresenter::InstantiateAndOpenAsync(std::shared_ptr<WindowProperties> properties,
                                                std::optional<std::string> openingTrigger, CancellationToken token)
{
    RefuseWhileOpen();
    // The check above sees only a view that is there. This one catches a second call while the
    // first still loads.
    if (_screen.IsLoadingOrLoaded())
        throw std::logic_error(fmt::format("{} is opening", _screen.ViewTypeName()));
    _properties = std::move(properties);
    _openingTrigger = std::move(openingTrigger);
    try
    {
        co_await LoadAndShow(std::move(token));
    }
    catch (const OperationCancelled&)
    {
        // A cancelled opening is no failure, so OpeningFailed isn't raised for it.
        throw;
    }
    catch (...)
    {
        // The failure may be that Open showed the window in the meantime. Its screen must then
        // stay.
        if (!IsWindowOpen())
            _screen.TakeAway();
        Tell(_windowId, OpeningFailed, std::current_exception());
        throw;
    }
}

Task<> WindowPresenter::LoadAndShow(CancellationToken token)
{
    auto window =
        co_await _screen.LoadAsync(WindowId(), {WindowInstantiating, WindowInstantiated, WindowInstantiateFailed},
                                   [=, this](ScreenLoad load) { return InstantiateAssets(token, load); });
    _screen.Frame().RegisterScreen(WindowId(), *window);
    // Asked again, because the window may have been opened during the wait for the template.
    RefuseWhileOpen();
    Show();
}

Task<> WindowPresenter::InstantiateAssets(CancellationToken token, ScreenLoad load)
{
    // The condition holds its own copy of load, since it is still asked after this function has
    // returned.
    return WaitUntil([load] { return load.IsDone(); }, std::move(token));
}

Task<bool> WindowPresenter::TryInstantiateAndOpenAsync(std::shared_ptr<WindowProperties> properties,
                                                       std::optional<std::string> openingTrigger,
                                                       CancellationToken token)
{
    try
    {
        co_await InstantiateAndOpenAsync(std::move(properties), std::move(openingTrigger), std::move(token));
        co_return true;
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogWarning("{}", Describe(std::current_exception()));
    }
    co_return false;
}

Task<bool> WindowPresenter::ShowUntilClosedAsync(std::shared_ptr<WindowProperties> properties,
                                                 std::optional<std::string> openingTrigger, CancellationToken token)
{
    if (!co_await TryInstantiateAndOpenAsync(std::move(properties), std::move(openingTrigger), token))
        co_return false;
    // A listener may have closed the window while it opened. Its WindowClosed would then be past,
    // and the wait could go on forever.
    if (IsWindowOpen())
        co_await EventWait(WindowClosed).Wait(std::move(token));
    co_return true;
}

void WindowPresenter::Open(std::shared_ptr<WindowProperties> properties, std::optional<std::string> openingTrigger)
{
    // Comes before the assignments, or a refused call would replace the properties and the trigger
    // of the open window. Outside the try, it doesn't raise OpeningFailed either.
    RefuseWhileOpen();
    _openingTrigger = std::move(openingTrigger);
    _properties = std::move(properties);
    try
    {
        Show();
    }
    catch (...)
    {
        Tell(_windowId, OpeningFailed, std::current_exception());
        throw;
    }
}

bool WindowPresenter::TryOpen(std::shared_ptr<WindowProperties> properties, std::optional<std::string> openingTrigger)
{
    try
    {
        Open(std::move(properties), std::move(openingTrigger));
        return true;
    }
    catch (...)
    {
        LogWarning("{}", Describe(std::current_exception()));
        return false;
    }
}

void WindowPresenter::Show()
{
    // From here on the window counts as open, so InitView and those who hear WindowOpening can use
    // the view.
    _view = static_cast<BaseWindow&>(_screen.Find(WindowId()));
    // A window that can't be shown doesn't stay half open.
    Disposable giveUp([this] { OnWindowClosed(); });
    InitView();
    Tell(_windowId, WindowOpening);
    // Must come before OpenWindow, so that a WindowOpened raised during that call isn't missed.
    SubscribeToView();
    _screen.Frame().OpenWindow(WindowId(), _properties);
    // An exception before this line runs OnWindowClosed, so WindowClosed is raised for a window
    // that failed to show, too.
    giveUp.Cancel();
}

void WindowPresenter::SubscribeToView()
{
    if (!_view)
        return;
    auto* view = _view.Get();
    // The view is its own listener here, and UnsubscribeFromView removes by that key. Others who
    // listen to the view under their own key stay.
    view->ContinueButtonClicked.Add(view, Keeping(this, &WindowPresenter::OnContinueButtonClicked));
    view->CloseButtonClicked.Add(view, Keeping(this, &WindowPresenter::OnCloseButtonClicked));
    view->WindowOpened.Add(view, Keeping(this, &WindowPresenter::OnWindowOpened));
    view->WindowClosed.Add(view, Keeping(this, &WindowPresenter::OnWindowClosed));
    _unsubscribedFromView = false;
}

void WindowPresenter::UnsubscribeFromView()
{
    _viewListeners.End();
    if (auto* view = _view.Get())
    {
        // WindowClosed keeps its listener, because the end of the way out still has to bring
        // OnWindowClosed.
        view->WindowOpened.Remove(view);
        view->ContinueButtonClicked.Remove(view);
        view->CloseButtonClicked.Remove(view);
    }
    _unsubscribedFromView = true;
}

void WindowPresenter::OnCloseButtonClicked()
{
    // Those who listen to the presenter's event come first. The window closes only when the
    // approved method is called.
    Invoke(CloseButtonClicked, Keeping(this, &WindowPresenter::OnCloseButtonClickApproved));
}

void WindowPresenter::OnContinueButtonClicked()
{
    Invoke(ContinueButtonClicked, Keeping(this, &WindowPresenter::OnContinueButtonClickApproved));
}

void WindowPresenter::CloseWindow(bool animate)
{
    if (!_view)
        return LogError("View is null");
    Tell(_windowId, WindowClosing);
    // Whoever heard WindowClosing may have closed the window already, and the view is gone then.
    if (!_view)
        return LogError("View is null before unsubscribe");
    UnsubscribeFromView();
    _screen.Frame().CloseWindow(_view->ScreenId(), animate);
}

void WindowPresenter::OnWindowClosed()
{
    if (!_view)
        return;
    // Removing listeners and telling others could let go of the last holder of this presenter
    // while its members are still in use.
    KeptPresenter kept(this);
    if (!_unsubscribedFromView)
        UnsubscribeFromView();
    _view->WindowClosed.Remove(_view.Get());
    // The local holds what was taken away until the method ends, so past the listeners of
    // WindowClosed.
    auto asset = _screen.TakeAway();
    // Cleared before WindowClosed is told, so that a listener can open the same window again at
    // once without being refused.
    _view = nullptr;
    _properties = nullptr;
    Tell(_windowId, WindowClosed);
}

bool WindowPresenter::TryChangeWindowId(std::string id)
{
    if (IsWindowOpen())
    {
        LogWarning("{} already open. WindowId can not be changed right now", _screen.ViewTypeName());
        return false;
    }
    _windowId = std::move(id);
    return true;
}
}
