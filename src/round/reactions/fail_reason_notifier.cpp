#include "round/reactions/fail_reason_notifier.h"

namespace velmora
{
void FailReasonNotifier::OnLevelFailing(IDeferredInvocation& invocation)
{
    // The reasons are in the order of their types.
    for (auto [type, failed] : _analyzer.FailReasons())
    {
        if (!failed)
            continue;
        if (auto callback = _callbacks.find(type); callback != _callbacks.end())
            callback->second(invocation);
        return;
    }
}
}
