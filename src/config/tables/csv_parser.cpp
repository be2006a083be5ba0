/*
 * Turns comma-separated text into typed rows and back. ParseTable reads the heading, looks up once
 * where each binding's columns stand among the titles, then cuts the further lines into cells,
 * which ReadRow hands to the bindings. A failure inside a row travels as an exception to
 * ParseTable, which drops the row and then logs the error or throws it on. Titles and cells are
 * views into the caller's text, so that text must outlive the parsing. WriteTable goes the other
 * way, from maps of column names and texts that AddCell fills.
 */
#include "config/tables/csv_parser.h"

#include "foundation/logging/dravo_logger.h"

#include <algorithm>

namespace velmora
{
namespace
{
const DravoLogger Logger("CSVParser");
// The largest value of the type, which no place in a list of titles can reach.
constexpr std::size_t Missing = -1;

// The next line, without its end: LF, CR or both.
std::string_view TakeLine(std::string_view& text)
{
    // Without a line end, the whole rest is the line and the text becomes empty, which ends the
    // loop in ParseTable. "a\r\nb" gives "a" and leaves "b"; LF before CR counts as two ends.
    auto end = text.find_first_of("\r\n");
    auto line = text.substr(0, end);
    if (end == text.npos)
        text = {};
    else
        text.remove_prefix(end + (text.substr(end).starts_with("\r\n") ? 2 : 1));
    return line;
}

void SplitInto(std::vector<std::string_view>& cells, std::string_view line)
{
    // ParseTable passes the same vector for each record, so the cells of the last one must go
    // first.
    cells.clear();
    // Gives one cell more than there are commas: "a,,b" becomes "a", "" and "b", and an empty line
    // becomes one empty cell.
    for (std::size_t from = 0;;)
    {
        auto comma = line.find(',', from);
        // After the last comma the count is at least what is left, and substr stops at the end of
        // the line.
        cells.push_back(line.substr(from, comma - from));
        if (comma == line.npos)
            return;
        from = comma + 1;
    }
}

std::vector<std::string_view> TakeTitles(std::string_view& text)
{
    // A UTF-8 byte order mark would otherwise stick to the first title, which then matches no
    // column.
    if (text.starts_with("\xEF\xBB\xBF"))
        text.remove_prefix(3);
    std::vector<std::string_view> titles;
    SplitInto(titles, TakeLine(text));
    return titles;
}

// A binding with the places of its columns in this table.
struct Placed
{
    const detail::ColumnBinding* binding;
    std::vector<std::size_t> indices;
    std::string missing;
};

// Keeps one index for each name, in the order of the names, because a combined column reads its
// cells by position. Of two equal titles the first wins. Names not found are joined for the error
// text, as in "a,b".
Placed Place(const detail::ColumnBinding& binding, const std::vector<std::string_view>& titles)
{
    Placed placed{&binding};
    for (auto& name : binding.names)
    {
        auto at = std::ranges::find_if(titles, [&](auto title) { return EqualIgnoringCase(title, name); });
        placed.indices.push_back(at == titles.end() ? Missing : at - titles.begin());
        if (at == titles.end())
            placed.missing += (placed.missing.empty() ? "" : ",") + name;
    }
    return placed;
}

std::string_view KeyOf(std::string_view title)
{
    auto colon = title.find(':');
    return colon == title.npos ? "" : title.substr(colon + 1);
}

// Takes every title of the family, so "prize:1" and "Prize:2" both belong to "prize", while
// "prize" and "prize:" have no key and are passed over. Finding none is no error: missing stays
// empty, and the map is still reset for each row.
Placed PlaceMap(const detail::ColumnBinding& binding, const std::vector<std::string_view>& titles)
{
    Placed placed{&binding};
    for (std::size_t i = 0; i < titles.size(); i++)
    {
        auto colon = titles[i].find(':');
        if (!KeyOf(titles[i]).empty() && EqualIgnoringCase(titles[i].substr(0, colon), binding.names[0]))
            placed.indices.push_back(i);
    }
    return placed;
}

void ReadRow(void* row, const std::vector<Placed>& columns, const std::vector<std::string_view>& titles,
             const std::vector<std::string_view>& cells)
{
    auto cell = [&](std::size_t index)
    {
        if (index >= cells.size())
            throw std::out_of_range("the row ends before column \"" + std::string(titles[index]) + "\"");
        return cells[index];
    };
    for (auto& column : columns)
    {
        // Checked for each row and not at the heading, so a table without rows raises no error.
        if (column.binding->required && !column.missing.empty())
            throw std::out_of_range("the table has no column \"" + column.missing + "\"");
        // Keeps Missing away from cell(), which would use it as an index into the titles for its
        // message.
        if (!column.missing.empty())
            continue;
        // Any column could be one of a map's, so its rows are whole.
        if (column.binding->isMap)
            cell(titles.size() - 1);
        std::vector<std::string_view> own;
        for (auto index : column.indices)
            own.push_back(cell(index));
        try
        {
            column.binding->read(row, own);
            if (column.binding->isMap)
                for (std::size_t i = 0; i < own.size(); i++)
                    if (!own[i].empty())
                        column.binding->readEntry(row, KeyOf(titles[column.indices[i]]), own[i]);
        }
        catch (const std::exception& error)
        {
            throw std::invalid_argument("column \"" + column.binding->names[0] + "\": " + error.what());
        }
    }
}
}

bool detail::HasHeading(std::string_view text, const std::vector<ColumnBinding>& bindings)
{
    // A single line without an end may have been cut off, so it doesn't count as a heading.
    if (text.find_first_of("\r\n") == text.npos)
        return false;
    auto titles = TakeTitles(text);
    return std::ranges::any_of(bindings,
                               [&](auto& binding)
                               {
                                   auto placed = binding.isMap ? PlaceMap(binding, titles) : Place(binding, titles);
                                   return std::ranges::any_of(placed.indices, [](auto at) { return at != Missing; });
                               });
}

void detail::ParseTable(std::string_view text, std::string_view source, bool skipFailedRows, bool skipEmptyLines,
                        const std::vector<ColumnBinding>& bindings, const MakeRow& makeRow, const DropRow& dropRow)
{
    auto titles = TakeTitles(text);
    std::vector<std::string_view> cells;
    std::vector<Placed> columns;
    for (auto& binding : bindings)
    {
        auto placed = binding.isMap ? PlaceMap(binding, titles) : Place(binding, titles);
        // What this table doesn't have needs no look at each row.
        if (placed.binding->required || placed.missing.empty())
            columns.push_back(std::move(placed));
    }

    for (int line = 2; !text.empty(); line++)
    {
        auto record = TakeLine(text);
        if (record.empty() && skipEmptyLines)
            continue;
        SplitInto(cells, record);
        try
        {
            ReadRow(makeRow(), columns, titles, cells);
        }
        catch (const std::exception& error)
        {
            // makeRow has already added the row, so it must be dropped, or mended, before the
            // error is thrown or logged.
            dropRow();
            auto what = fmt::format("{}, line {}: {}", source, line, error.what());
            if (!skipFailedRows)
                throw std::invalid_argument(what);
            Logger.Warning("ParseRow failed and will be skipped, record=\"{}\" error={}", record, what);
        }
    }
}

std::vector<std::string> CSVParser::ParseRows(std::string_view csv)
{
    std::string text(csv);
    // Only LF splits here: a lone CR vanishes and joins its neighbours, whereas TakeLine would end
    // a line there.
    std::erase(text, '\r');
    auto lines = Split(text, '\n');
    return {lines.begin(), lines.end()};
}

void detail::AddCell(OrderedMap<std::string, std::string>& cells, std::string name, std::string value)
{
    // Lower case makes "Prize:1" and "prize:1" the same column, as they are when a table is read.
    name = ToLower(name);
    if (!cells.TryAdd(name, std::move(value)))
        throw std::invalid_argument("Two columns are named \"" + name + "\"");
}

std::string detail::WriteTable(const std::vector<OrderedMap<std::string, std::string>>& rows)
{
    // Gathers the names of all rows, since rows can have different map entries. Rows {a=1} and
    // {b=2} give the heading "a,b" and the lines "1," and ",2".
    OrderedMap<std::string, bool> names;
    for (auto& row : rows)
        for (auto& [name, value] : row)
            names.TryAdd(name, true);

    std::string text;
    for (auto& [name, used] : names)
        text += (text.empty() ? "" : ",") + name;
    for (auto& row : rows)
    {
        text += '\n';
        bool first = true;
        for (auto& [name, used] : names)
        {
            auto* value = row.Find(name);
            text += (std::exchange(first, false) ? "" : ",") + (value ? *value : "");
        }
    }
    // The heading ends its line also when no row follows.
    return rows.empty() ? text + '\n' : text;
}
}
