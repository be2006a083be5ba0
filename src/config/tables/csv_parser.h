#pragma once

#include "config/tables/cells.h"
#include "engine/base/ordered_map.h"

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

// The tables that steer the game from outside: a line of column names, then a line for each row, cells separated
// by commas. There are no quotes, so a cell can't hold a comma. A row type lists its columns once:
//
//     struct FeatureConfigPayload : AConfigPayload
//     {
//         std::optional<velmora::FeatureType> FeatureType;
//         bool IsFeatureEnabled = false;
//
//         static void Describe(Columns<FeatureConfigPayload>& columns)
//         {
//             columns.Required("feature_name", &FeatureConfigPayload::FeatureType)
//                 .Required("is_enabled", &FeatureConfigPayload::IsFeatureEnabled)
//                 .Of<AConfigPayload>();
//         }
//     };
//
// An empty cell leaves the field as it is. A row that can't be read costs only itself and one warning.
namespace velmora
{
namespace detail
{
// The columns of one row type, without the type.
struct ColumnBinding
{
    std::vector<std::string> names; // for a map: what stands before the ":" in the titles of its columns
    bool required = false;
    bool isMap = false;
    std::function<void(void* row, std::span<const std::string_view> cells)> read;
    std::function<void(void* row, std::string_view key, std::string_view cell)> readEntry;
    // For writing: column names and their texts.
    std::function<void(const void* row, OrderedMap<std::string, std::string>& cells)> write;
};

using MakeRow = std::function<void*()>;
using DropRow = std::function<void()>;
void ParseTable(std::string_view text, std::string_view source, bool skipFailedRows, bool skipEmptyLines,
                const std::vector<ColumnBinding>& bindings, const MakeRow& makeRow, const DropRow& dropRow);
// A whole first line that names at least one of the columns. Half a file, or a page of the web, has none.
bool HasHeading(std::string_view text, const std::vector<ColumnBinding>& bindings);
std::string WriteTable(const std::vector<OrderedMap<std::string, std::string>>& rows);
void AddCell(OrderedMap<std::string, std::string>& cells, std::string name, std::string value);
}

template <class Row>
class Columns
{
public:
    explicit Columns(std::vector<detail::ColumnBinding>& bindings)
        : _bindings(bindings)
    {
    }

    // Without this column in the table, every row fails.
    template <class Field, class Owner>
    Columns& Required(std::string name, Field Owner::* field)
    {
        return Add(std::move(name), field, true);
    }
    template <class Field, class Owner>
    Columns& Optional(std::string name, Field Owner::* field)
    {
        return Add(std::move(name), field, false);
    }

    // A family of columns: "prize:1" and "prize:2" are the entries 1 and 2 of `family` "prize". An empty cell gives
    // none.
    template <class Key, class Value, class Owner>
    Columns& Map(std::string family, OrderedMap<Key, Value> Owner::* field)
    {
        _bindings.push_back({.names = {family},
                             .isMap = true,
                             .read = [field](void* row, auto) { Of(row).*field = {}; },
                             .readEntry =
                                 [field](void* row, std::string_view key, std::string_view cell)
                             {
                                 if (!(Of(row).*field).TryAdd(ParseCell<Key>(key), ParseCell<Value>(cell)))
                                     throw std::invalid_argument("The key \"" + std::string(key) + "\" is there twice");
                             },
                             .write =
                                 [field, family](const void* row, auto& cells)
                             {
                                 for (auto& [key, value] : Of(row).*field)
                                     detail::AddCell(cells, family + ":" + WriteCell(key), WriteCell(value));
                             }});
        return *this;
    }

    // One field out of several columns: combine(cell, cell, ...) gives its value, each cell as the parameter wants
    // it. All of the columns must be there.
    template <class Field, class Owner, class... Args>
    Columns& Combined(std::vector<std::string> names, Field Owner::* field, Field (*combine)(Args...))
    {
        if (names.size() != sizeof...(Args))
            throw std::logic_error("Setter should have the same parameters count as attribute");
        _bindings.push_back({.names = std::move(names),
                             .required = true,
                             .read = [field, combine](void* row, std::span<const std::string_view> cells)
                             { Of(row).*field = Combine(combine, cells, std::index_sequence_for<Args...>()); }});
        return *this;
    }

