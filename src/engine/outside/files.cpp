/*
 * Reads and writes whole files through system calls, whose failures OpenFile turns into
 * exceptions. Both writers fill something unfinished beside the target and then rename it, since a
 * rename works only within one file system.
 */
#include "engine/outside/files.h"

#include <fmt/format.h>

#include <atomic>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <stdexcept>
#include <unistd.h>

namespace engine
{
namespace
{
std::filesystem::path Folder = ".";

// Owns the descriptor but merely refers to the path, which must outlive it. If opening fails, the
// constructor throws and the destructor doesn't run, so no invalid descriptor is closed.
class OpenFile
{
public:
    OpenFile(const std::filesystem::path& path, int flags)
        : _path(path)
        , _file(open(path.c_str(), flags | O_CLOEXEC, 0666))
    {
        Check(_file);
    }
    ~OpenFile() { close(_file); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    std::string Read()
    {
        std::string bytes;
        // Zero bytes mean the end, so got begins at 1 to enter the loop. The text grows by 64 KiB
        // before each read and is cut back to what came.
        for (ssize_t got = 1; got > 0;)
        {
            auto size = bytes.size();
            bytes.resize(size + 64 * 1024);
            got = Check(read(_file, bytes.data() + size, bytes.size() - size));
            bytes.resize(size + got);
        }
        return bytes;
    }
    void Write(std::string_view bytes)
    {
        // The system may take fewer bytes than offered; the rest is offered again.
        while (!bytes.empty())
            bytes.remove_prefix(Check(write(_file, bytes.data(), bytes.size())));
    }
    void Sync() { Check(fsync(_file)); }
    void SyncDisk() { Check(syncfs(_file)); }

private:
    ssize_t Check(ssize_t result) const
    {
        if (result < 0)
            throw std::runtime_error(fmt::format("{}: {}", _path.string(), std::strerror(errno)));
        return result;
    }
    const std::filesystem::path& _path;
    int _file;
};
}

std::string ReadFile(const std::filesystem::path& path)
{
    return OpenFile(path, O_RDONLY).Read();
}

std::string ReadText(const std::filesystem::path& path)
{
    auto text = ReadFile(path);
    if (text.starts_with("\xEF\xBB\xBF"))
        text.erase(0, 3);
    return text;
}

void WriteFile(const std::filesystem::path& path, std::string_view bytes)
{
    if (path.has_parent_path())
        std::filesystem::create_directories(path.parent_path());
    auto unfinished = path;
    unfinished += ".new";
    {
        OpenFile file(unfinished, O_WRONLY | O_CREAT | O_TRUNC);
        file.Write(bytes);
        // Must come before the rename, or a power cut could leave the new name with content that
        // never reached the disk.
        file.Sync();
    }
    std::filesystem::rename(unfinished, path);
}

void WriteFolder(const std::filesystem::path& path, const OrderedMap<std::string, std::string>& files)
{
    // Gives calls that run at the same time in this program folders of their own.
    static std::atomic<int> count = 0;
    auto unfinished = path;
    unfinished += fmt::format(".new{}", count++);
    // An earlier run may have left a folder of the same number.
    std::filesystem::remove_all(unfinished);
    std::filesystem::create_directories(unfinished);
    for (auto& [name, bytes] : files)
    {
        if (!IsPlainName(name))
            throw std::invalid_argument(fmt::format("{}: \"{}\" isn't the name of a file", path.string(), name));
        OpenFile(unfinished / name, O_WRONLY | O_CREAT | O_TRUNC).Write(bytes);
    }
    std::error_code isTaken;
    // Succeeds if nothing, or just an empty folder, is in the way. Any error leads to the exchange
    // below.
    std::filesystem::rename(unfinished, path, isTaken);
    if (!isTaken)
        return;
    // They change places. Where the disk can't do that, there is a moment without either.
    if (renameat2(AT_FDCWD, unfinished.c_str(), AT_FDCWD, path.c_str(), RENAME_EXCHANGE) != 0)
    {
        std::filesystem::remove_all(path);
        std::filesystem::rename(unfinished, path);
    }
    // After an exchange the old folder has this name; after the other way nothing has, and this
    // does nothing.
    std::filesystem::remove_all(unfinished);
}

void SyncDisk(const std::filesystem::path& path)
{
    OpenFile(path, O_RDONLY).SyncDisk();
}

bool IsPlainName(std::string_view name)
{
    // The length of 3 makes the zero byte count as well. "map.png" passes; "..", "a/b" and
    // ".hidden" don't.
    return !name.empty() && !name.starts_with('.') && name.find_first_of(std::string_view("/\\\0", 3)) == name.npos;
}

const std::filesystem::path& DataFolder()
{
    return Folder;
}

void SetDataFolder(std::filesystem::path folder)
{
    Folder = std::move(folder);
}

std::filesystem::path UserDataFolder(std::string_view program)
{
    // A relative path is ignored, as the desktop's standard demands.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/')
        return std::filesystem::path(data) / program;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share" / program;
}
}
