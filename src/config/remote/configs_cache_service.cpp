#include "config/remote/configs_cache_service.h"

#include "config/remote/embedded_fallback_configs_provider.h"
#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "engine/outside/zip.h"
#include "engine/tasks/worker.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr const char* ActualHashFilename = "actual_hash.csv";

std::filesystem::path CacheFolder()
{
    return DataFolder() / "Configs";
}

std::filesystem::path FolderOf(const std::string& hash)
{
    return CacheFolder() / hash;
}

// What a fingerprint names is deleted as a whole when it is old.
bool CanBeKept(const StoredConfigsHashConfiguration& config)
{
    return IsPlainName(config.Filename) && IsPlainName(config.Hash) && !config.Hash.ends_with(".csv");
}

std::int64_t CountBytes(const std::filesystem::path& folder)
{
    std::int64_t bytes = 0;
    for (auto& file : std::filesystem::directory_iterator(folder))
        bytes += static_cast<std::int64_t>(file.file_size());
    return bytes;
}

// Whether all its files are still there. Those that came before their size was noted are believed.
bool IsWhole(const CachedConfig& config)
{
    try
    {
        auto bytes = CountBytes(FolderOf(config.Hash));
        return bytes == config.Bytes.value_or(bytes);
    }
    catch (const std::filesystem::filesystem_error&)
    {
        return false;
    }
}

// None when the list isn't there or can't be read.
std::vector<StoredConfigsHashConfiguration> ReadStoredHashes(const std::filesystem::path& file)
{
    if (!std::filesystem::exists(file))
        return {};
    try
    {
        return StoredConfigsHashConfiguration::ReadList(ReadText(file), ActualHashFilename);
    }
    catch (const std::exception& error)
    {
        LogError("{}", error.what());
        return {};
    }
}

void ExtractZip(const std::string& archive, const std::filesystem::path& folder)
{
    ZipArchive zip(archive);
    OrderedMap<std::string, std::string> files;
    for (std::size_t i = 0; i < zip.Names().size(); i++)
        try
        {
            if (!IsPlainName(zip.Names()[i]))
                throw std::invalid_argument("it isn't the name of a file");
            files[zip.Names()[i]] = zip.Read(i);
        }
        catch (const std::exception& error)
        {
            throw std::runtime_error(fmt::format("Failed ExtractZip, zip=\"{}\", file=\"{}\", error=\"{}\"",
                                                 folder.string(), zip.Names()[i], error.what()));
        }
    WriteFolder(folder, files);
}
}

void StoredConfigsHashConfiguration::Describe(Columns<StoredConfigsHashConfiguration>& columns)
{
    columns.Required("file_name", &StoredConfigsHashConfiguration::Filename)
        .Required("hash", &StoredConfigsHashConfiguration::Hash)
        .Of<AConfigPayload>();
}

std::vector<StoredConfigsHashConfiguration> StoredConfigsHashConfiguration::ReadList(std::string_view text,
                                                                                     std::string_view source)
{
    auto rows = CSVParser::Parse<StoredConfigsHashConfiguration>(text, source);
    std::erase_if(rows,
                  [&](auto& row)
                  {
                      if (CanBeKept(row))
                          return false;
                      LogWarning("{}: the archive \"{}\" with the hash \"{}\" is left out", source, row.Filename,
                                 row.Hash);
                      return true;
                  });
    return rows;
}

void CachedConfig::Describe(Columns<CachedConfig>& columns)
{
    columns.Optional("bytes", &CachedConfig::Bytes).Of<StoredConfigsHashConfiguration>();
}

Task<> ConfigsCacheService::InitOrWaitForFinishAsync(CancellationToken token)
{
    if (!_initialising || _initialising.IsDone())
        _initialising = InitAsync();
    return WaitFor(_initialising, std::move(token));
}

Task<> ConfigsCacheService::InitAsync()
{
    auto cleared = _untilCleared.Token();
    if (!_isInitialised)
    {
        ReadCachedConfigs();
        UseLatest();
    }
    co_await FindHashesAsync();
    cleared.ThrowIfCancelled();
    _isInitialised = true;
}

void ConfigsCacheService::ReadCachedConfigs()
{
    _cached = {};
    auto file = CacheFolder() / HashFilename;
    if (!std::filesystem::exists(file))
        return;
    try
    {
        for (auto& config : CSVParser::Parse<CachedConfig>(ReadText(file), HashFilename))
            if (CanBeKept(config) && IsWhole(config))
                _cached[config.Filename] = config;
            else
                LogWarning("The files of {} are damaged, and fetched anew", config.Filename);
    }
    catch (const std::exception& error)
    {
        LogError("The configuration files kept here are fetched anew: {}", error.what());
        _cached = {};
    }
}

Task<> ConfigsCacheService::FindHashesAsync()
{
    _isServerThere = false;
    std::string error = "there was no answer in time";
    auto answer = AskServerAsync();
    answer.WhenDone([](const AnyTask& ended) { std::ignore = ended.Error(); }); // late, it is no news
    try
    {
        if (co_await EndsWithin(answer, _cached.empty() ? SecondsForHashes : SecondsForHashesWithCache))
            co_return;
    }
    catch (const OperationCancelled&)
    {
    }
    catch (const std::exception& reason)
    {
        error = reason.what();
    }
    _actual = ReadStoredHashes(CacheFolder() / ActualHashFilename);
    if (!_actual.empty())
    {
        LogWarning("Failed download hash.csv: fallback will be used, error=\"{}\"", error);
        co_return;
    }
    LogWarning("Failed download hash.csv and no fallback: embedded version will be used, error=\"{}\"", error);
    _actual = EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv();
    if (_actual.empty())
        throw std::runtime_error("The game comes without its configuration, and no server has any");
}

