#pragma once

#include "ui/screen_instance.h"
#include "ui/windows/base_window.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <exception>
#include <memory>

namespace velmora
{
// All of a window's presenter that doesn't depend on the window's class. Derive from BaseWindowPresenter.
class WindowPresenter : public virtual IUIFrameWindowPresenter
{
public:
    SceneObject& ViewSceneObject() const final { return _view->Object(); }
    const std::optional<std::string>& OpeningTrigger() const final { return _openingTrigger; }
    std::string WindowId() const override { return _windowId; }
    bool IsWindowOpen() const final { return static_cast<bool>(_view); }
    bool IsWindowOpening() const final { return _screen.IsLoadingOrLoaded() && !IsWindowOpen(); }
    bool IsWindowOpenOrOpening() const { return IsWindowOpen() || IsWindowOpening(); }

    // The window could not be shown. Whoever waits for it to open gets the same error.
    Event<std::exception_ptr> OpeningFailed;

    void CloseWindow(bool animate) override;
    // For windows that come in variants, each a template of its own. Not while the window is open.
    bool TryChangeWindowId(std::string id);

protected:
    WindowPresenter(UIFrame& frame, std::string windowId, const ViewType& viewType);

    // Fills the view from the properties, before anybody sees it.
    virtual void InitView() {}
    // Calls this presenter's method when something in the view is clicked or changed, while the window is open, also
    // when the scene that opened it has ended. For InitView:
    //
    //     Listen(View()->BuyButton()->Clicked, &SettingsPresenter::OnBuyClicked);
    template <class T, class... Args, class... Params>
    void Listen(Event<Args...>& event, void (T::*method)(Params...))
    {
        _viewListeners.Add(event, static_cast<T*>(this), method);
    }
    // Listens to the view itself. Call the base too.
    virtual void SubscribeToView();
    virtual void UnsubscribeFromView();
    virtual void OnWindowOpened() { WindowOpened.Raise(); }
    // The player's clicks, before others are asked.
    virtual void OnCloseButtonClicked();
    virtual void OnContinueButtonClicked();
    // Nobody holds or vetoes them any more.
    virtual void OnCloseButtonClickApproved() { CloseWindow(true); }
    virtual void OnContinueButtonClickApproved() { CloseWindow(true); }
    // Waits for the window's template. Override it to load more, and wait for all together.
    virtual Task<> InstantiateAssets(CancellationToken token, ScreenLoad load);

    Task<> InstantiateAndOpenAsync(std::shared_ptr<WindowProperties> properties,
                                   std::optional<std::string> openingTrigger, CancellationToken token);
    Task<bool> TryInstantiateAndOpenAsync(std::shared_ptr<WindowProperties> properties,
                                          std::optional<std::string> openingTrigger, CancellationToken token);
    Task<bool> ShowUntilClosedAsync(std::shared_ptr<WindowProperties> properties,
                                    std::optional<std::string> openingTrigger, CancellationToken token);
    void Open(std::shared_ptr<WindowProperties> properties, std::optional<std::string> openingTrigger);
    bool TryOpen(std::shared_ptr<WindowProperties> properties, std::optional<std::string> openingTrigger);
    BaseWindow* CurrentView() const { return _view.Get(); }
    const std::shared_ptr<WindowProperties>& CurrentProperties() const { return _properties; }

private:
    void RefuseWhileOpen() const;
    Task<> LoadAndShow(CancellationToken token);
    void Show();
    void OnWindowClosed();

    ScreenInstance _screen;
    ViewListeners _viewListeners;
    bool _unsubscribedFromView = false;
    std::optional<std::string> _openingTrigger;
    std::string _windowId;
    Ref<BaseWindow> _view;
    std::shared_ptr<WindowProperties> _properties;
};

// Opens and closes one window of the game. A feature derives from it and binds it in its installer; the window itself
// is the template with the id's name, assets/templates/ui/windows/SettingsPopup.json, with a T at its root.
//
//     class SettingsPresenter : public BaseWindowPresenter<SettingsPopup>
//     {
//     public:
//         explicit SettingsPresenter(UIFrame& frame) : BaseWindowPresenter(frame, "SettingsPopup") {}
//
//     protected:
//         void InitView() override
//         {
//             View()->Version().SetText("1.2");
//             Listen(View()->HelpButton()->Clicked, &SettingsPresenter::OnHelpClicked);
//         }
//     };
//
//     co_await settings.ShowAsync(token);
//
// Other waits are in presenter_waits.h.
template <class T = BaseWindow, class TP = WindowProperties>
class BaseWindowPresenter : public WindowPresenter
{
public:
    // Nothing while the window isn't open.
    Ref<T> View() const { return static_cast<T*>(CurrentView()); }
    std::shared_ptr<TP> Properties() const { return std::static_pointer_cast<TP>(CurrentProperties()); }

    // Opens the window and ends when it has closed; false, at once, when it couldn't be shown. Once it is there, the
    // token ends only the wait.
    Task<bool> ShowAsync(std::shared_ptr<TP> properties = nullptr, std::optional<std::string> openingTrigger = {},
                         CancellationToken token = {})
    {
        return ShowUntilClosedAsync(std::move(properties), std::move(openingTrigger), std::move(token));
    }
    Task<bool> ShowAsync(CancellationToken token) { return ShowAsync(nullptr, {}, std::move(token)); }

    // Loads the window and opens it. Ends when it begins to show.
    Task<> InstantiateAndOpenWindowAsync(std::shared_ptr<TP> properties = nullptr,
                                         std::optional<std::string> openingTrigger = {}, CancellationToken token = {})
    {
        return InstantiateAndOpenAsync(std::move(properties), std::move(openingTrigger), std::move(token));
    }
    // The same; false when that was cancelled, or failed and was logged.
    Task<bool> TryInstantiateAndOpenWindowAsync(std::shared_ptr<TP> properties = nullptr,
                                                std::optional<std::string> openingTrigger = {},
                                                CancellationToken token = {})
    {
        return TryInstantiateAndOpenAsync(std::move(properties), std::move(openingTrigger), std::move(token));
    }
    // For windows that stand ready in their scene.
    void OpenWindow(std::shared_ptr<TP> properties = nullptr, std::optional<std::string> openingTrigger = {})
    {
        Open(std::move(properties), std::move(openingTrigger));
    }
    bool TryOpenWindow(std::shared_ptr<TP> properties = nullptr, std::optional<std::string> openingTrigger = {})
    {
        return TryOpen(std::move(properties), std::move(openingTrigger));
    }

protected:
    BaseWindowPresenter(UIFrame& frame, std::string windowId)
        : WindowPresenter(frame, std::move(windowId), ViewTypeOf<T>)
    {
        static_assert(std::derived_from<T, BaseWindow> && std::derived_from<TP, WindowProperties>);
    }
};
}
