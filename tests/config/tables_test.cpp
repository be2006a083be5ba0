/*
 * Checks how CSV text becomes typed rows and how cells become conditions. A row type names its
 * columns in Describe, and CSVParser matches them with the header, fills the fields and drops rows
 * it can't read, with a warning or an exception as the caller chooses. CSVConverter goes the other
 * way. The last tests cover a setting with a fallback and the expressions used in cells such as
 * levels.
 */
#include "config/common/segmentation_days_count_config.h"
#include "config/tables/csv_parser.h"
#include "config/targeting/config_payload.h"
#include "tests/engine/log_notes.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
enum class Mood : int
{
    Sad = 0,
    // Has a gap before it, so that names and numbers can't be mixed up by position.
    Feature_X = 3
};

std::string Join(std::string first, int second)
{
    return first + "+" + std::to_string(second);
}

struct Row : AConfigPayload
{
    std::string Name;
    // Not zero, so that a field left alone by an empty cell can be told from one set to 0.
    int Value = 7;
    std::optional<double> Share;
    Mood Feeling{};
    bool On = false;
    DateTime Start;
    TimeSpan Length;
    OrderedMap<int, int> Prize;
    std::string Joined;

    static void Describe(Columns<Row>& columns)
    {
        // Only the name must be there. The last call adds the columns of the base, such as
        // from_level and levels.
        columns.Required("name", &Row::Name)
            .Optional("value", &Row::Value)
            .Optional("share", &Row::Share)
            .Optional("mood", &Row::Feeling)
            .Optional("on", &Row::On)
            .Optional("start", &Row::Start)
            .Optional("length", &Row::Length)
            .Map("prize", &Row::Prize)
            .Of<AConfigPayload>();
    }
};

struct Pair
{
    std::string Joined;
    // The names are in the order of Join's parameters, whatever their order in the table.
    static void Describe(Columns<Pair>& columns) { columns.Combined({"a", "b"}, &Pair::Joined, Join); }
};

struct Warnings
{
    std::vector<std::string> lines;
    // Writes into lines, so it is declared after them and is gone before them.
    LogListener listener = NoteLog(lines);
};

TEST(Tables, ReadRows)
{
    // The header has 13 columns. In the second row "junk" falls under to_app_version, which stays
    // unset without costing the row, and "more" lies beyond the header and is ignored. Upper case,
    // an unknown column and mixed line ends do no harm either.
    auto rows = CSVParser::Parse<Row>(
        "NAME,unknown,value,share,mood,on,start,length,prize:1,prize:3,from_level,levels,to_app_version\r\n"
        "a,x,12,0.5,feature_x,TRUE,2024-03-01 10:00,7.00:00:00,100,,5,1-10;/20,1.2\r\n"
        "\r"
        "\"b,,,,17,,,,,,,,junk,more",
        "rows.csv");
    ASSERT_EQ(rows.size(), 2u);
    auto& a = rows[0];
    EXPECT_EQ(a.Name, "a");
    EXPECT_EQ(a.Value, 12);
    EXPECT_EQ(a.Share, 0.5);
    EXPECT_EQ(a.Feeling, Mood::Feature_X);
    EXPECT_TRUE(a.On);
    EXPECT_EQ(a.Start, DateTime(2024, 3, 1, 10));
    EXPECT_EQ(a.Length, TimeSpan::FromDays(7));
    EXPECT_EQ(a.Prize, (OrderedMap<int, int>{{1, 100}})) << "an empty cell gives no entry";
    EXPECT_EQ(a.FromLevel, 5);
    // 40 is outside 1-10 but a multiple of 20, and one of the two is enough.
    EXPECT_TRUE(a.Levels->Match(40));
    EXPECT_FALSE(a.Levels->Match(11));
    auto& b = rows[1];
    EXPECT_EQ(b.Name, "\"b") << "there are no quotes";
    EXPECT_EQ(b.Value, 7) << "an empty cell leaves the field as it was";
    EXPECT_EQ(static_cast<int>(b.Feeling), 17);
    EXPECT_EQ(b.ToAppVersion, std::nullopt);
    EXPECT_EQ(b.Levels, nullptr);
}

TEST(Tables, ADayCanBeWrittenAsItsHours)
{
    for (auto day : {"1", "1.00:00:00", "24:00:00"})
        EXPECT_EQ(ParseCell<TimeSpan>(day), TimeSpan::FromDays(1)) << day;
}

TEST(Tables, ABadRowCostsOnlyItselfAndOneWarning)
{
    struct Case
    {
        const char *header, *row, *says;
    };
    for (auto [header, row, says] :
         {Case{"name,value", "x,1.5", "column \"value\": \"1.5\" is not a number"},
          Case{"name,on", "x,1", "column \"on\""}, Case{"name,start", "x,2024-03-01", "column \"start\""},
          Case{"name,prize:1", "x", "the row ends before column \"prize:1\""},
          Case{"name,prize:1,unknown", "x,1", "the row ends before column \"unknown\""},
          Case{"value", "3", "the table has no column \"name\""}, Case{"name,prize:1,Prize:1", "x,1,2", "there twice"}})
    {
        Warnings warnings;
        auto text = std::string(header) + "\n" + row + "\n";
        EXPECT_TRUE(CSVParser::Parse<Row>(text, "rows.csv").empty()) << row;
        ASSERT_EQ(warnings.lines.size(), 1u) << row;
        EXPECT_TRUE(warnings.lines[0].contains("rows.csv, line 2: ")) << warnings.lines[0];
        EXPECT_TRUE(warnings.lines[0].contains(says)) << warnings.lines[0];
        // With false as the last argument the same text throws instead of warning.
        EXPECT_THROW(CSVParser::Parse<Row>(text, "rows.csv", false), std::invalid_argument);
    }
    EXPECT_EQ(CSVParser::Parse<Row>("name,value\nbad,x\ngood,1", "rows.csv").size(), 1u);
    EXPECT_TRUE(CSVParser::Parse<Row>("", "rows.csv").empty());
}

