#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "engine/outside/open_url.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

using namespace engine;

namespace
{
TEST(OpenUrl, HandsOnlyWebAndMailAddressesToTheDesktopAsTheyAre)
{
    TemporaryFolder folder;
    auto opened = folder.Path() / "opened";
    auto program = folder.Path() / "xdg-open";
    WriteFile(program, "#!/bin/sh\nprintf '%s|' \"$@\" > \"" + opened.string() + ".new\"\nmv \"" + opened.string() +
                           ".new\" \"" + opened.string() + "\"\n");
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    std::string path = std::getenv("PATH");
    setenv("PATH", (folder.Path().string() + ":" + path).c_str(), 1);

    for (auto url : {"file:///etc/passwd", "--help", "", "javascript:alert(1)", "/bin/sh"})
        EXPECT_FALSE(OpenUrl(url)) << url;
    std::string url = "mailto:help@example.com?subject=$(touch%20x)&body=a b;'\"";
    EXPECT_TRUE(OpenUrl(url));
    for (int i = 0; i < 5000 && !std::filesystem::exists(opened); i++)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_EQ(ReadFile(opened), url + "|");
    setenv("PATH", path.c_str(), 1);
}
}
