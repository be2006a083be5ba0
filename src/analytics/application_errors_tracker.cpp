#include "analytics/application_errors_tracker.h"

#include "engine/scene/scene_manager.h"

namespace velmora
{
void ApplicationErrorsTracker::Initialize()
{
    _log.emplace(
        [this](const LogLine& line)
        {
            if (line.severity == Severity::Exception)
                HandleException(line);
            else if (line.severity == Severity::Error)
                HandleError(line);
        });
}

// Reporting may fail too, and be logged: that is the next frame's.
void ApplicationErrorsTracker::Tick()
{
    for (auto& line : std::exchange(_errors, {}))
        HandleException(line);
}

void ApplicationErrorsTracker::HandleException(const LogLine& line)
{
    _serverLogController.SendClientError(line.text, AnalyticsEventParametersBuilder()
                                                        .SetErrorType("Exception")
                                                        .SetErrorMessage(line.text)
                                                        .SetErrorStack(line.calls.ToText())
                                                        .SetSceneName(SceneManager::ActiveName()));
}
}
