/*
 * Keeps JSON documents as files, one folder for each collection. Each request first gets its path
 * from FileOf, then waits for the switches, and then does its file work on a worker under one
 * mutex. A wrong owner or name therefore fails before any waiting, and signing out during the wait
 * doesn't change which file is used.
 */
#include "services/document_store.h"

#include "engine/data/merge.h"
#include "engine/outside/files.h"
#include "engine/tasks/worker.h"

#include <mutex>
#include <stdexcept>

namespace services
{
using namespace engine;

namespace
{
// The workers take turns, so that no change is lost between two.
std::mutex Files;

std::optional<Json> ReadDocument(const std::filesystem::path& file)
{
    // A missing file is an ordinary answer, but one that can't be parsed throws.
    if (!std::filesystem::exists(file))
        return {};
    return Json::Parse(ReadText(file), file.string());
}

void WriteDocument(const std::filesystem::path& file, const Json& data)
{
    WriteFile(file, data.Write(4));
}
}

// Who is signed in as they ask, not when the answer comes.
std::filesystem::path DocumentStore::FileOf(const std::string& collection, const std::string& document) const
{
    auto& owner = _accounts.Current();
    if (!owner || owner->id != document)
        throw std::runtime_error("Only its owner may use this document");
    // Both names become parts of a path, so they are checked before they are joined.
    if (!IsPlainName(collection) || !IsPlainName(document))
        throw std::invalid_argument("A document needs a plain name");
    return _folder / collection / (document + ".json");
}

Task<std::optional<Json>> DocumentStore::ReadAsync(std::string collection, std::string document)
{
    auto file = FileOf(collection, document);
    co_await switches.CheckAsync();
    co_return co_await RunOnWorker(
        [file = std::move(file)]
        {
            // Locked inside the worker's function, so the mutex isn't held across a co_await.
            std::lock_guard turn(Files);
            return ReadDocument(file);
        });
}

Task<> DocumentStore::WriteAsync(std::string collection, std::string document, Json data)
{
    auto file = FileOf(collection, document);
    co_await switches.CheckAsync();
    co_await RunOnWorker(
        [file = std::move(file), data = std::move(data)]
        {
            std::lock_guard turn(Files);
            WriteDocument(file, data);
        });
}

Task<> DocumentStore::UpdateAsync(std::string collection, std::string document, Json changes)
{
    auto file = FileOf(collection, document);
    co_await switches.CheckAsync();
    co_await RunOnWorker(
        [file = std::move(file), changes = std::move(changes)]
        {
            // One turn covers reading, merging and writing. With a turn for each, two updates
            // could start from the same data and the second would undo the first. A missing
            // document starts as an empty object.
            std::lock_guard turn(Files);
            auto data = ReadDocument(file).value_or(Json::Object());
            Merge(data, changes);
            WriteDocument(file, data);
        });
}
}