// Behind a slow network the game has gone on when the answer comes. It counts from then on, or nothing new would ever
// get there.
Task<> ConfigsCacheService::AskServerAsync()
{
    auto url = _environments.ActiveEnvironment().AssetsServer + HashFilename;
    auto response = co_await _httpClient.Get(url, {.retryable = true}, _untilCleared.Token());
    auto rows = StoredConfigsHashConfiguration::ReadList(response.body, ActualHashFilename);
    if (rows.empty()) // the login page of a public network, say
        throw std::runtime_error("what came isn't a hash list");
    _isServerThere = true;
    WriteFile(CacheFolder() / ActualHashFilename, response.body);
    _actual = std::move(rows);
}

std::optional<std::string> ConfigsCacheService::TryGetCachedHash(const std::string& filename) const
{
    auto* config = _cached.Find(filename);
    return config ? std::optional(config->Hash) : std::nullopt;
}

std::optional<std::string> ConfigsCacheService::TryGetActualHash(const std::string& filename) const
{
    auto row = std::ranges::find(_actual, filename, &StoredConfigsHashConfiguration::Filename);
    return row == _actual.end() ? std::nullopt : std::optional(row->Hash);
}

bool ConfigsCacheService::IsConfigActual(const std::string& filename) const
{
    auto cached = TryGetCachedHash(filename);
    return cached && cached == TryGetActualHash(filename);
}

std::optional<std::string> ConfigsCacheService::TryReadFromCache(const std::string& configName) const
{
    if (!IsPlainName(configName))
    {
        LogError("\"{}\" isn't the name of a configuration file", configName);
        return {};
    }
    for (auto& [filename, config] : _inUse)
        if (auto file = FolderOf(config.Hash) / configName; std::filesystem::exists(file))
            return ReadText(file);
    return {};
}

Task<> ConfigsCacheService::SaveCacheAsync(std::vector<DownloadedConfig> configs, CancellationToken token)
{
    while (_isSaving)
        co_await WaitUntil([this] { return !_isSaving; }, token);
    _isSaving = true;

    std::vector<AnyTask> archives;
    for (auto& config : configs)
        archives.push_back(SaveArchiveAsync(std::move(config), token));
    std::exception_ptr error;
    try
    {
        co_await WhenEveryOne(archives);
    }
    catch (...)
    {
        error = std::current_exception();
    }
    // Who called hears of the first broken one. The others are no surprise.
    for (auto& archive : archives)
        if (archive.IsFaulted())
            std::ignore = archive.Error();
    Forget(SettleAsync());
    if (error)
        std::rethrow_exception(error);
}

Task<> ConfigsCacheService::SaveArchiveAsync(DownloadedConfig config, CancellationToken token)
{
    auto cleared = _untilCleared.Token();
    auto bytes = co_await RunOnWorker(
        [folder = FolderOf(config.Hash), archive = std::move(config.Archive)]
        {
            ExtractZip(archive, folder);
            return CountBytes(folder);
        },
        std::move(token));
    cleared.ThrowIfCancelled();
    auto& cached = _cached[config.Filename];
    cached.Filename = config.Filename;
    cached.Hash = config.Hash;
    cached.Bytes = bytes;
    if (!_inUse.Contains(config.Filename))
        _inUse[config.Filename] = cached;
}

// The game goes on with the new files at once. The next start finds them when the disk has them for sure.
Task<> ConfigsCacheService::SettleAsync()
{
    Disposable saved([this] { _isSaving = false; });
    auto cleared = _untilCleared.Token();
    co_await RunOnWorker([] { SyncDisk(DataFolder()); });
    cleared.ThrowIfCancelled();
    ClearDeprecatedCaches();
}

void ConfigsCacheService::ClearDeprecatedCaches()
{
    for (auto& [filename, config] : OrderedMap(_cached))
        if (!TryGetActualHash(filename))
            _cached.Remove(filename);
    FlushCachedConfigs();

    // Old versions, and what a killed run left half unpacked.
    auto isUsed = [&](const std::string& name)
    {
        auto isIt = [&](auto& entry) { return entry.second.Hash == name; };
        return std::ranges::any_of(_cached, isIt) || std::ranges::any_of(_inUse, isIt);
    };
    for (auto& entry : std::filesystem::directory_iterator(CacheFolder()))
        if (entry.is_directory() && !isUsed(entry.path().filename()))
            std::filesystem::remove_all(entry.path());
}

void ConfigsCacheService::FlushCachedConfigs() const
{
    std::vector<CachedConfig> rows;
    for (auto& [filename, config] : _cached)
        rows.push_back(config);
    WriteFile(CacheFolder() / HashFilename, CSVConverter::SerializeObject(rows));
}

void ConfigsCacheService::ClearCache()
{
    std::exchange(_untilCleared, CancellationSource()).Cancel();
    // An archive may be on its way into the folder, so it goes as a whole first.
    auto old = DataFolder() / "Configs.old";
    std::error_code ignored;
    std::filesystem::remove_all(old, ignored);
    std::filesystem::rename(CacheFolder(), old, ignored);
    std::filesystem::remove_all(old, ignored);

    _initialising = {};
    _cached = {};
    _inUse = {};
    _actual.clear();
    _isInitialised = false;
    _isServerThere = false;
    CacheCleared();
}
}
