#include "round/reactions/fail_reason_notifier.h"

namespace velmora
{
void FailReasonNotifier::OnLevelFailing(IDeferredInvocation& invocation)
{
    std::vector<LevelFailConditionType> reasons;
    for (auto [type, failed] : _analyzer.FailReasons())
        if (failed)
            reasons.push_back(type);
    if (reasons.size() != 1)
        return;
    if (auto callback = _callbacks.find(reasons.front()); callback != _callbacks.end())
        callback->second(invocation);
}
}
