#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/loading/max_sdk_ad_unit_id_config.h"
#include "ads/providers/ads_provider.h"

namespace velmora
{
// Fetches ads before anybody wants them. It asks one unit at a time, the best first; who takes too long goes on while
// the next one is asked.
class AdsLoader
{
public:
    static constexpr double DefaultLatencySeconds = 15;

    AdsLoader(CancellationToken lifetimeToken, const AdsProvider& provider, const MaxSdkAdUnitIdConfigService& units,
              AdsLoadingModel& model)
        : _lifetimeToken(std::move(lifetimeToken))
        , _provider(provider)
        , _units(units)
        , _model(model)
    {
    }

    void LoadAds(const std::vector<AdFormat>& adFormats);
    void LoadAds(AdFormat adFormat) { Forget(LoadAdAsync(adFormat, _lifetimeToken)); }
    // Ends when one of the units has an ad, or when all were asked.
    Task<> LoadAdAsync(AdFormat adFormat, CancellationToken cancellationToken);

private:
    Task<> LoadAsync(AdFormat adFormat, MaxSdkAdUnitIdConfig config, CancellationToken cancellationToken);
    Task<> WaitForLatencyAsync(MaxSdkAdUnitIdConfig config, CancellationToken cancellationToken);

    CancellationToken _lifetimeToken;
    const AdsProvider& _provider;
    const MaxSdkAdUnitIdConfigService& _units;
    AdsLoadingModel& _model;
};
}
