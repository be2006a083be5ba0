/*
 * Checks that enum values turn into names and names into values, for an enum with a negative value
 * and gaps.
 */
#include "engine/base/enum_names.h"

#include <gtest/gtest.h>

using namespace engine;

namespace
{
enum class Fruit : int
{
    Rotten = -2,
    Apple = 0,
    Pear = 5
};

TEST(EnumNames, TurnsValuesIntoNamesAndBack)
{
    EXPECT_EQ(EnumName(Fruit::Pear), "Pear");
    EXPECT_EQ(EnumName(Fruit::Rotten), "Rotten");
    // 3 falls in a gap and 1000 lies far beyond; both give an empty name.
    EXPECT_EQ(EnumName(static_cast<Fruit>(3)), "");
    EXPECT_EQ(EnumName(static_cast<Fruit>(1000)), "");
    EXPECT_EQ(EnumValue<Fruit>("Apple"), Fruit::Apple);
    EXPECT_FALSE(EnumValue<Fruit>("apple"));
    EXPECT_FALSE(EnumValue<Fruit>(""));
    EXPECT_EQ(EnumValues<Fruit>(), (std::array{Fruit::Rotten, Fruit::Apple, Fruit::Pear}));
}
}
