#pragma once

#include "engine/base/ordered_map.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine
{
// A ZIP archive held in memory, as it was downloaded. Nothing in it is believed: an entry that doesn't match its
// checksum is an error, and so is one that grows beyond all reason, whatever sizes the archive tells. Names may be
// anything, too: see IsPlainName before one becomes a file.
class ZipArchive
{
public:
    // What all entries together may unpack to.
    static constexpr std::size_t MaxBytes = 256 * 1024 * 1024;

    explicit ZipArchive(std::string bytes, std::size_t maxBytes = MaxBytes);

    // Full names, in the archive's order.
    const std::vector<std::string>& Names() const { return _names; }
    std::string Read(std::size_t entry);

private:
    struct Closing
    {
        void operator()(zip* archive) const;
    };
    std::string _bytes;
    std::size_t _bytesLeft;
    std::unique_ptr<zip, Closing> _archive;
    std::vector<std::string> _names;
};

// An archive of these files. The same files always give the same bytes.
std::string MakeZip(const OrderedMap<std::string, std::string>& files);
}
