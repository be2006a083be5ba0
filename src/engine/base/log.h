#pragma once

#include "engine/base/call_stack.h"
#include "engine/base/errors.h"

#include <fmt/format.h>

#include <concepts>
#include <functional>
#include <string>
#include <string_view>

// The engine's log. Everything that goes wrong and everything worth knowing ends here; whoever
// wants to see the lines too (a test, the errors tracker) listens.
namespace engine
{
enum class Severity
{
    Info,
    Warning,
    Error,
    Exception // an error that was thrown, and that nobody else will hear of
};

struct LogLine
{
    Severity severity;
    std::string text;
    CallStack calls; // none for lines that only inform
};

void WriteLog(Severity severity, std::string_view message);

template <class... Args>
void LogInfo(fmt::format_string<Args...> format, Args&&... args)
{
    WriteLog(Severity::Info, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void LogWarning(fmt::format_string<Args...> format, Args&&... args)
{
    WriteLog(Severity::Warning, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void LogError(fmt::format_string<Args...> format, Args&&... args)
{
    WriteLog(Severity::Error, fmt::format(format, std::forward<Args>(args)...));
}

void LogException(std::exception_ptr error);

// Hears every line from now until the handle is gone, on the main thread: lines of the main thread at once, those of
// others with the next frame. Listeners may log; such lines don't come back to them.
class LogListener
{
public:
    explicit LogListener(std::function<void(const LogLine&)> callback);
    explicit LogListener(std::invocable<Severity, std::string_view> auto callback)
        : LogListener([callback = std::move(callback)](const LogLine& line) mutable
                      { callback(line.severity, std::string_view(line.text)); })
    {
    }
    ~LogListener();
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;

private:
    friend void TellListeners(const LogLine& line);
    std::function<void(const LogLine&)> _callback;
};

// The frame loop's: what other threads have logged reaches the listeners.
void DeliverLog();
}