    // The columns of a base class, after one's own.
    template <class Base>
    Columns& Of()
    {
        Columns<Base> columns(_bindings);
        Base::Describe(columns);
        return *this;
    }

private:
    static Row& Of(void* row) { return *static_cast<Row*>(row); }
    static const Row& Of(const void* row) { return *static_cast<const Row*>(row); }

    template <class Field, class Owner>
    Columns& Add(std::string name, Field Owner::* field, bool required)
    {
        _bindings.push_back({.names = {name},
                             .required = required,
                             .read =
                                 [field](void* row, std::span<const std::string_view> cells)
                             {
                                 if (!cells[0].empty())
                                     ReadCell(cells[0], Of(row).*field);
                             },
                             .write = [field, name](const void* row, auto& cells)
                             { detail::AddCell(cells, name, WriteCell(Of(row).*field)); }});
        return *this;
    }

    template <class Field, class... Args, std::size_t... I>
    static Field Combine(Field (*combine)(Args...), std::span<const std::string_view> cells, std::index_sequence<I...>)
    {
        return combine(ParseCell<std::decay_t<Args>>(cells[I])...);
    }

    std::vector<detail::ColumnBinding>& _bindings;
};

template <class Row>
const std::vector<detail::ColumnBinding>& ColumnsOf()
{
    static const auto bindings = []
    {
        std::vector<detail::ColumnBinding> list;
        Columns<Row> columns(list);
        Row::Describe(columns);
        return list;
    }();
    return bindings;
}

struct CSVParser
{
    // `source` is the file's name, for the warnings.
    template <class Row>
    static std::vector<Row> Parse(std::string_view rawData, std::string_view source, bool skipFailedRows = true)
    {
        return ParseRowsOf<Row>(rawData, source, skipFailedRows, true);
    }

    // For a file that holds more than its table: lines split by ParseRows, an empty one is a row.
    template <class Row>
    static std::vector<Row> Parse(const std::vector<std::string>& rows, std::string_view source,
                                  bool skipFailedRows = true)
    {
        std::string text;
        for (auto& row : rows)
            text += row + "\n";
        return ParseRowsOf<Row>(text, source, skipFailedRows, false);
    }
    static std::vector<std::string> ParseRows(std::string_view csv);
    template <class Row>
    static bool HasHeading(std::string_view rawData)
    {
        return detail::HasHeading(rawData, ColumnsOf<Row>());
    }

    // Hands each row that can't be read, as far as it was, to `mend`, which may put a better one in its place and
    // return true.
    template <class Row>
    static std::vector<Row> ParseAndMend(std::string_view rawData, std::string_view source,
                                         const std::function<bool(Row& spoilt)>& mend)
    {
        return ParseRowsOf<Row>(rawData, source, true, true, mend);
    }

private:
    template <class Row>
    static std::vector<Row> ParseRowsOf(std::string_view text, std::string_view source, bool skipFailedRows,
                                        bool skipEmptyLines, const std::function<bool(Row&)>& mend = nullptr)
    {
        std::vector<Row> rows;
        detail::ParseTable(
            text, source, skipFailedRows, skipEmptyLines, ColumnsOf<Row>(),
            [&]() -> void* { return &rows.emplace_back(); },
            [&]
            {
                if (!mend || !mend(rows.back()))
                    rows.pop_back();
            });
        return rows;
    }
};

struct CSVConverter
{
    template <class Row>
    static std::string SerializeObject(const std::vector<Row>& instances)
    {
        std::vector<OrderedMap<std::string, std::string>> rows;
        for (auto& instance : instances)
            for (auto& row = rows.emplace_back(); auto& binding : ColumnsOf<Row>())
                if (binding.write)
                    binding.write(&instance, row);
        return detail::WriteTable(rows);
    }
};
}
