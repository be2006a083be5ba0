/*
 * Shows banners and mrecs, which are done as soon as they are on the screen, so no request waits
 * for an answer. One view at a time is remembered in _shown by its ad unit, and HideView uses that
 * to remove both the view and its loaded ad.
 */
#include "ads/providers/max_sdk_view_ads_providers.h"

#include "engine/base/enum_names.h"
#include "engine/events/tell.h"

namespace velmora
{
Task<AdInfo> MaxSdkViewAdsProvider::ShowAsync(AdPlacement adPlacement, CancellationToken)
{
    Tell("An ad is wanted", DisplayRequested);
    auto ad = _model.Peek(AdFormat());
    if (!ad)
        throw TellNotReady(adPlacement);
    // The check comes before any change, so a wrong placement leaves the view that is already
    // shown as it was.
    CheckPlacement(adPlacement);
    // A view of the same unit is kept and shown again; only one of another unit is hidden first.
    if (_shown && *_shown != ad->AdUnitIdentifier)
        HideView();
    _sdk.ShowView(ad->AdUnitIdentifier, std::string(EnumName(adPlacement)));
    _shown = ad->AdUnitIdentifier;
    Tell("An ad is shown", Displayed, _builder.CreateDefaultAdInfo(AdFormat(), adPlacement, ad->AdUnitIdentifier));
    co_return *ad;
}

void MaxSdkViewAdsProvider::HideView()
{
    if (!_shown)
        return;
    // _shown is emptied first, so listeners to Hidden already see IsShown as false, and a second
    // HideView from one of them returns at once.
    auto unit = *std::exchange(_shown, {});
    auto ad = _model.TakeUnit(unit);
    _sdk.DestroyView(unit);
    Tell("An ad is hidden", Hidden, ad.value_or(_builder.CreateDefaultAdInfo(AdFormat(), {}, unit)));
}

void MaxSdkBannerAdsProvider::CheckPlacement(AdPlacement adPlacement) const
{
    if (adPlacement != AdPlacement::LevelBottomBanner)
        throw std::out_of_range("adPlacement: Can't get banner position");
}

void MaxSdkMrecAdsProvider::CheckPlacement(AdPlacement adPlacement) const
{
    if (adPlacement != AdPlacement::LevelFailedPopupMrec && adPlacement != AdPlacement::LevelCompletePopupMrec)
        throw std::out_of_range("adPlacement");
}
}
