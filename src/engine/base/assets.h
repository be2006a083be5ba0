#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The game's content on disk. Names are relative to the assets folder: "sprites/bubbles/blue.svg".
namespace engine
{
void SetAssetsFolder(std::filesystem::path folder);
// Content of a test's or a tool's own, beside the game's. What it has comes before what is there.
void AddAssetsFolder(std::filesystem::path folder);
const std::vector<std::filesystem::path>& AssetsFolders();

// Throws for a name that would lead out of the assets folder: some names come from downloaded tables.
std::filesystem::path AssetPath(std::string_view name);

// The file's content, or nothing when there is no such file.
std::optional<std::string> ReadAsset(std::string_view name);
}
