/*
 * Makes a uniquely named folder below the system's temporary one and deletes it with everything
 * inside on destruction.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

namespace engine
{
// A folder of the test's own, gone with it.
class TemporaryFolder
{
public:
    TemporaryFolder()
    {
        // mkdtemp replaces the six X in place, so it needs a writable string.
        auto name = (std::filesystem::temp_directory_path() / "velmora-XXXXXX").string();
        if (!mkdtemp(name.data()))
            throw std::runtime_error("No temporary folder " + name);
        _path = name;
    }
    ~TemporaryFolder()
    {
        std::error_code ignored;
        // With an error code it reports failure without throwing, as a destructor mustn't throw.
        std::filesystem::remove_all(_path, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::filesystem::path& Path() const { return _path; }

private:
    std::filesystem::path _path;
};
}
