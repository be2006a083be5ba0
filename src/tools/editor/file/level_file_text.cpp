#include "tools/editor/file/level_file_text.h"

#include "engine/data/json.h"
#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"

#include <fmt/ranges.h>

namespace velmora
{
namespace
{
constexpr const char* Cells = "bubbles";
constexpr const char* Marks = "virtual_bubbles";

std::string OnOneLine(const Json& json)
{
    if (!json.IsArray() && !json.IsObject())
    {
        auto text = json.Write();
        return json.IsNumber() && text.ends_with(".0") ? text.substr(0, text.size() - 2) : text;
    }
    std::vector<std::string> parts;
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

std::string InLines(const Json& file)
{
    std::vector<std::string> lines;
    for (auto& [name, member] : file.Members())
    {
        bool isListOfCells = (name == Cells || name == Marks) && !member.Items().empty();
        lines.push_back("  " + Json(name).Write() + ": " + (isListOfCells ? CellsInLines(member) : OnOneLine(member)));
    }
    return fmt::format("{{\n{}\n}}\n", fmt::join(lines, ",\n"));
}

// "0,,3;64", as the levels of the game have their cells. Nothing when one lies beside the grid.
Json AsShortText(const std::vector<BubbleVo>& cells, int width)
{
    std::vector<std::string> places;
    for (auto& cell : cells)
    {
        auto [x, y] = cell.GridCoordinate;
        if (x < 0 || x >= width || y < 0)
            return {};
        auto place = static_cast<std::size_t>(y * width + x);
        places.resize(std::max(places.size(), place + 1));
        std::vector<int> types;
        for (auto type : cell.Types)
            types.push_back(static_cast<int>(type));
        places[place] = fmt::format("{}", fmt::join(types, ";"));
    }
    return fmt::format("{}", fmt::join(places, ","));
}

// The order of cells is nobody's change. Goals are: the game needs one.
Json WhatItSaid(std::string_view before)
{
    auto level = BubbleEditorModelMapper::ReadLevel(before, "The level's file");
    auto written = BubbleEditorModelMapper::AsWritten(level);
    written.Goals = level.Goals;
    return Json::Parse(WriteLevel(written));
}
}

std::string WriteLevelFile(const BubbleLevelVo& level, std::string_view before)
{
    auto now = Json::Parse(WriteLevel(level));
    if (before.empty())
        return InLines(now);
    auto file = Json::Parse(before);
    auto then = WhatItSaid(before);
    bool hasShortText = file[Cells].IsString();
    for (auto& [name, value] : now.Members())
        if (value != then[name])
            file.Set(name, value);
    if (hasShortText)
        for (auto [name, cells] : {std::pair(Cells, &level.Bubbles), std::pair(Marks, &level.VirtualBubbles)})
            if (auto text = AsShortText(*cells, level.Width()); file.Find(name) && !text.IsNull())
                file.Set(name, std::move(text));
    auto text = InLines(file);
    // However it was spelled: what counts is the level.
    auto read = BubbleEditorModelMapper::AsWritten(BubbleEditorModelMapper::ReadLevel(text, "The level's file"));
    return WriteLevel(read) == WriteLevel(level) ? text : InLines(now);
}
}
