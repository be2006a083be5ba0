#pragma once

#include "engine/base/ordered_map.h"
#include "engine/outside/digest.h"
#include "engine/outside/files.h"
#include "engine/outside/zip.h"
#include "tests/engine/temporary_folder.h"

#include <fmt/format.h>

#include <string>

namespace velmora
{
// What the game comes with, in place of its own tables and levels.
inline void Package(const TemporaryFolder& content, const OrderedMap<std::string, std::string>& files)
{
    auto archive = MakeZip(files);
    WriteFolder(content.Path() / "EmbeddedConfigs",
                {{"hash.csv", "file_name,hash\nall.zip," + Sha256(archive)}, {"all.zip", archive}});
}

// The game's own up to this level. One leads to the next, without the lobby.
inline OrderedMap<std::string, std::string> LevelsUpTo(int last)
{
    auto read = [](const std::string& name) { return ReadFile(std::filesystem::path(VELMORA_ASSETS) / name); };
    OrderedMap<std::string, std::string> files;
    files["common.csv"] = "Name,Value\nLevelCompletePopup.StartNextLevelOnContinue,";
    files["active_versions.csv"] = read("config/active_versions.csv");
    auto order = read("config/levels_order.csv");
    files["levels_order.csv"] = order.substr(0, order.find(fmt::format("\n{},", last + 1)));
    for (int level = 1; level <= last; level++)
        files[fmt::format("level_{}.json", level)] = read(fmt::format("levels/level_{}.json", level));
    return files;
}
}
