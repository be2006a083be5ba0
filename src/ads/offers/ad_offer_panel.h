/*
 * Gives offers that sit inside another window a common base. A click goes from the button to the
 * panel's event, and from there through the presenter's OnClicked to whoever listens to the
 * presenter. The controller asks its presenter to show the panel whenever the window's opening
 * event fires.
 */
#pragma once

#include "ads/providers/ad_info.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// "Watch for +3 moves": a row at the foot of a window. The window grows by it.
class AdOfferPanel : public BasePanel
{
public:
    static void Describe(Fields<AdOfferPanel>& fields);

    Event<> PlayAdButtonClicked;

    Button& PlayAdButton() const { return *_playAdButton; }
    void SetText(std::string text) { _text->SetText(std::move(text)); }
    void PutInto(SceneObject& window);

protected:
    void AddListeners() override;

private:
    void OnPlayAdButtonClicked()
    {
        if (IsVisible()) // it leaves with its window
            PlayAdButtonClicked();
    }

    Ref<Button> _playAdButton;
    Ref<Label> _text;
};

template <class T, class TP>
class AdOfferPanelPresenter : public BasePanelPresenter<T, TP>
{
public:
    Event<> PlayAdButtonClicked;

protected:
    using BasePanelPresenter<T, TP>::BasePanelPresenter;

    // An override has to call this one too, or clicks on the view never reach OnClicked.
    void InitView() override { this->Listen(this->View()->PlayAdButtonClicked, &AdOfferPanelPresenter::OnClicked); }
    Task<> ShowInAsync(std::shared_ptr<TP> properties, IUIFrameWindowPresenter* window, CancellationToken token)
    {
        // The panel moves into the window only after it has opened; if opening fails, the window
        // is left as it is.
        if (co_await this->TryInstantiateAndOpenPanelAsync(std::move(properties), window, std::move(token)))
            this->View()->PutInto(window->ViewSceneObject());
    }
    virtual void OnClicked() { PlayAdButtonClicked(); }
};

// Brings an offer into its window whenever that opens.
template <class Presenter, class Window>
class AdOfferPanelController : public IInitializable
{
public:
    AdOfferPanelController(Presenter& presenter, Window& window)
        : _presenter(presenter)
        , _window(window)
    {
    }
    void Initialize() override { _window.WindowOpening.Add(this, &AdOfferPanelController::OnWindowOpening); }

private:
    // Presenter needs a ShowPanelAsync that takes the window. The window's opening doesn't wait
    // for that task.
    void OnWindowOpening() { Forget(_presenter.ShowPanelAsync(&_window)); }

    Presenter& _presenter;
    Window& _window;
};
}
