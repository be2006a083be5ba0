/*
 * Reads and makes ZIP archives in memory with libzip. ZipArchive lists the names when it opens and
 * unpacks entries on demand, with one limit for all that is read from it. MakeZip() packs a map of
 * names and contents into a buffer and returns its bytes. Failures are thrown with the entry or
 * step they belong to.
 */
#include "engine/outside/zip.h"

#include <fmt/format.h>
#include <zip.h>

#include <stdexcept>

namespace engine
{
namespace
{
[[noreturn]] void Throw(std::string_view what, const char* why)
{
    throw std::runtime_error(fmt::format("ZIP archive, {}: {}", what, why));
}

zip_t* Open(zip_source_t* source, int flags)
{
    zip_error_t error{};
    auto* archive = source ? zip_open_from_source(source, flags, &error) : nullptr;
    if (archive)
        return archive;
    // The text belongs to the error, so it is copied before that is released. A source that
    // couldn't be opened is still ours to free.
    std::string why = source ? zip_error_strerror(&error) : "out of memory";
    zip_error_fini(&error);
    zip_source_free(source);
    Throw("opening", why.c_str());
}
}

void ZipArchive::Closing::operator()(zip* archive) const
{
    zip_discard(archive);
}

// libzip reads straight from _bytes without a copy, so they must be in place before the archive
// opens and stay unchanged as long as it lives.
ZipArchive::ZipArchive(std::string bytes, std::size_t maxBytes)
    : _bytes(std::move(bytes))
    , _bytesLeft(maxBytes)
    , _archive(Open(zip_source_buffer_create(_bytes.data(), _bytes.size(), 0, nullptr), ZIP_RDONLY))
{
    if (_bytes.empty())
        Throw("opening", "it is empty");
    for (zip_int64_t i = 0; i < zip_get_num_entries(_archive.get(), 0); i++)
    {
        auto* name = zip_get_name(_archive.get(), i, ZIP_FL_ENC_GUESS);
        if (!name)
            Throw(fmt::format("name of entry {}", i), zip_strerror(_archive.get()));
        // A name's place in the list is the entry's number that Read() takes, so none may be left
        // out.
        _names.emplace_back(name);
    }
}

std::string ZipArchive::Read(std::size_t entry)
{
    auto& name = _names.at(entry);
    std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(_archive.get(), entry, 0), zip_fclose);
    if (!file)
        Throw(name, zip_strerror(_archive.get()));
    std::string bytes;
    // It starts at 1 only to enter the loop; 0 marks the end of the entry.
    for (zip_int64_t got = 1; got > 0;)
    {
        constexpr std::size_t Step = 64 * 1024;
        auto size = bytes.size();
        bytes.resize(size + Step);
        got = zip_fread(file.get(), bytes.data() + size, Step);
        if (got < 0)
            Throw(name, zip_file_strerror(file.get()));
        bytes.resize(size + got);
        // Checked after each step, so an entry that swells enormously is stopped within 64 KiB of
        // the limit, whatever size it claims.
        if (bytes.size() > _bytesLeft)
            Throw(name, "unpacks to more than is allowed");
    }
    // With 100 bytes allowed and 60 read, 40 are left for later calls. Reading an entry twice
    // counts twice.
    _bytesLeft -= bytes.size();
    return bytes;
}

std::string MakeZip(const OrderedMap<std::string, std::string>& files)
{
    auto* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    auto* archive = Open(target, ZIP_TRUNCATE);
    // zip_close() gives up the archive's hold on the buffer; this second one keeps it for reading
    // the result.
    zip_source_keep(target);
    std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> written(target, zip_source_free);
    std::unique_ptr<zip_t, void (*)(zip_t*)> open(archive, zip_discard);

    for (auto& [name, bytes] : files)
    {
        // The contents aren't copied: libzip reads them in zip_close(), so the map has to stay
        // until then.
        auto* source = zip_source_buffer(archive, bytes.data(), bytes.size(), 0);
        auto entry = source ? zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
        if (entry < 0)
        {
            // Only a successful zip_file_add() takes the source over.
            zip_source_free(source);
            Throw(name, zip_strerror(archive));
        }
        constexpr zip_uint16_t FirstOfJanuary1980 = 0x21;
        // Otherwise libzip would enter the present time, and the same files would give other bytes
        // each time.
        zip_file_set_dostime(archive, entry, 0, FirstOfJanuary1980, 0);
    }
    if (zip_close(archive) < 0)
        Throw("writing", zip_strerror(archive));
    // zip_close() has freed the archive, but only because it succeeded; after a failure the guard
    // still discards it.
    open.release();

    zip_stat_t stat;
    std::string bytes;
    if (zip_source_open(target) < 0 || zip_source_stat(target, &stat) < 0)
        Throw("writing", zip_error_strerror(zip_source_error(target)));
    bytes.resize(stat.size);
    auto got = zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    if (got != static_cast<zip_int64_t>(bytes.size()))
        Throw("writing", "not all of it is there");
    return bytes;
}
}
