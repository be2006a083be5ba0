/*
 * Hands a web or mail address to the desktop by starting xdg-open with the address as its one
 * argument. The call doesn't wait for that program: a detached thread collects it when it ends. So
 * true means that it was started, not that a page was shown.
 */
#include "engine/outside/open_url.h"

#include "engine/base/log.h"
#include "engine/text/text.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace engine
{
bool OpenUrl(const std::string& url)
{
    constexpr std::array Kinds{"https://", "http://", "mailto:"};
    if (std::ranges::none_of(Kinds, [&](auto kind) { return StartsWithIgnoringCase(url, kind); }))
    {
        LogError("Only web and mail addresses can be opened, url=\"{}\"", url);
        return false;
    }
    // The argument list wants characters that aren't const, so both texts are copied.
    std::string program = "xdg-open", address = url;
    char* arguments[] = {program.data(), address.data(), nullptr};
    pid_t process = 0;
    if (int error = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ))
    {
        LogError("Can't open \"{}\": {}", url, std::strerror(error));
        return false;
    }
    // It may run as long as the browser does; somebody has to be there when it ends.
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
    return true;
}
}
