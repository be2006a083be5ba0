#include "config/remote/remote_configs_downloader.h"

#include "account/user_model.h"
#include "analytics/server_log_controller.h"
#include "analytics/server_log_fields.h"
#include "config/remote/embedded_fallback_configs_provider.h"
#include "config/targeting/config_availability.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Players wait for new files while the game starts, and can do without.
constexpr double SecondsToWait = 4;
}

Task<> RemoteConfigsDownloader::DownloadConfigsAsync(CancellationToken token)
{
    IsConfigsDownloaded.SetValue(false);
    try
    {
        co_await RunAsync(std::move(token));
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        // Many wait for the configuration, and it won't come: the player has to hear of it.
        _httpClient.OnRequestFailed(std::current_exception(), true);
        throw;
    }
    _cache.UseLatest();
    IsConfigsDownloaded.SetValue(true);
}

Task<> RemoteConfigsDownloader::PreDownloadConfigsAsync(CancellationToken token, Validator additionalConfigsValidator)
{
    auto configNames = co_await GetConfigNamesAsync(token, std::move(additionalConfigsValidator));
    if (_cache.IsServerThere())
        co_await DownloadAsync(std::move(configNames), token);
}

Task<> RemoteConfigsDownloader::RunAsync(CancellationToken token)
{
    auto configNames = co_await GetConfigNamesAsync(token, nullptr);
    std::exception_ptr error;
    try
    {
        // Behind a slow network they come when the game has gone on, and are there the next time.
        auto download = DownloadAsync(configNames, {});
        download.WhenDone([](const AnyTask& ended) { std::ignore = ended.Error(); }); // late, it is no news
        if (co_await WaitFor(EndsWithin(download, SecondsToWait), token))
            co_return;
        _cache.GiveUpServer();
        throw TimedOut("There was no answer in time");
    }
    catch (...)
    {
        error = std::current_exception();
    }
    // What is neither here nor in the game can't be helped.
    bool isCached =
        std::ranges::all_of(configNames, [this](auto& name) { return IsCached(name) || !IsPackaged(name); });
    ReportFailure(configNames, Describe(error), isCached);
    if (auto embedded = ReadEmbedded(configNames, isCached); !embedded.empty())
        co_await _cache.SaveCacheAsync(std::move(embedded), token);
    for (auto& name : configNames)
        if (!IsCached(name))
            _logger.Warning("The game goes on without {}", name);
    if (!configNames.empty() && std::ranges::none_of(configNames, [this](auto& name) { return IsCached(name); }))
        std::rethrow_exception(error);
}

Task<RemoteConfigsDownloader::ConfigNames>
RemoteConfigsDownloader::GetConfigNamesAsync(CancellationToken token, Validator additionalConfigsValidator)
{
    if (!_cache.IsInitialised())
        co_await _cache.InitOrWaitForFinishAsync(token);
    // Who needs what depends on who plays.
    if (!_userInitialisation.IsInitialised)
        co_await WaitUntil([this] { return _userInitialisation.IsInitialised; }, token);
    ConfigNames configNames;
    for (auto& config : _cache.ActualConfigurations())
        if (_validator.IsAvailable(config) || (additionalConfigsValidator && additionalConfigsValidator(config)))
            configNames.push_back(config.Filename);
    co_return configNames;
}

Task<> RemoteConfigsDownloader::DownloadAsync(ConfigNames configNames, CancellationToken token)
{
    std::erase_if(configNames, [this](auto& name) { return _cache.IsConfigActual(name); });
    if (configNames.empty())
        co_return;
    if (!_cache.IsServerThere())
        throw std::runtime_error("The server doesn't answer");
    // When one fails, the others are of no use: they belong together.
    CancellationSource untilOneFails{token, _cache.UntilCleared()};
    Disposable callOff([&] { untilOneFails.Cancel(); });
    std::vector<Task<std::optional<DownloadedConfig>>> downloads;
    for (auto& name : configNames)
        downloads.push_back(DownloadConfigAsync(name, untilOneFails.Token()));
    co_await WhenAll(std::vector<AnyTask>(downloads.begin(), downloads.end()));

    std::vector<DownloadedConfig> configs;
    for (auto& download : downloads)
        if (auto& config = download.Result())
            configs.push_back(std::move(*config));
    co_await _cache.SaveCacheAsync(std::move(configs), untilOneFails.Token());
}

// Nothing for an archive that the game never had and can do without: a new live event mustn't keep everybody from the
// rest.
Task<std::optional<DownloadedConfig>> RemoteConfigsDownloader::DownloadConfigAsync(std::string configName,
                                                                                   CancellationToken token)
{
    // As of now: when it comes late, the list may be a newer one.
    auto hash = _cache.TryGetActualHash(configName).value();
    auto address = _environments.ActiveEnvironment().AssetsServer + configName;
    double start = Time::RealNow;
    try
    {
        auto response = co_await _httpClient.Get(address, {.retryable = true}, token);
        auto milliseconds = static_cast<std::int64_t>((Time::RealNow - start) * 1000);
        _serverLog.SendClientLog("Configs loading time",
                                 AnalyticsEventParametersBuilder()
                                     .AddOrSetParameter(ServerLogFields::AssetName, address)
                                     .AddOrSetParameter(ServerLogFields::Duration, milliseconds));
        co_return DownloadedConfig{configName, hash, std::move(response.body)};
    }
    catch (const OperationCancelled&)
    {
        token.ThrowIfCancelled();
        _cache.GiveUpServer();
        if (IsCached(configName) || IsPackaged(configName))
            throw;
    }
    catch (const std::exception& error)
    {
        if (IsCached(configName) || IsPackaged(configName))
            throw;
        _logger.Warning("{}", error.what());
    }
    _logger.Warning("The game goes on without {}", configName);
    co_return std::nullopt;
}

bool RemoteConfigsDownloader::IsCached(const std::string& configName) const
{
    return _cache.TryGetCachedHash(configName).has_value();
}

bool RemoteConfigsDownloader::IsPackaged(const std::string& configName) const
{
    return std::ranges::any_of(EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv(),
                               [&](auto& row) { return row.Filename == configName; });
}

void RemoteConfigsDownloader::ReportFailure(const ConfigNames& configNames, const std::string& error, bool isCached)
{
    auto names = fmt::format("{}", fmt::join(configNames, ","));
    std::string message = isCached ? "Configs download failed. Cached version will be used"
                                   : "Configs download failed and no cached version - embedded version will be used";
    if (isCached)
        _logger.Warning("{}, configNames=\"{}\", error: {}", message, names, error);
    else
        _logger.Warning("{}, configNames=\"{}\"", message, names);
    _serverLog.SendClientLog(message, AnalyticsEventParametersBuilder()
                                          .AddOrSetParameter(ServerLogFields::AssetName, names)
                                          .AddOrSetParameter(ServerLogFields::ErrorMessage, error));
}

// What takes the place of a failed download. Files that were here before stay, unless the game itself brings the very
// version that is wanted: so a new version of the game has its own tables, server or not.
std::vector<DownloadedConfig> RemoteConfigsDownloader::ReadEmbedded(const ConfigNames& configNames, bool isCached) const
{
    std::vector<DownloadedConfig> configs;
    for (auto& row : EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv())
        if (std::ranges::count(configNames, row.Filename) &&
            (!isCached || (!_cache.IsConfigActual(row.Filename) && row.Hash == _cache.TryGetActualHash(row.Filename))))
            configs.push_back({row.Filename, row.Hash, EmbeddedFallbackConfigsProvider::ReadFallbackZip(row.Filename)});
    return configs;
}
}
