/*
 * Turns a level into JSON text with a layout of its own. WriteLevel makes the data, which is
 * parsed again and laid out member by member: filled lists of cells through CellsInLines,
 * everything else through OnOneLine.
 */
#include "tools/editor/file/level_file_text.h"

#include "engine/data/json.h"
#include "level/file/bubble_level_vo_writer.h"

#include <fmt/ranges.h>

namespace velmora
{
namespace
{
std::string OnOneLine(const Json& json)
{
    if (!json.IsArray() && !json.IsObject())
        return json.Write();
    std::vector<std::string> parts;
    // The name is written as a JSON value to get its quotes and escapes.
    for (auto& [name, member] : json.Members())
        parts.push_back(Json(name).Write() + ": " + OnOneLine(member));
    for (auto& item : json.Items())
        parts.push_back(OnOneLine(item));
    auto inside = fmt::format("{}", fmt::join(parts, ", "));
    return json.IsArray() ? '[' + inside + ']' : '{' + inside + '}';
}

std::string CellsInLines(const Json& cells)
{
    std::vector<std::string> lines;
    for (auto& cell : cells.Items())
        lines.push_back("    " + OnOneLine(cell));
    return fmt::format("[\n{}\n  ]", fmt::join(lines, ",\n"));
}
}

std::string WriteLevelFile(const BubbleLevelVo& level)
{
    auto file = Json::Parse(WriteLevel(level));
    std::vector<std::string> lines;
    for (auto& [name, member] : file.Members())
    {
        // An empty list goes to OnOneLine, as CellsInLines would put a blank line between its
        // brackets.
        bool isListOfCells = (name == "bubbles" || name == "virtual_bubbles") && !member.Items().empty();
        lines.push_back("  " + Json(name).Write() + ": " + (isListOfCells ? CellsInLines(member) : OnOneLine(member)));
    }
    // Doubled braces stand for single ones in a format string.
    return fmt::format("{{\n{}\n}}\n", fmt::join(lines, ",\n"));
}
}
