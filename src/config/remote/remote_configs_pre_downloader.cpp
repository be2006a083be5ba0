/*
 * Starts an early download at a change of the player's level, and calls off the one before it.
 */
#include "config/remote/remote_configs_pre_downloader.h"

namespace velmora
{
void RemoteConfigsPreDownloader::Initialize()
{
    _userModel.UserLevelChanged.Add(this, &RemoteConfigsPreDownloader::OnUserLevelChanged);
    _cache.CacheCleared.Add(this, &RemoteConfigsPreDownloader::Cancel);
}

void RemoteConfigsPreDownloader::Dispose()
{
    Cancel();
}

void RemoteConfigsPreDownloader::OnUserLevelChanged()
{
    // Until a full run has succeeded, and while another is under way, nothing is fetched ahead.
    if (!_downloader.IsConfigsDownloaded.Value())
        return;
    // Must come before the source is replaced: afterwards the earlier run could no longer be
    // reached.
    Cancel();
    _running = CancellationSource();
    Forget(_downloader.PreDownloadConfigsAsync(
        _running.Token(),
        [this](auto& config) { return IsUpcomingConfig(config) && IsConfigValidIfLevelWillBeReached(config); }));
}

bool RemoteConfigsPreDownloader::IsUpcomingConfig(const StoredConfigsHashConfiguration& config) const
{
    int level = _userModel.UserLevel();
    // At level 20 this takes a FromLevel from 21 to 35.
    return config.FromLevel && *config.FromLevel > level && *config.FromLevel - level <= PreDownloadAmountOfLevels;
}

// Everything but the level is judged as it is now.
bool RemoteConfigsPreDownloader::IsConfigValidIfLevelWillBeReached(StoredConfigsHashConfiguration config) const
{
    // Changes a copy; the cache's row keeps its level.
    config.FromLevel = _userModel.UserLevel();
    return _validator.IsAvailable(config);
}
}
