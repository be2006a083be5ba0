#include "startup/init/on_app_launch_reliable_actions_invoker.h"

#include "engine/base/log.h"
#include "engine/base/type_name.h"

namespace velmora
{
void OnAppLaunchReliableActionsInvoker::OnAppInitFinished()
{
    for (auto& action : _reliableActionsStorage.Take(FallbackInvocationType::OnAppLaunch))
    {
        auto& one = *action;
        Tell("What was left undone is done",
             [&one]
             {
                 if (!one.TryInvoke())
                     LogError("Could not invoke reliable action, actionType=\"{}\"", ClassName(typeid(one)));
             });
        _failedLevels.AddLevelGrade(CompletionGrade::Regular);
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::LevelRetired, {});
    }
}
}
