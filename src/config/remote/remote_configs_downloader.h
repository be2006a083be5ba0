#pragma once

#include "engine/tasks/task.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/values/reactive_property.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace velmora
{
class ConfigAvailabilityValidator;
class IConfigsCacheService;
class IEnvironmentsConfig;
class IHttpClient;
class IServerLogController;
struct DownloadedConfig;
struct StoredConfigsHashConfiguration;
struct UserInitialisationModel;

// Brings the configuration files onto this machine.
class IRemoteConfigsDownloader
{
public:
    using Validator = std::function<bool(const StoredConfigsHashConfiguration& config)>;

    virtual ~IRemoteConfigsDownloader() = default;
    // Becomes true at the end of every run that succeeded: then everybody reads the files anew.
    ReactiveProperty<bool> IsConfigsDownloaded;
    virtual Task<> DownloadConfigsAsync(CancellationToken token) = 0;
    // Ahead of time: also what the validator wants.
    virtual Task<> PreDownloadConfigsAsync(CancellationToken token, Validator additionalConfigsValidator) = 0;
};

// Fetches what is new for this player. Without a server the game goes on with what it has, or else with what it came
// with.
class RemoteConfigsDownloader : public IRemoteConfigsDownloader
{
public:
    RemoteConfigsDownloader(IHttpClient& httpClient, IEnvironmentsConfig& environments, IServerLogController& serverLog,
                            IConfigsCacheService& cache, ConfigAvailabilityValidator& validator,
                            UserInitialisationModel& userInitialisation)
        : _httpClient(httpClient)
        , _environments(environments)
        , _serverLog(serverLog)
        , _cache(cache)
        , _validator(validator)
        , _userInitialisation(userInitialisation)
    {
    }

    Task<> DownloadConfigsAsync(CancellationToken token) override;
    Task<> PreDownloadConfigsAsync(CancellationToken token, Validator additionalConfigsValidator) override;

private:
    using ConfigNames = std::vector<std::string>;

    Task<> RunAsync(CancellationToken token);
    Task<ConfigNames> GetConfigNamesAsync(CancellationToken token, Validator additionalConfigsValidator);
    Task<> DownloadAsync(ConfigNames configNames, CancellationToken token);
    Task<std::optional<DownloadedConfig>> DownloadConfigAsync(std::string configName, CancellationToken token);
    bool IsCached(const std::string& configName) const;
    bool IsPackaged(const std::string& configName) const;
    void ReportFailure(const ConfigNames& configNames, const std::string& error, bool isCached);
    std::vector<DownloadedConfig> ReadEmbedded(const ConfigNames& configNames, bool isCached) const;

    IHttpClient& _httpClient;
    IEnvironmentsConfig& _environments;
    IServerLogController& _serverLog;
    IConfigsCacheService& _cache;
    ConfigAvailabilityValidator& _validator;
    UserInitialisationModel& _userInitialisation;
    DravoLoggerOf<RemoteConfigsDownloader> _logger;
};
}
