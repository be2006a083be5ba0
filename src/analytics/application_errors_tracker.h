#pragma once

#include "analytics/server_log_controller.h"
#include "engine/base/log.h"
#include "engine/container/lifecycle.h"
#include "engine/tasks/task.h"

#include <optional>
#include <vector>

namespace velmora
{
// Reads the game's log, and reports what went wrong on the player's machine: what was thrown at once, and other errors
// with the next frame. The first of a run takes longer, so that the player doesn't notice.
class ApplicationErrorsTracker : public IInitializable, public ITickable, public IDisposable
{
public:
    explicit ApplicationErrorsTracker(IServerLogController& serverLogController)
        : _serverLogController(serverLogController)
    {
    }
    void Initialize() override;
    void Tick() override;
    void Dispose() override;

    void HandleError(const LogLine& line) { _errors.push_back(line); }
    void HandleException(const LogLine& line);

private:
    bool CanReadCalls();
    void Report(const LogLine& line);
    void ReportAll();

    IServerLogController& _serverLogController;
    std::optional<LogListener> _log;
    std::vector<LogLine> _errors;
    std::optional<Task<std::string>> _firstCalls; // being read
};
}
