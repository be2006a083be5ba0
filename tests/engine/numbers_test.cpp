/*
 * Checks the helpers that cut, compare and convert text, those that write, read and round numbers,
 * and the exact Decimal type. Most tests are tables of inputs with the results that other code may
 * rely on, chosen around the edges: empty text, halves, signs and overflow.
 */
#include "engine/text/decimal.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace
{
TEST(Text, TurnsCodeNamesIntoKeys)
{
    EXPECT_EQ(CamelCaseToUnderscore("LevelSuccess"), "level_success");
    EXPECT_EQ(CamelCaseToUnderscore("Level2Success"), "level2_success");
    // Each capital begins a new word, so abbreviations fall apart into letters.
    EXPECT_EQ(CamelCaseToUnderscore("XMLParser"), "x_m_l_parser");
    EXPECT_EQ(CamelCaseToUnderscore("already_there"), "already_there");
}

TEST(Text, CutsAndCompares)
{
    // Empty parts are kept: three commas always make four parts, and empty text makes one.
    EXPECT_THAT(Split("a,,b,", ','), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(Split("", ','), ElementsAre(""));
    EXPECT_EQ(Trim(" \ta b\r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_EQ(ReplaceAll("a+b+", "+", "%20"), "a%20b%20");
    EXPECT_TRUE(StartsWithIgnoringCase("Content-Type", "content-"));
    EXPECT_FALSE(StartsWithIgnoringCase("Con", "content-"));
}

TEST(Numbers, AreWrittenTheSameEverywhere)
{
    EXPECT_EQ(ToText(0.1f), "0.1");
    EXPECT_EQ(ToText(3.0), "3");
    EXPECT_EQ(WithThousands(0), "0");
    EXPECT_EQ(WithThousands(999), "999");
    // The sign doesn't count as a digit, or this would become "-,100".
    EXPECT_EQ(WithThousands(-100), "-100");
    EXPECT_EQ(WithThousands(12500), "12,500");
    EXPECT_EQ(WithThousands(-1234567), "-1,234,567");
    EXPECT_EQ(ToFixed(0.5, 3), "0.500");
    // Halves go away from zero, so 2.5 gives 3 and -0.0625 gives -0.063. What counts is the value
    // the double really holds.
    EXPECT_EQ(ToFixed(2.5, 0), "3");
    EXPECT_EQ(ToFixed(-0.0625, 3), "-0.063");
    EXPECT_EQ(ToFixed(1.005, 2), "1.00"); // lies below the half
    EXPECT_EQ(ToFixed(0.25, 2), "0.25");
}

TEST(Numbers, AreReadWholeOrNotAtAll)
{
    EXPECT_EQ(ParseNumber<int>(" +12 "), 12);
    EXPECT_EQ(ParseNumber<int>("-5"), -5);
    EXPECT_EQ(ParseNumber<float>("1.5e2"), 150);
    // Any remainder spoils the whole number. 2147483648 is one more than the largest int and is
    // refused, not wrapped.
    for (auto text : {"", " ", "1 2", "1.5", "12x", "2147483648", "+-1", "0x10"})
        EXPECT_FALSE(ParseNumber<int>(text)) << text;
    for (auto text : {"nan", "inf", "1,5", "1e999", "."})
        EXPECT_FALSE(ParseNumber<double>(text)) << text;
}

TEST(Numbers, AreRoundedBothWays)
{
    // A half goes to the even neighbour, so 2.5 and 3.5 give 2 and 4; other values go to the
    // nearest.
    EXPECT_EQ(RoundToEven(2.5), 2);
    EXPECT_EQ(RoundToEven(3.5), 4);
    EXPECT_EQ(RoundToEven(-2.5), -2);
    EXPECT_EQ(RoundToEven(2.6), 3);
    EXPECT_EQ(RoundAwayFromZero(2.5), 3);
    // The second argument is the number of decimals to keep.
    EXPECT_EQ(RoundAwayFromZero(-0.25, 1), -0.3);
}

enum class Fruit : int
{
    Apple = 0,
    Pear = 5
};

TEST(Numbers, NameValuesOfEnumerations)
{
    EXPECT_EQ(ParseEnum<Fruit>(" pear "), Fruit::Pear);
    // A number is accepted even if no name belongs to it, while an unknown name is refused.
    EXPECT_EQ(ParseEnum<Fruit>("17"), static_cast<Fruit>(17));
    EXPECT_FALSE(ParseEnum<Fruit>("plum"));
    EXPECT_FALSE(ParseEnum<Fruit>(""));
}

Decimal Price(std::string_view text)
{
    return Decimal::Parse(text).value();
}

TEST(Decimals, StayExactlyWhatWasWritten)
{
    // Zeros at the end are kept, so 4.90 doesn't turn into 4.9.
    for (auto text : {"0", "4.99", "4.90", "-0.05", "100", "0.000000001", "99999999999999.9999"})
        EXPECT_EQ(Price(text).ToText(), text);
    EXPECT_EQ(Price(" +.5 ").ToText(), "0.5");
    // Neither exponents nor separators are read, and 19 digits are too many.
    for (auto text : {"", ".", "-", "1,000", "1e3", "1.2.3", "--1", "1234567890123456789", "nan"})
        EXPECT_FALSE(Decimal::Parse(text)) << text;
}

TEST(Decimals, AreReckonedWithoutLoss)
{
    // With doubles this sum would differ from 0.3 in the last bits.
    EXPECT_EQ(Price("0.1") + Price("0.1") + Price("0.1"), Price("0.3"));
    EXPECT_EQ((Price("3.99") * Price("0.85")).ToText(), "3.3915");
    // Equality goes by value: 9.99 equals 9.990 although they are written differently.
    EXPECT_EQ(Price("10") - Price("0.01"), Price("9.990"));
    EXPECT_DOUBLE_EQ(Price("16.9") / Price("4.99"), 16.9 / 4.99);
    EXPECT_LT(Price("4.9"), Price("4.99"));
    EXPECT_GT(Price("-1"), -2);
    EXPECT_EQ(Price("4.99").ToDouble(), 4.99);
    // Twice this number needs a 19th digit, which throws instead of giving a wrong result.
    EXPECT_THROW(Price("999999999999999999") * 2, std::overflow_error);
    EXPECT_THROW(Price("1") / 0, std::domain_error);
}
}
