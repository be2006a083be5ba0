/*
 * Takes a panel from closed to open and back. A panel is either loaded and registered first, or
 * found ready by TryOpen; both ways meet in Open, which shows it and hangs it on the parent window
 * if there is one. A set _view means open. ClosePanel asks the frame to hide the panel, and the
 * view's Closed event then leads to OnPanelClosed, where all ways of closing end.
 */
#include "ui/panels/base_panel_presenter.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
PanelPresenter::PanelPresenter(UIFrame& frame, std::string panelId, const ViewType& viewType)
    : _screen(frame, viewType)
    , _panelId(std::move(panelId))
{
}

ViewOpeningStatus PanelPresenter::ViewOpeningStatus() const
{
    using enum velmora::ViewOpeningStatus;
    return _view ? Open : _screen.IsLoadingOrLoaded() ? Opening : Closed;
}

Task<bool> PanelPresenter::TryInstantiateAndOpenAsync(std::shared_ptr<PanelProperties> properties,
                                                      IUIFrameWindowPresenter* parentWindowPresenter,
                                                      CancellationToken token)
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
    {
        LogWarning("{} {}", _screen.ViewTypeName(), _view ? "already open" : "is opening");
        co_return false;
    }
    try
    {
        co_return co_await LoadAndShow(std::move(properties), parentWindowPresenter, std::move(token));
    }
    catch (const OperationCancelled&)
    {
        // Cancellation goes to the caller without raising OpeningFailed.
        throw;
    }
    catch (...)
    {
        // With _view set, the panel on the screen is using the instance, so it must stay.
        if (!_view)
            _screen.TakeAway();
        Tell(PanelId(), OpeningFailed, std::current_exception());
        throw;
    }
}

Task<bool> PanelPresenter::LoadAndShow(std::shared_ptr<PanelProperties> properties,
                                       IUIFrameWindowPresenter* parentWindowPresenter, CancellationToken token)
{
    // Held across the load, because Open uses the raw pointer again after it.
    KeptPresenter parent(parentWindowPresenter);
    auto wait = [token = std::move(token)](ScreenLoad load)
    { return WaitUntil([load] { return load.IsDone(); }, token); };
    auto panel =
        co_await _screen.LoadAsync(PanelId(), {PanelInstantiating, PanelInstantiated, PanelInstantiateFailed}, wait);
    _screen.Frame().RegisterScreen(PanelId(), *panel);
    co_return Open(std::move(properties), parentWindowPresenter);
}

bool PanelPresenter::TryOpen(std::shared_ptr<PanelProperties> properties,
                             IUIFrameWindowPresenter* parentWindowPresenter)
{
    try
    {
        return Open(std::move(properties), parentWindowPresenter);
    }
    catch (...)
    {
        LogWarning("{}", Describe(std::current_exception()));
        Tell(PanelId(), OpeningFailed, std::current_exception());
        return false;
    }
}

bool PanelPresenter::Open(std::shared_ptr<PanelProperties> properties, IUIFrameWindowPresenter* parentWindowPresenter)
{
    // Checked again, as the panel may have been opened by TryOpen while this load was on its way.
    if (_view)
    {
        LogWarning("{} already open", _screen.ViewTypeName());
        return false;
    }
    _properties = std::move(properties);
    Show();
    if (!parentWindowPresenter)
        return true;
    // The window may have closed during the load or in a handler called by Show. The panel just
    // shown is then closed again.
    if (!parentWindowPresenter->IsWindowOpen())
    {
        OnPanelClosed();
        return false;
    }
    Attach(*parentWindowPresenter);
    return true;
}

void PanelPresenter::Show()
{
    _view = static_cast<BasePanel&>(_screen.Find(PanelId()));
    // A panel that can't be shown doesn't stay half open.
    Disposable giveUp([this] { OnPanelClosed(); });
    // _view is set before this, so InitView can use it, and handlers of PanelOpening find the view
    // filled.
    InitView();
    Tell(PanelId(), PanelOpening);
    SubscribeToView();
    // The view's own priority replaces what the caller put there, and must be in place before
    // ShowPanel gets the properties.
    if (_properties)
        _properties->priority = _view->Priority();
    _screen.Frame().ShowPanel(PanelId(), _properties);
    giveUp.Cancel();
}

void PanelPresenter::Attach(IUIFrameWindowPresenter& parent)
{
    // The window's closing starts the panel's way out. Its end closes the panel for good, and does
    // nothing if that has happened already.
    parent.WindowClosing.Add(this, &PanelPresenter::ClosePanel);
    parent.WindowClosed.Add(this, &PanelPresenter::OnPanelClosed);
    _parentWindowPresenter = Disposable(WhileAlive(&parent,
                                                   [this, &parent]
                                                   {
                                                       parent.WindowClosing.Remove(this, &PanelPresenter::ClosePanel);
                                                       parent.WindowClosed.Remove(this, &PanelPresenter::OnPanelClosed);
                                                   }));
    _ownPlace = _view->Object().Parent();
    // It lies there as it did among the panels: the window may only just begin to grow.
    _view->Object().SetParent(&parent.ViewSceneObject(), false);
}

void PanelPresenter::SubscribeToView()
{
    if (!_view)
        return;
    auto* view = _view.Get();
    view->Opened.Add(view, Keeping(this, &PanelPresenter::OnOpened));
    view->Closed.Add(view, Keeping(this, &PanelPresenter::OnPanelClosed));
}

void PanelPresenter::UnsubscribeFromView()
{
    _viewListeners.End();
    // Closed isn't removed here: OnPanelClosed does that itself before it calls this.
    if (_view)
        _view->Opened.Remove(_view.Get());
}

void PanelPresenter::ClosePanel()
{
    Tell(PanelId(), PanelClosing);
    // _view stays set until the view raises Closed. Without a view the frame is asked by the
    // panel's id.
    _screen.Frame().HidePanel(_view ? _view->ScreenId() : PanelId());
}

void PanelPresenter::ClosePanelImmediately()
{
    Tell(PanelId(), PanelClosing);
    OnPanelClosed();
}

void PanelPresenter::OnPanelClosed()
{
    if (!_view)
        return;
    // The listeners dropped below were added with Keeping, so the presenter is held here until the
    // method is through.
    KeptPresenter kept(this);
    // Goes before HidePanel: a Closed raised from there would enter this method again while _view
    // is still set.
    _view->Closed.Remove(_view.Get());
    _parentWindowPresenter.Dispose();
    UnsubscribeFromView();
    _screen.Frame().HidePanel(_view->ScreenId(), false);
    // The window it hung on is about to be destroyed, and a panel of the scene is needed again.
    if (auto* place = std::exchange(_ownPlace, nullptr).Get())
        _view->Object().SetParent(place, false);
    // Kept until the method returns, so it outlasts the handlers of PanelClosed.
    auto asset = _screen.TakeAway();
    _properties = nullptr;
    _view = nullptr;
    Tell(PanelId(), PanelClosed);
}

bool PanelPresenter::TryChangePanelId(std::string id)
{
    // Loading, registering, showing and hiding all go by the id, so it must stay the same from the
    // load to the close.
    if (IsOpenOrOpening(ViewOpeningStatus()))
    {
        LogWarning("{} already open. PanelId can not be changed right now", _screen.ViewTypeName());
        return false;
    }
    SetPanelId(std::move(id));
    return true;
}
}
