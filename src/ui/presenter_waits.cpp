#include "ui/presenter_waits.h"

#include "engine/screens/window_layer.h"

namespace velmora
{
bool IsAnyWindowOpen(const Ref<UIFrame>& frame)
{
    return frame && frame->Windows().CurrentWindow();
}

Task<> WaitAllWindowsClosedAsync(Ref<UIFrame> frame, CancellationToken token)
{
    return WaitUntil([frame] { return !IsAnyWindowOpen(frame); }, std::move(token));
}

Task<> WaitWindowOpenedAsync(BaseWindow& window, double timeoutSeconds)
{
    co_await EventWait(window.WindowOpened).WaitOrFail(timeoutSeconds);
}

Task<> WaitWindowClosedAsync(BaseWindow& window, double timeoutSeconds)
{
    co_await EventWait(window.WindowClosed).WaitOrFail(timeoutSeconds);
}
}
