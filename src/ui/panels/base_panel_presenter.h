#pragma once

#include "ui/panels/base_panel.h"
#include "ui/panels/ui_frame_panel_presenter.h"
#include "ui/screen_instance.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <exception>
#include <memory>

namespace velmora
{
// All of a panel's presenter that doesn't depend on the panel's class. Derive from BasePanelPresenter.
class PanelPresenter : public virtual IUIFramePanelPresenter
{
public:
    std::string PanelId() const override { return _panelId; }
    velmora::ViewOpeningStatus ViewOpeningStatus() const final;

    Event<> PanelOpened;  // it has come
    Event<> PanelOpening; // its view was found and is about to be shown
    Event<> PanelClosing; // somebody asked to close it
    Event<> PanelInstantiating;
    Event<> PanelInstantiated;
    Event<> PanelInstantiateFailed; // also when the load was cancelled
    Event<> PanelClosed;            // it has gone
    // The panel could not be shown. Whoever waits for it to open gets the same error.
    Event<std::exception_ptr> OpeningFailed;

    void ClosePanel() final;
    // Without its way out.
    void ClosePanelImmediately();
    // For panels that come in variants, each a template of its own. Only while the panel is closed.
    bool TryChangePanelId(std::string id);
    void ChangePanelId(std::string id) { TryChangePanelId(std::move(id)); }

protected:
    PanelPresenter(UIFrame& frame, std::string panelId, const ViewType& viewType);

    virtual void SetPanelId(std::string id) { _panelId = std::move(id); }
    // Fills the view from the properties, before anybody sees it.
    virtual void InitView() {}
    // Calls this presenter's method when something in the view is clicked or changed, while the panel is open, also
    // when the scene that opened it has ended. For InitView:
    //
    //     Listen(View()->BuyButton()->Clicked, &LivesPanelPresenter::OnBuyClicked);
    template <class T, class... Args, class... Params>
    void Listen(Event<Args...>& event, void (T::*method)(Params...))
    {
        _viewListeners.Add(event, static_cast<T*>(this), method);
    }
    // Listens to the view itself. Call the base too.
    virtual void SubscribeToView();
    virtual void UnsubscribeFromView();
    virtual void OnOpened() { PanelOpened.Raise(); }

    Task<bool> TryInstantiateAndOpenAsync(std::shared_ptr<PanelProperties> properties,
                                          IUIFrameWindowPresenter* parentWindowPresenter, CancellationToken token);
    bool TryOpen(std::shared_ptr<PanelProperties> properties, IUIFrameWindowPresenter* parentWindowPresenter);
    BasePanel* CurrentView() const { return _view.Get(); }
    const std::shared_ptr<PanelProperties>& CurrentProperties() const { return _properties; }

private:
    Component* AnyView() const final { return _view.Get(); }
    Task<bool> LoadAndShow(std::shared_ptr<PanelProperties> properties, IUIFrameWindowPresenter* parentWindowPresenter,
                           CancellationToken token);
    bool Open(std::shared_ptr<PanelProperties> properties, IUIFrameWindowPresenter* parentWindowPresenter);
    void Show();
    void Attach(IUIFrameWindowPresenter& parent);
    void OnPanelClosed();

    ScreenInstance _screen;
    ViewListeners _viewListeners;
    Disposable _parentWindowPresenter; // leaves it
    Ref<SceneObject> _ownPlace;        // where it lay before it was put on the window
    std::string _panelId;
    Ref<BasePanel> _view;
    std::shared_ptr<PanelProperties> _properties;
};

// Shows and hides one panel: a counter, a bar, a tooltip. It stands by itself, or belongs to a window and goes with it:
//
//     void OnWindowOpening() { Forget(_boosters.InstantiateAndOpenPanelAsync(nullptr, &_introWindow, _token)); }
//
// A feature derives from it as from BaseWindowPresenter. The panel is the template with the id's name, with a T at its
// root.
template <class T = BasePanel, class TP = PanelProperties>
class BasePanelPresenter : public PanelPresenter
{
public:
    // Nothing while the panel isn't open.
    Ref<T> View() const { return static_cast<T*>(CurrentView()); }
    std::shared_ptr<TP> Properties() const { return std::static_pointer_cast<TP>(CurrentProperties()); }

    // Loads the panel and shows it. False when it is open or on its way already, or its window isn't open any more.
    Task<bool> TryInstantiateAndOpenPanelAsync(std::shared_ptr<TP> properties = nullptr,
                                               IUIFrameWindowPresenter* parentWindowPresenter = nullptr,
                                               CancellationToken token = {})
    {
        return TryInstantiateAndOpenAsync(std::move(properties), parentWindowPresenter, std::move(token));
    }
    Task<> InstantiateAndOpenPanelAsync(std::shared_ptr<TP> properties = nullptr,
                                        IUIFrameWindowPresenter* parentWindowPresenter = nullptr,
                                        CancellationToken token = {})
    {
        co_await TryInstantiateAndOpenAsync(std::move(properties), parentWindowPresenter, std::move(token));
    }
    // For panels that stand ready in their scene.
    bool TryOpenPanel(std::shared_ptr<TP> properties = nullptr,
                      IUIFrameWindowPresenter* parentWindowPresenter = nullptr)
    {
        return TryOpen(std::move(properties), parentWindowPresenter);
    }
    void OpenPanel(std::shared_ptr<TP> properties = nullptr) { TryOpen(std::move(properties), nullptr); }

protected:
    BasePanelPresenter(UIFrame& frame, std::string panelId)
        : PanelPresenter(frame, std::move(panelId), ViewTypeOf<T>)
    {
        static_assert(std::derived_from<T, BasePanel> && std::derived_from<TP, PanelProperties>);
    }
};
}
