/*
 * Loads ads for a format by walking its units in order. Each request runs on in the background
 * with its retries, while LoadAdAsync waits only until it ends or the unit's latency is up. The
 * status entries in the shared model tie the two together: one is made with the request, goes when
 * the ad arrives, and keeps a unit from being asked twice.
 */
#include "ads/loading/ads_loader.h"

#include "engine/tasks/waits.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
void AdsLoader::LoadAds(const std::vector<AdFormat>& adFormats)
{
    for (auto format : adFormats)
        LoadAds(format);
}

Task<> AdsLoader::LoadAdAsync(AdFormat adFormat, CancellationToken cancellationToken)
{
    auto units = _units.Where(adFormat);
    for (auto unit = units.begin(); unit != units.end(); ++unit)
    {
        auto* status = _model.FindStatus(unit->AdUnitId);
        // This unit has failed or is late, perhaps still trying by itself, so the next one gets
        // its turn.
        if (status && status->AdLoadStatus != AdLoadStatus::Loading)
            continue;
        if (status || _model.Contains(unit->AdUnitId))
            co_return;
        CancellationSource untilAnswered{cancellationToken};
        auto loading = LoadAsync(adFormat, *unit, cancellationToken);
        Forget(loading);
        auto latency = WaitForLatencyAsync(*unit, untilAnswered.Token());
        co_await WhenAny(loading, latency);
        untilAnswered.Cancel();
        // Earlier units count too, since a late one may have delivered during this wait.
        if (std::any_of(units.begin(), unit + 1, [this](auto& asked) { return _model.Contains(asked.AdUnitId); }))
            co_return;
    }
}

// With all its retries, however long they take.
Task<> AdsLoader::LoadAsync(AdFormat adFormat, MaxSdkAdUnitIdConfig config, CancellationToken cancellationToken)
{
    // The caller's token covers the first request only; retries go by the loader's lifetime.
    for (int delay = 0;; cancellationToken = _lifetimeToken)
    {
        // No entry exists on the first round, so that request starts without a delay.
        if (auto* status = _model.FindStatus(config.AdUnitId))
        {
            auto retryDelay = config.TryGetRetryDelay(status->RequestAttempt + 1);
            if (!retryDelay || _lifetimeToken.IsCancelled())
            {
                status->AdLoadStatus = AdLoadStatus::Failed;
                co_return;
            }
            status->RequestAttempt++;
            delay = *retryDelay;
        }
        _model.AdUnitAdsLoadStatus[config.AdUnitId].StartedAt = DateTimeProvider::Instance->Now();
        try
        {
            co_await Delay(delay, _lifetimeToken);
            auto ad = co_await _provider.GetAdsProvider(adFormat).LoadAdAsync(config.AdUnitId, cancellationToken);
            _model.Add(ad);
            _model.AdUnitAdsLoadStatus.erase(ad.AdUnitIdentifier);
            co_return;
        }
        catch (const std::exception&)
        {
            // Whoever reports ads has heard why.
        }
    }
}

Task<> AdsLoader::WaitForLatencyAsync(MaxSdkAdUnitIdConfig config, CancellationToken cancellationToken)
{
    co_await Delay(config.LatencySeconds.value_or(DefaultLatencySeconds), std::move(cancellationToken));
    auto* status = _model.FindStatus(config.AdUnitId);
    if (status && !_model.Contains(config.AdUnitId))
        status->AdLoadStatus = AdLoadStatus::LatencyTimeOutReached;
}
}
