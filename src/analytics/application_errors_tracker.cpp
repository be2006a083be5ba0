#include "analytics/application_errors_tracker.h"

#include "engine/scene/scene_manager.h"
#include "engine/tasks/worker.h"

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

void ApplicationErrorsTracker::Dispose()
{
    _log.reset();
    ReportAll();
}

bool ApplicationErrorsTracker::CanReadCalls()
{
    if (!CallStack::IsQuickToRead() && !_firstCalls)
        _firstCalls = RunOnWorker([calls = CallStack::Here()] { return calls.ToText(); });
    return CallStack::IsQuickToRead();
}

void ApplicationErrorsTracker::Tick()
{
    if (!_errors.empty() && CanReadCalls())
        ReportAll();
}

void ApplicationErrorsTracker::HandleException(const LogLine& line)
{
    if (CallStack::IsQuickToRead())
        Report(line);
    else
        _errors.push_back(line);
}

// Reporting may fail too, and be logged: that is the next frame's.
void ApplicationErrorsTracker::ReportAll()
{
    for (auto& line : std::exchange(_errors, {}))
        Report(line);
}

void ApplicationErrorsTracker::Report(const LogLine& line)
{
    // Who ends the game doesn't wait until it can be read.
    auto calls = CallStack::IsQuickToRead() ? line.calls.ToText() : std::string();
    _serverLogController.SendClientError(line.text, AnalyticsEventParametersBuilder()
                                                        .SetErrorType("Exception")
                                                        .SetErrorMessage(line.text)
                                                        .SetErrorStack(calls)
                                                        .SetSceneName(SceneManager::ActiveName()));
}
}
