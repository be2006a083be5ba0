/*
 * Gives lists of words to Options::Read and checks both the values that come out and the exact
 * message of the exception for words it refuses.
 */
#include "program/options.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
std::string ErrorOf(std::vector<const char*> words)
{
    try
    {
        Options::Read(words);
        return "none";
    }
    catch (const std::exception& error)
    {
        return error.what();
    }
}

TEST(Options, AreReadOrRefusedInOneLine)
{
    auto options =
        Options::Read(std::vector{"--headless", "--seconds", "2.5", "--screenshot", "a b.png", "--seed", "7"});
    EXPECT_TRUE(options.headless && !options.help);
    EXPECT_EQ(options.seconds, 2.5);
    EXPECT_EQ(options.screenshot, "a b.png");
    EXPECT_EQ(options.seed, 7u);
    // No --data was given, so this is the default folder, and it has to be absolute as well.
    EXPECT_TRUE(options.data.is_absolute());
    EXPECT_EQ(ErrorOf({"--seconds", "soon"}), "--seconds needs a number, not \"soon\"");
    EXPECT_EQ(ErrorOf({"--seconds"}), "--seconds needs a value");
    EXPECT_EQ(ErrorOf({"--unseen", "--screenshot", "a.png"}), "--unseen draws nothing, so there is no --screenshot");
    EXPECT_EQ(ErrorOf({"--scenario", "play 5"}),
              "--scenario changes how far the player is: give it a --data folder of its own");
    // The same scenario is accepted once a data folder is named; "none" is what ErrorOf() returns
    // when nothing is thrown.
    EXPECT_EQ(ErrorOf({"--scenario", "play 5", "--data", "bot"}), "none");
    EXPECT_EQ(ErrorOf({"--fast"}), "There is no option --fast; see --help");
}
}
}
