#pragma once

#include "analytics/server_log_controller.h"
#include "config/remote/remote_configs_downloader.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/features/features_model.h"

namespace velmora
{
// How rich the game's pictures are. The numbers are saved, and are the engine's own.
enum class Quality : std::int32_t
{
    Unknown = -1,
    Low = 0,
    Medium = 1,
    High = 2,
    Ultra = 3
};

// Decides once what this machine is up to; after that the saved choice counts.
class QualityManager : public IInitializable
{
public:
    static constexpr const char* QualityKey = "QualitySettings.QualityLevel";

    QualityManager(IPlayerPrefsRepository& preferences, const IFeaturesModel& features, IServerLogController& serverLog,
                   IRemoteConfigsDownloader& configs)
        : _preferences(preferences)
        , _features(features)
        , _serverLog(serverLog)
        , _configs(configs)
    {
    }
    void Initialize() override
    {
        _configs.IsConfigsDownloaded.Changed.Add(this, &QualityManager::OnIsConfigsDownloadedChanged);
    }

    velmora::Quality Quality() const { return _quality; }
    void SetQuality(velmora::Quality quality);

    // In megabytes, and the version of the card's language: 45 for 4.50.
    static velmora::Quality Judge(int systemMemory, int graphicsMemory, int processors, int shaderLevel);

private:
    void OnIsConfigsDownloadedChanged();

    IPlayerPrefsRepository& _preferences;
    const IFeaturesModel& _features;
    IServerLogController& _serverLog;
    IRemoteConfigsDownloader& _configs;
    velmora::Quality _quality = velmora::Quality::Unknown;
};
}
