#include "engine/base/log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <vector>

namespace engine
{
namespace
{
// Worker threads may log too, so the lines are written one after another.
std::recursive_mutex Mutex;
std::vector<LogListener*> Listeners;
bool Telling = false;

void Print(Severity severity, std::string_view message)
{
    const char* mark = severity == Severity::Error ? "error: " : severity == Severity::Warning ? "warning: " : "";
    std::fprintf(stderr, "%s%.*s\n", mark, static_cast<int>(message.size()), message.data());
}
}

void WriteLog(Severity severity, std::string_view message)
{
    std::scoped_lock lock(Mutex);
    Print(severity, message);
    if (Telling)
        return;
    Telling = true;
    auto listeners = Listeners;
    for (LogListener* listener : listeners)
        if (std::ranges::find(Listeners, listener) != Listeners.end())
            try
            {
                listener->_callback(severity, message);
            }
            catch (...)
            {
                Print(Severity::Error, "A listener of the log failed: " + Describe(std::current_exception()));
            }
    Telling = false;
}

LogListener::LogListener(Callback callback)
    : _callback(std::move(callback))
{
    std::scoped_lock lock(Mutex);
    Listeners.push_back(this);
}

LogListener::~LogListener()
{
    std::scoped_lock lock(Mutex);
    std::erase(Listeners, this);
}
}
