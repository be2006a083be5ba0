/*
 * Listens for level changes and for the clearing of the cache, and asks the downloader for
 * archives whose FromLevel lies a little ahead. It hands over a filter of two checks: the level is
 * near, and the archive would suit the player once it is reached. The downloader adds what the
 * player needs already. A new level, a cleared cache and Dispose each cancel the run in progress.
 */
#pragma once

#include "account/user_model.h"
#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Fetches what the player will need within the next levels, so that nobody waits for it then.
class RemoteConfigsPreDownloader : public IInitializable, public IDisposable
{
public:
    // Counted from the current level, the last one included.
    static constexpr int PreDownloadAmountOfLevels = 15;

    RemoteConfigsPreDownloader(IRemoteConfigsDownloader& downloader, IConfigsCacheService& cache, IUserModel& userModel,
                               ConfigAvailabilityValidator& validator)
        : _downloader(downloader)
        , _cache(cache)
        , _userModel(userModel)
        , _validator(validator)
    {
    }

    void Initialize() override;
    void Dispose() override;

private:
    void OnUserLevelChanged();
    void Cancel() { _running.Cancel(); }
    bool IsUpcomingConfig(const StoredConfigsHashConfiguration& config) const;
    bool IsConfigValidIfLevelWillBeReached(StoredConfigsHashConfiguration config) const;

    IRemoteConfigsDownloader& _downloader;
    IConfigsCacheService& _cache;
    IUserModel& _userModel;
    ConfigAvailabilityValidator& _validator;
    // Belongs to the latest run.
    CancellationSource _running;
};
}
