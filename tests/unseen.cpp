#include <cstdlib>
#include <string_view>

namespace
{
// In every test program, so that one that is started by hand needs neither a screen nor speakers, either. Who wants to
// watch it names a driver: SDL_VIDEODRIVER=x11.
const bool IsUnseen = []
{
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    if (std::string_view(getenv("SDL_VIDEODRIVER")) != "offscreen")
        return false;
    // Where a screen has no session bus (ssh -X), looking for one through it leaks, and the tests would be blamed.
    unsetenv("DISPLAY");
    return true;
}();
}