TEST(Tables, KnowAFamilyOfColumnsByItsName)
{
    // Only the exact name, a colon and a key count, in either case. The cells 1 to 6 follow the
    // name, so Prize:1 gets 1 and prize:3 gets 6.
    auto rows =
        CSVParser::Parse<Row>("name,Prize:1,bots_prize:1,prize,prizes:2,prize:,prize:3\na,1,2,3,4,5,6", "rows.csv");
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(rows[0].Prize, (OrderedMap<int, int>{{1, 1}, {3, 6}}));
}

TEST(Tables, CombineColumns)
{
    // In the first row b is 3 and a is x, so Join makes "x+3".
    auto rows = CSVParser::Parse<Pair>("b,a\n3,x\n,y\n", "pairs.csv");
    ASSERT_EQ(rows.size(), 1u) << "an empty cell is no number";
    EXPECT_EQ(rows[0].Joined, "x+3");
    EXPECT_TRUE(CSVParser::Parse<Pair>("a\nx\n", "pairs.csv").empty());
    EXPECT_EQ(CSVParser::Parse<Pair>(CSVParser::ParseRows("a,b\r\nx,1\r\n"), "pairs.csv").size(), 1u);
}

TEST(Tables, AreWrittenAsTheyAreRead)
{
    std::vector<Row> rows(2);
    rows[0].Name = "a";
    rows[0].Start = DateTime(2024, 3, 1, 10);
    // Becomes a column for key 2, in which the other row has no entry.
    rows[0].Prize[2] = 5;
    rows[1].Name = "b";
    rows[1].Levels = ExpressionsSerializer::Deserialize("1-10;/20&3");
    auto text = CSVConverter::SerializeObject(rows);
    EXPECT_FALSE(text.ends_with('\n'));
    auto again = CSVParser::Parse<Row>(text, "again.csv");
    ASSERT_EQ(again.size(), 2u);
    EXPECT_EQ(again[0].Start, rows[0].Start);
    EXPECT_EQ(again[0].Prize[2], 5);
    EXPECT_EQ(again[1].Levels->ToString(), "1-10;/20&3");
}

TEST(Settings, SayOverHowManyDaysEventsMeasureThePlayer)
{
    CommonRemoteConfig settings;
    // Made once, before the entries change, so it has to look the value up at each call. Zero and
    // text that is no number both give the 30 days.
    SegmentationDaysCountConfig config(settings);
    EXPECT_EQ(config.SegmentationDaysCount(), 30);
    for (auto [value, days] : {std::pair{"7.5", 7.5f}, {"0", 30.f}, {"a week", 30.f}})
    {
        CommonConfigEntry entry;
        entry.Name = "SegmentationDaysCount";
        entry.Value = value;
        settings.SetConfigEntries({entry});
        EXPECT_EQ(config.SegmentationDaysCount(), days) << value;
    }
}

TEST(Expressions, Match)
{
    struct Case
    {
        const char* cell;
        std::vector<float> yes, no;
    };
    // A semicolon means either part, an ampersand both: 102 is even but outside 1-100, and 3 is
    // inside but odd. A single number allows a small difference, and a third number in a range is
    // ignored.
    for (auto& [cell, yes, no] :
         {Case{"", {0, -5, 100}, {}}, Case{"5", {5, 5.00005f}, {5.1f}}, Case{"1-10", {1, 10}, {0.9f, 11}},
          Case{"/3", {0, 3, -6}, {4}}, Case{"1-10;/20", {7, 40}, {11}}, Case{"1-100&/2", {2, 100}, {3, 102}},
          Case{"1-2-3", {1, 2}, {3}}, Case{"/0", {}, {0, 1}}, Case{"7.5-7.5", {7.5f}, {7.6f}},
          Case{"1 - 5", {1, 5}, {6}}})
    {
        auto expression = ExpressionsSerializer::Deserialize(cell);
        for (float value : yes)
            EXPECT_TRUE(expression->Match(value)) << cell << " with " << value;
        for (float value : no)
            EXPECT_FALSE(expression->Match(value)) << cell << " with " << value;
    }
    // Unlike the empty cell, which matches everything, a cell that can't be read doesn't match,
    // and it warns once however many parts it has.
    for (auto cell : {"-5", "1;;2", "x", " /3", "1&"})
    {
        Warnings warnings;
        EXPECT_FALSE(ExpressionsSerializer::Deserialize(cell)->Match(5)) << cell;
        EXPECT_EQ(warnings.lines.size(), 1u) << cell;
    }
}
}
