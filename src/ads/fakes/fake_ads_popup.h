/*
 * Declares the popup and the banner strip that take the place of real ads, each with its
 * presenter. A provider hands the popup a FakeAdsPopupProperties and keeps hold of it, so the
 * object carries the request in and the tester's answer out.
 */
#pragma once

#include "ads/loading/ads_loading_model.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
struct FakeAdsPopupProperties : WindowProperties
{
    std::string AdUnitId;
    // The namespace is spelled out because each member bears the name of its type, which a class
    // may not use in both senses unqualified.
    velmora::AdFormat AdFormat{};
    velmora::AdPlacement AdPlacement{};
    velmora::AdStatus AdStatus{}; // unknown until the tester has answered
};

// In place of a full-screen ad it asks the tester what becomes of it.
class FakeAdsPopup : public BaseWindow
{
public:
    static void Describe(Fields<FakeAdsPopup>& fields);
    Button& FailDisplayButton() const { return *_failDisplayButton; }

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _adFormatValue;
    Ref<Label> _adPlacementValue;
    Ref<Button> _failDisplayButton;
};

class FakeAdsPopupPresenter : public BaseWindowPresenter<FakeAdsPopup, FakeAdsPopupProperties>
{
public:
    FakeAdsPopupPresenter(UIFrame& frame, AdsLoadingModel& model)
        : BaseWindowPresenter(frame, "FakeAdsPopup")
        , _model(model)
    {
    }

protected:
    void InitView() override
    {
        // This button doesn't settle the ad on screen. It sets no status, so the tester still has
        // to continue or close.
        Listen(View()->FailDisplayButton().Clicked, &FakeAdsPopupPresenter::OnFailDisplayButtonClicked);
    }
    void OnContinueButtonClickApproved() override;
    void OnCloseButtonClickApproved() override;

private:
    // The next one will find no ad.
    void OnFailDisplayButtonClicked() { _model.Clear(Properties()->AdFormat); }

    AdsLoadingModel& _model;
};

// A strip as high as a banner might be.
class FakeBanner : public BasePanel
{
public:
    static void Describe(Fields<FakeBanner>& fields);
    void Init(float bannerHeight, const std::string& adUnitId);

private:
    Ref<SceneObject> _bannerTransform;
    Ref<Label> _bannerTextField;
};

class FakeBannerPresenter : public BasePanelPresenter<FakeBanner>
{
public:
    explicit FakeBannerPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, "FakeBanner")
    {
    }
    // Takes the id by value: the coroutine needs it after its first wait, when a caller's string
    // might be gone.
    Task<> InstantiateAndOpenPanelAsync(float bannerHeight, std::string adUnitId);
};
}
