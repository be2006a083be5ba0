/*
 * Checks that OpenUrl refuses files, options and scripts, and passes a mail address to a fake
 * xdg-open as one unchanged word, with characters a shell would interpret.
 */
#include "engine/outside/files.h"
#include "engine/outside/open_url.h"
#include "tests/engine/fake_program.h"

#include <gmock/gmock.h>

using namespace engine;

namespace
{
TEST(OpenUrl, HandsOnlyWebAndMailAddressesToTheDesktopAsTheyAre)
{
    FakeProgram desktop("xdg-open");
    for (auto url : {"file:///etc/passwd", "--help", "", "javascript:alert(1)", "/bin/sh"})
        EXPECT_FALSE(OpenUrl(url)) << url;
    std::string url = "mailto:help@example.com?subject=$(touch%20x)&body=a b;'\"";
    EXPECT_TRUE(OpenUrl(url));
    EXPECT_EQ(desktop.WaitForWords(), url + "|");
}
}
