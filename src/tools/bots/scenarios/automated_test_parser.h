#pragma once

#include "game.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// A scenario tells a bot what to play, as "set runs 5, speed 10, play 24": commands with commas between them.
struct ScenarioStatement
{
    std::string Command;
    std::vector<std::string> Arguments;

    std::string ToString() const;
};

struct AutomatedTestParser
{
    // Nothing for an empty line, or one with an empty statement.
    static std::optional<std::vector<ScenarioStatement>> TryParse(std::string_view line);
};

struct ScenarioParser
{
    // A file's lines, without empty ones and those that begin with "#" or "//".
    static std::vector<std::string> ParseFile(const std::filesystem::path& path);
};
}
