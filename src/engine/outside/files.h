#pragma once

#include "engine/base/ordered_map.h"

#include <filesystem>
#include <string>
#include <string_view>

// Whole files. What can't be read or written is an error that names the file and the reason.
namespace engine
{
std::string ReadFile(const std::filesystem::path& path);
// As ReadFile, without the mark that some editors put before a text.
std::string ReadText(const std::filesystem::path& path);
// Makes the folders above it, too. Whoever reads the file meanwhile, or after a crash, finds the old content or the
// new one, never half of it.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// A folder of files by their plain names: it appears, or takes the place of another, all at once. It outlives a power
// cut only after a SyncDisk().
void WriteFolder(const std::filesystem::path& path, const OrderedMap<std::string, std::string>& files);
// Waits until the disk that holds this path has everything that was ever written to it. This may take seconds.
void SyncDisk(const std::filesystem::path& path);

// Whether a name that comes from outside (a download, a table, an archive) names a file in the folder that it is
// meant for, and nothing else.
bool IsPlainName(std::string_view name);

// Where everything is kept that outlives the program.
const std::filesystem::path& DataFolder();
void SetDataFolder(std::filesystem::path folder);
// The place for it that the desktop gives a program of this name.
std::filesystem::path UserDataFolder(std::string_view program);
}
