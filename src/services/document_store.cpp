#include "services/document_store.h"

#include "engine/data/merge.h"
#include "engine/outside/files.h"

#include <stdexcept>

namespace services
{
using namespace engine;

namespace
{
std::optional<Json> ReadDocument(const std::filesystem::path& file)
{
    if (!std::filesystem::exists(file))
        return {};
    return Json::Parse(ReadText(file), file.string());
}
}

std::filesystem::path DocumentStore::FileOf(const std::string& collection, const std::string& document) const
{
    auto& owner = _accounts.Current();
    if (!owner || owner->id != document)
        throw std::runtime_error("Only its owner may use this document");
    if (!IsPlainName(collection) || !IsPlainName(document))
        throw std::invalid_argument("A document needs a plain name");
    return _folder / collection / (document + ".json");
}

Task<std::optional<Json>> DocumentStore::ReadAsync(std::string collection, std::string document)
{
    co_await switches.CheckAsync();
    co_return ReadDocument(FileOf(collection, document));
}

Task<> DocumentStore::WriteAsync(std::string collection, std::string document, Json data)
{
    co_await switches.CheckAsync();
    WriteFile(FileOf(collection, document), data.Write(4));
}

Task<> DocumentStore::UpdateAsync(std::string collection, std::string document, Json changes)
{
    co_await switches.CheckAsync();
    auto file = FileOf(collection, document);
    auto data = ReadDocument(file).value_or(Json::Object());
    Merge(data, changes);
    WriteFile(file, data.Write(4));
}
}
