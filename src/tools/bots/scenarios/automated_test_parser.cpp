/*
 * Cuts scenario text up in steps: a file into lines, a line into statements at its commas, a
 * statement into words at whitespace. Which commands exist isn't known here, so an unknown name
 * passes and is found out only by the runner.
 */
#include "tools/bots/scenarios/automated_test_parser.h"

#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "engine/text/text.h"

#include <fmt/ranges.h>

#include <sstream>

namespace velmora
{
namespace
{
std::string_view WithoutOuterCommas(std::string_view line)
{
    // From ",,play 24," comes "play 24": first is 2, the last character that is no comma is at 8,
    // and 8 + 1 - 2 makes 7 characters.
    auto first = line.find_first_not_of(',');
    return first == line.npos ? "" : line.substr(first, line.find_last_not_of(',') + 1 - first);
}
}

std::string ScenarioStatement::ToString() const
{
    return fmt::format("commandName=\"{}\" commandArgs=\"{}\"", Command, fmt::join(Arguments, ","));
}

std::optional<std::vector<ScenarioStatement>> AutomatedTestParser::TryParse(std::string_view line)
{
    if (line.empty())
        return {};
    std::vector<ScenarioStatement> statements;
    for (auto text : Split(WithoutOuterCommas(line), ','))
    {
        std::istringstream words{std::string(text)};
        ScenarioStatement statement;
        // Reading skips leading blanks, so " speed 10" gives the command speed with the argument
        // 10. One empty statement, as in "play 24,,play 25", drops the whole line.
        if (!(words >> statement.Command))
        {
            LogError("Cannot parse string:\"{}\"", line);
            return {};
        }
        for (std::string word; words >> word;)
            statement.Arguments.push_back(word);
        statements.push_back(std::move(statement));
    }
    return statements;
}

std::vector<std::string> ScenarioParser::ParseFile(const std::filesystem::path& path)
{
    std::vector<std::string> lines;
    for (auto line : Split(ReadText(path), '\n'))
        if (!line.empty() && !line.starts_with("#") && !line.starts_with("//"))
            lines.emplace_back(line);
    return lines;
}
}
