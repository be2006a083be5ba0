#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
TEST(Log, IsHeardOnAfterAListenerFailed)
{
    std::vector<std::string> lines;
    LogListener faulty([](Severity, std::string_view) { throw std::runtime_error("oops"); });
    auto listener = NoteLog(lines);
    LogWarning("one");
    LogWarning("two");
    EXPECT_THAT(lines, testing::ElementsAre("one", "two"));
}
}
}
