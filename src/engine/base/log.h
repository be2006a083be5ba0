#pragma once

#include "engine/base/errors.h"

#include <fmt/format.h>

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
    Error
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

// Hears every line from now until the handle is gone. Listeners may log; such lines don't come back to them.
class LogListener
{
public:
    using Callback = std::function<void(Severity, std::string_view)>;

    explicit LogListener(Callback callback);
    ~LogListener();
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;

private:
    friend void WriteLog(Severity, std::string_view);
    Callback _callback;
};
}
