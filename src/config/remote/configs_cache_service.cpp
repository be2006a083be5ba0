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

// Fingerprints come from outside, and what they name is deleted as a whole.
std::filesystem::path FolderOf(const std::string& hash)
{
    if (!IsPlainName(hash) || hash.ends_with(".csv"))
        throw std::invalid_argument("\"" + hash + "\" can't be the fingerprint of a configuration file");
    return CacheFolder() / hash;
}

auto ParseHashCsv(const std::string& text, const char* source)
{
    return CSVParser::Parse<StoredConfigsHashConfiguration>(text, source);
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

Task<> ConfigsCacheService::InitOrWaitForFinishAsync(CancellationToken token)
{
    if (!_initialising || _initialising.IsDone())
        _initialising = InitAsync(token);
    return WaitFor(_initialising, std::move(token));
}

Task<> ConfigsCacheService::InitAsync(CancellationToken token)
{
    auto cleared = _untilCleared.Token();
    ReadCachedHashes();
    auto actual = co_await DownloadHashesAsync(std::move(token));
    cleared.ThrowIfCancelled();
    _actual = std::move(actual);
    _isInitialised = true;
}

void ConfigsCacheService::ReadCachedHashes()
{
    _cachedHashes = {};
    auto file = CacheFolder() / HashFilename;
    if (!std::filesystem::exists(file))
        return;
    try
    {
        for (auto& row : ParseHashCsv(ReadText(file), HashFilename))
            if (std::filesystem::exists(FolderOf(row.Hash)))
                _cachedHashes[row.Filename] = row.Hash;
    }
    catch (const std::exception& error)
    {
        LogError("The configuration files kept here are fetched anew: {}", error.what());
        _cachedHashes = {};
    }
}

Task<std::vector<StoredConfigsHashConfiguration>> ConfigsCacheService::DownloadHashesAsync(CancellationToken token)
{
    auto stored = CacheFolder() / ActualHashFilename;
    std::string error;
    try
    {
        auto url = _environments.ActiveEnvironment().AssetsServer + HashFilename;
        auto response = co_await _httpClient.Get(url, {.retryable = true}, std::move(token));
        auto rows = ParseHashCsv(response.body, ActualHashFilename);
        if (rows.empty()) // the login page of a public network, say
            throw std::runtime_error("what came isn't a hash list");
        WriteFile(stored, response.body);
        co_return rows;
    }
    catch (const std::exception& reason)
    {
        error = reason.what();
    }
    if (std::filesystem::exists(stored))
    {
        LogWarning("Failed download hash.csv: fallback will be used, error=\"{}\"", error);
        if (auto rows = ParseHashCsv(ReadText(stored), ActualHashFilename); !rows.empty())
            co_return rows;
    }
    else
        LogWarning("Failed download hash.csv and no fallback: embedded version will be used, error=\"{}\"", error);
    auto embedded = EmbeddedFallbackConfigsProvider::ReadEmbeddedHashCsv();
    if (embedded.empty())
        throw std::runtime_error("The game comes without its configuration, and no server has any");
    co_return embedded;
}

std::optional<std::string> ConfigsCacheService::TryGetCachedHash(const std::string& filename) const
{
    auto* hash = _cachedHashes.Find(filename);
    return hash ? std::optional(*hash) : std::nullopt;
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
    for (auto& [filename, hash] : _cachedHashes)
        if (auto file = FolderOf(hash) / configName; std::filesystem::exists(file))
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
        co_await WhenEveryOne(std::move(archives));
    }
    catch (...)
    {
        error = std::current_exception();
    }
    Forget(SettleAsync());
    if (error)
        std::rethrow_exception(error);
}

Task<> ConfigsCacheService::SaveArchiveAsync(DownloadedConfig config, CancellationToken token)
{
    auto cleared = _untilCleared.Token();
    co_await RunOnWorker([folder = FolderOf(config.Hash), archive = std::move(config.Archive)]
                         { ExtractZip(archive, folder); }, std::move(token));
    cleared.ThrowIfCancelled();
    _cachedHashes[config.Filename] = config.Hash;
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
    for (auto& [filename, hash] : OrderedMap(_cachedHashes))
        if (!TryGetActualHash(filename))
            _cachedHashes.Remove(filename);
    FlushCachedHashes();

    // Old versions, and what a killed run left half unpacked.
    auto isUsed = [&](const std::string& name)
    { return std::ranges::any_of(_cachedHashes, [&](auto& entry) { return entry.second == name; }); };
    for (auto& entry : std::filesystem::directory_iterator(CacheFolder()))
        if (entry.is_directory() && !isUsed(entry.path().filename()))
            std::filesystem::remove_all(entry.path());
}

void ConfigsCacheService::FlushCachedHashes() const
{
    std::vector<StoredConfigsHashConfiguration> rows;
    for (auto& [filename, hash] : _cachedHashes)
    {
        auto& row = rows.emplace_back();
        row.Filename = filename;
        row.Hash = hash;
    }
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
    _cachedHashes = {};
    _actual.clear();
    _isInitialised = false;
    CacheCleared();
}
}
