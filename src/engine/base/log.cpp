/*
 * Prints each line to stderr at once, on whatever thread it was written, and then passes it to the
 * listeners. Those run on the main thread only: lines of other threads wait in OfOthers, under the
 * mutex, until DeliverLog takes them.
 */
#include "engine/base/log.h"

#include "engine/base/open_in_copies.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <thread>
#include <vector>

namespace engine
{
namespace
{
// Set while static objects are initialised, which happens on the main thread.
const std::thread::id MainThread = std::this_thread::get_id();
std::mutex Mutex; // other threads log too
const OpenInCopies<Mutex> MutexIsOpenInCopies;
std::vector<LogLine> OfOthers;
// The main thread's alone.
std::vector<LogListener*> Listeners;
bool Telling = false;

void Print(Severity severity, std::string_view message)
{
    const char* mark = severity >= Severity::Error ? "error: " : severity == Severity::Warning ? "warning: " : "";
    // The length is given because a string_view needn't end in a zero.
    std::fprintf(stderr, "%s%.*s\n", mark, static_cast<int>(message.size()), message.data());
}
}

void TellListeners(const LogLine& line)
{
    // A line that a listener logs is printed but told to nobody, which keeps listeners from
    // calling each other without end.
    if (Telling)
        return;
    Telling = true;
    // Goes through a copy, since a callback may add or remove listeners. The lookup below skips
    // those destroyed in the meantime.
    auto listeners = Listeners;
    for (LogListener* listener : listeners)
        if (std::ranges::find(Listeners, listener) != Listeners.end())
            try
            {
                listener->_callback(line);
            }
            catch (...)
            {
                Print(Severity::Error, "A listener of the log failed: " + Describe(std::current_exception()));
            }
    Telling = false;
}

void WriteLog(Severity severity, std::string_view message)
{
    Print(severity, message);
    LogLine line{severity, std::string(message), severity > Severity::Info ? CallStack::Here() : CallStack()};
    if (std::this_thread::get_id() == MainThread)
        return TellListeners(line);
    std::scoped_lock lock(Mutex);
    OfOthers.push_back(std::move(line));
}

void DeliverLog()
{
    std::vector<LogLine> lines;
    {
        // Held just for the swap, so other threads can go on logging while the listeners run.
        std::scoped_lock lock(Mutex);
        lines.swap(OfOthers);
    }
    for (auto& line : lines)
        TellListeners(line);
}

void LogException(std::exception_ptr error)
{
    WriteLog(Severity::Exception, Describe(error));
}

LogListener::LogListener(std::function<void(const LogLine&)> callback)
    : _callback(std::move(callback))
{
    Listeners.push_back(this);
}

LogListener::~LogListener()
{
    std::erase(Listeners, this);
}
}
