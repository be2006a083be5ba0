#pragma once

#include "ads/loading/ads_loader.h"
#include "ads/placements/ad_placement_config.h"
#include "ads/remove_ads/ads_model.h"
#include "round/more_moves/more_moves_config_service.h"

namespace velmora
{
// Has ads ready for all that a scene may want to show, and fetches the next one whenever one is used up.
class AdsLoaderController : public IInitializable
{
public:
    AdsLoaderController(All<IAdsProvider> providers, AdsLoader& loader, const AdPlacementConfigService& placements,
                        const IAdsModel& ads, const MoreMovesConfigService* moreMoves)
        : _providers(std::move(providers))
        , _loader(loader)
        , _placements(placements)
        , _ads(ads)
        , _moreMoves(moreMoves)
    {
    }

    void Initialize() override;
    std::vector<AdFormat> GetInitialAdFormats() const;

private:
    bool IsWanted(const AdPlacementConfig& row) const;
    void OnAdHidden(const AdInfo& ad) { _loader.LoadAds(ad.AdFormat); }
    void OnAdDisplayFailed(const AdInfo& ad, const AdErrorInfo&) { _loader.LoadAds(ad.AdFormat); }

    All<IAdsProvider> _providers;
    AdsLoader& _loader;
    const AdPlacementConfigService& _placements;
    const IAdsModel& _ads;
    const MoreMovesConfigService* _moreMoves; // only in levels
};
}
