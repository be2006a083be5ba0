#pragma once

#include "account/cloud_save/user_service.h"
#include "config/targeting/config_payload.h"
#include "engine/container/lifecycle.h"
#include "foundation/environments/environments_config.h"
#include "foundation/http/http_client.h"

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// A row of a hash list: an archive of configuration files, and the fingerprint of its content. Its other columns say
// which players need it.
struct StoredConfigsHashConfiguration : AConfigPayload
{
    std::string Filename;
    std::string Hash;

    static void Describe(Columns<StoredConfigsHashConfiguration>& columns);
    // A whole list. Its names become those of files and folders, so a row with others than plain ones is left out.
    static std::vector<StoredConfigsHashConfiguration> ReadList(std::string_view text, std::string_view source);
};

// An archive that was unpacked on this machine.
struct CachedConfig : StoredConfigsHashConfiguration
{
    std::optional<std::int64_t> Bytes; // of all its files, so that a damaged one is noticed

    static void Describe(Columns<CachedConfig>& columns);
};

struct DownloadedConfig
{
    std::string Filename;
    std::string Hash;
    std::string Archive;
};

// The configuration files on this machine, each as its latest download left it, and the list of what the server has
// now. Nothing can be read before the first InitOrWaitForFinishAsync.
class IConfigsCacheService
{
public:
    virtual ~IConfigsCacheService() = default;

    Event<> CacheCleared;
    // Cancelled before that. What comes later belongs to the old cache, and maybe to other servers.
    virtual CancellationToken UntilCleared() const = 0;

    virtual Task<> InitOrWaitForFinishAsync(CancellationToken token) = 0;
    virtual bool IsInitialised() const = 0;
    // False from the moment when the server didn't answer in time: asking it for more would only keep the player
    // waiting. It is there again when its list comes late, or when the next InitOrWaitForFinishAsync finds it.
    virtual bool IsServerThere() const = 0;
    virtual void GiveUpServer() = 0;
    virtual const std::vector<StoredConfigsHashConfiguration>& ActualConfigurations() const = 0;
    virtual std::optional<std::string> TryGetCachedHash(const std::string& filename) const = 0;
    virtual std::optional<std::string> TryGetActualHash(const std::string& filename) const = 0;
    // Whether the latest version is here.
    virtual bool IsConfigActual(const std::string& filename) const = 0;
    // The text of a file in any of the archives. A new version of one that was there already waits for UseLatest():
    // else tables would name files of another time.
    virtual std::optional<std::string> TryReadFromCache(const std::string& configName) const = 0;
    // Unpacks them, and drops what the server no longer has.
    virtual Task<> SaveCacheAsync(std::vector<DownloadedConfig> configs, CancellationToken token) = 0;
    virtual void UseLatest() = 0;
    virtual void ClearCache() = 0;
};

// Another player's record may get other files.
class ConfigsCacheCleaner : public IInitializable
{
public:
    ConfigsCacheCleaner(IConfigsCacheService& cache, UserService& userService)
        : _cache(cache)
        , _userService(userService)
    {
    }
    void Initialize() override
    {
        _userService.UserUpdated.Add(this, [this] { _cache.ClearCache(); });
    }

private:
    IConfigsCacheService& _cache;
    UserService& _userService;
};

// Keeps them in the folder "Configs", an archive's files in a folder named after its fingerprint. A kill at any moment
// leaves the old version or the new one, and the list never names what isn't there.
class ConfigsCacheService : public IConfigsCacheService
{
public:
    static constexpr const char* HashFilename = "hash.csv";

    ConfigsCacheService(IEnvironmentsConfig& environments, IHttpClient& httpClient)
        : _environments(environments)
        , _httpClient(httpClient)
    {
    }

    Task<> InitOrWaitForFinishAsync(CancellationToken token) override;
    bool IsInitialised() const override { return _isInitialised; }
    bool IsServerThere() const override { return _isServerThere; }
    void GiveUpServer() override { _isServerThere = false; }
    const std::vector<StoredConfigsHashConfiguration>& ActualConfigurations() const override { return _actual; }
    std::optional<std::string> TryGetCachedHash(const std::string& filename) const override;
    std::optional<std::string> TryGetActualHash(const std::string& filename) const override;
    bool IsConfigActual(const std::string& filename) const override;
    std::optional<std::string> TryReadFromCache(const std::string& configName) const override;
    Task<> SaveCacheAsync(std::vector<DownloadedConfig> configs, CancellationToken token) override;
    void UseLatest() override { _inUse = _cached; }
    void ClearCache() override;
    CancellationToken UntilCleared() const override { return _untilCleared.Token(); }

private:
    // The player waits for the list at every start.
    static constexpr double SecondsForHashes = 5;
    static constexpr double SecondsForHashesWithCache = 1.5; // there are tables to go on with

    Task<> InitAsync();
    void ReadCachedConfigs();
    Task<> FindHashesAsync();
    Task<> AskServerAsync();
    Task<> SaveArchiveAsync(DownloadedConfig config, CancellationToken token);
    Task<> SettleAsync();
    void ClearDeprecatedCaches();
    void FlushCachedConfigs() const;

    IEnvironmentsConfig& _environments;
    IHttpClient& _httpClient;
    std::vector<StoredConfigsHashConfiguration> _actual;
    OrderedMap<std::string, CachedConfig> _cached; // by file name
    OrderedMap<std::string, CachedConfig> _inUse;  // what is read
    Task<> _initialising;
    bool _isInitialised = false;
    bool _isServerThere = false;
    bool _isSaving = false;
    CancellationSource _untilCleared; // what is still running then has nothing more to say
};
}
