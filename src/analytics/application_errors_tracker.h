#pragma once

#include "analytics/server_log_controller.h"
#include "engine/base/log.h"
#include "engine/container/lifecycle.h"

#include <optional>
#include <vector>

namespace velmora
{
// Reads the game's log, and reports what went wrong on the player's machine: what was thrown at once, and other errors
// with the next frame.
class ApplicationErrorsTracker : public IInitializable, public ITickable, public IDisposable
{
public:
    explicit ApplicationErrorsTracker(IServerLogController& serverLogController)
        : _serverLogController(serverLogController)
    {
    }
    void Initialize() override;
    void Tick() override;
    void Dispose() override { _log.reset(); }

    void HandleError(const LogLine& line) { _errors.push_back(line); }
    void HandleException(const LogLine& line);

private:
    IServerLogController& _serverLogController;
    std::optional<LogListener> _log;
    std::vector<LogLine> _errors;
};
}
