#include "ui/presenter_waits.h"

namespace velmora
{
Task<> WaitWindowOpenedAsync(BaseWindow& window, double timeoutSeconds)
{
    co_await EventWait(window.WindowOpened).WaitOrFail(timeoutSeconds);
}

Task<> WaitWindowClosedAsync(BaseWindow& window, double timeoutSeconds)
{
    co_await EventWait(window.WindowClosed).WaitOrFail(timeoutSeconds);
}
}
