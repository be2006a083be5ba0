/*
 * Requests ads for the placements a scene wants and keeps them in stock. The first request covers
 * the formats of the wanted placements; after that, an ad that was hidden or failed to display
 * leads to a new request for its format.
 */
#include "ads/loading/ads_loader_controller.h"

namespace velmora
{
namespace
{
// The player never asked for these.
bool IsIntrusive(AdPlacement placement)
{
    switch (placement)
    {
    case AdPlacement::LevelComplete:
    case AdPlacement::LevelFailed:
    case AdPlacement::LevelBottomBanner:
    case AdPlacement::LevelFailedPopupMrec:
    case AdPlacement::LevelCompletePopupMrec:
        return true;
    default:
        return false;
    }
}
}

void AdsLoaderController::Initialize()
{
    for (auto* provider : _providers)
    {
        provider->Hidden.Add(this, &AdsLoaderController::OnAdHidden);
        provider->DisplayFailed.Add(this, &AdsLoaderController::OnAdDisplayFailed);
    }
    _loader.LoadAds(GetInitialAdFormats());
}

std::vector<AdFormat> AdsLoaderController::GetInitialAdFormats() const
{
    auto rows = _placements.Where(false, true);
    // The two sets are joined before the filter, so IsWanted judges rows from both.
    std::ranges::copy(_placements.Where(true, true), std::back_inserter(rows));
    std::erase_if(rows, [this](auto& row) { return !IsWanted(row); });
    return FormatsOf(rows);
}

bool AdsLoaderController::IsWanted(const AdPlacementConfig& row) const
{
    // Without a service for more moves the row counts as unwanted, whatever ShouldShowAds says.
    if (row.AdPlacement == AdPlacement::OutOfMoves)
        return _moreMoves && _moreMoves->Any(CostType::Ads, true);
    return !IsIntrusive(row.AdPlacement) || _ads.ShouldShowAds();
}
}
