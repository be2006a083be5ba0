#include "tests/play/weeks.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// play_tests --gtest_also_run_disabled_tests --gtest_filter='*TellsWhatAMonthIsLike*'
TEST(Weeks, DISABLED_TellsWhatAMonthIsLike)
{
    Weeks weeks;
    weeks.Live(28);
    fmt::print("{}", weeks.Diary());
    EXPECT_THAT(weeks.player->errors, testing::IsEmpty());
}
}
}
