#include <cstdlib>

namespace
{
// In every test program, so that one that is started by hand needs neither a screen nor speakers, either. Who wants to
// watch it names a driver: SDL_VIDEODRIVER=x11.
const bool IsUnseen = setenv("SDL_VIDEODRIVER", "offscreen", 0) == 0 && setenv("SDL_AUDIODRIVER", "dummy", 0) == 0;
}
