#pragma once

#include "analytics/send_analytics_controller.h"
#include "analytics/windows/bi_id_provider.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <functional>
#include <typeinfo>
#include <utility>
#include <vector>

namespace velmora
{
// Reports when one window is opened, closed and clicked.
class IWindowAnalyticsTracker
{
public:
    virtual ~IWindowAnalyticsTracker() = default;
    // Of windows with exactly this presenter.
    virtual const std::type_info& PresenterType() const = 0;
    // Listens from now on, until it is disposed: one that outlives scenes serves one after the other.
    virtual void Init() = 0;
    virtual void Dispose() = 0;
};

// What all of them report. Derive from WindowAnalyticsTracker.
class AnyWindowAnalyticsTracker : public IWindowAnalyticsTracker
{
public:
    static constexpr const char* ProceedButtonName = "ok_button";

    AnyWindowAnalyticsTracker(IUIFrameWindowPresenter& presenter, ISendAnalyticsController& sendAnalyticsController,
                              BiIdProvider& biIdProvider)
        : _presenter(presenter)
        , _sendAnalyticsController(sendAnalyticsController)
        , _biIdProvider(biIdProvider)
    {
    }
    const std::type_info& PresenterType() const override { return typeid(_presenter); }
    void Init() override;
    void Dispose() override;

protected:
    using Builder = AnalyticsEventParametersBuilder;

    // Until it is disposed. For a feature whose window has more to hear of than its two buttons, in Init:
    //
    //     WindowAnalyticsTracker::Init();
    //     Listen(Presenter().BreakButtonClicked, &PiggyBankTracker::OnBreakButtonClicked);
    template <class T, class... Args, class... Params>
    void Listen(Event<Args...>& event, void (T::*method)(Params...))
    {
        auto* tracker = static_cast<T*>(this);
        event.Add(tracker, method);
        _removals.push_back([&event, tracker, method] { event.Remove(tracker, method); });
    }
    virtual void OnCloseButtonClicked();
    virtual void OnContinueButtonClicked();
    // What this window tells besides.
    virtual void FillOpenEventParameters(Builder&) {}
    virtual void FillClosedEventParameters(Builder&) {}
    virtual void FillSucceedEventParameters(Builder&) {}

    // For a click on a button of its own.
    void TrackClick(const std::string& buttonName);
    Builder GetNewPopupBuilder() const;
    ISendAnalyticsController& SendAnalyticsController() const { return _sendAnalyticsController; }

private:
    void OnWindowOpening();
    void OnWindowOpened();

    IUIFrameWindowPresenter& _presenter;
    ISendAnalyticsController& _sendAnalyticsController;
    BiIdProvider& _biIdProvider;
    std::vector<std::function<void()>> _removals;
    long _openingFrame = 0;
    double _openingTime = 0;
};

// For a feature whose window has more to tell. Its installer binds it .As<IWindowAnalyticsTracker>():
//
//     class OfferTracker : public WindowAnalyticsTracker<OfferPresenter>
//     {
//     public:
//         using WindowAnalyticsTracker::WindowAnalyticsTracker;
//
//     protected:
//         void FillOpenEventParameters(Builder& builder) override { builder.SetPriceCoins(Presenter().Price()); }
//     };
template <class T>
class WindowAnalyticsTracker : public AnyWindowAnalyticsTracker
{
public:
    WindowAnalyticsTracker(T& presenter, ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider)
        : AnyWindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _presenter(presenter)
    {
    }
    const std::type_info& PresenterType() const final { return typeid(T); }

protected:
    T& Presenter() const { return _presenter; }

private:
    T& _presenter;
};
}
