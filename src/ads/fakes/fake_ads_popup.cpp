/*
 * Fills the windows that stand for ads in tests and records what the tester chose. The popup's
 * presenter writes the choice into the shared properties, where the provider that opened it reads
 * the outcome. The banner only shows its ad unit and height.
 */
#include "ads/fakes/fake_ads_popup.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<FakeAdsPopup> FakeAdsPopupRegistered;
const RegisterComponent<FakeBanner> FakeBannerRegistered;
}

void FakeAdsPopup::Describe(Fields<FakeAdsPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("adFormatValue", &FakeAdsPopup::_adFormatValue);
    fields("adPlacementValue", &FakeAdsPopup::_adPlacementValue);
    fields("failDisplayButton", &FakeAdsPopup::_failDisplayButton);
}

void FakeAdsPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<FakeAdsPopupProperties>();
    // Properties of another kind, or none, leave both labels as they are.
    if (!properties)
        return;
    _adFormatValue->SetText(std::string(EnumName(properties->AdFormat)));
    _adPlacementValue->SetText(std::string(EnumName(properties->AdPlacement)));
}

void FakeAdsPopupPresenter::OnContinueButtonClickApproved()
{
    // Set before the base class goes on with the click, since the provider reads the status as
    // soon as the window has closed.
    Properties()->AdStatus = AdStatus::Success;
    BaseWindowPresenter::OnContinueButtonClickApproved();
}

void FakeAdsPopupPresenter::OnCloseButtonClickApproved()
{
    Properties()->AdStatus = AdStatus::Fail;
    BaseWindowPresenter::OnCloseButtonClickApproved();
}

void FakeBanner::Describe(Fields<FakeBanner>& fields)
{
    fields.Of<BasePanel>();
    fields("bannerTransform", &FakeBanner::_bannerTransform)("bannerTextField", &FakeBanner::_bannerTextField);
}

void FakeBanner::Init(float bannerHeight, const std::string& adUnitId)
{
    // Only the height changes; the width stays as it was laid out.
    _bannerTransform->SetSize({_bannerTransform->Placement().size.x, bannerHeight});
    _bannerTextField->SetText(fmt::format("Banner: adUnitId=\"{}\" height=\"{}px\"", adUnitId, bannerHeight));
}

Task<> FakeBannerPresenter::InstantiateAndOpenPanelAsync(float bannerHeight, std::string adUnitId)
{
    // The view is touched only once the panel has really opened.
    if (co_await TryInstantiateAndOpenPanelAsync())
        View()->Init(bannerHeight, adUnitId);
}
}
