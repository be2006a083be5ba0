#pragma once

#include "engine/tasks/task.h"
#include "game.h"

#include <sys/types.h>

#include <chrono>
#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// A copy of the whole running game that does something on another core, with its own chance, messages and items, and
// ends. Nothing that it does reaches this game but what it tells and its errors, which are in this game's log. It ends
// with this game at the latest.
class Worker
{
public:
    // To be called at the end of a frame, when nothing is half done. `work` runs in the copy alone; an error of it is
    // the worker's failure.
    explicit Worker(const std::function<Task<>()>& work);
    ~Worker();
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;

    // In the copy: a line for Read().
    static void Tell(std::string line);

    // What was told since the last time. Waits so long for something.
    std::vector<std::string> Read(std::chrono::milliseconds patience);
    bool IsOver() const { return _pipe < 0; }
    // Of one that is over; empty when all went well.
    const std::string& Failure() const { return _failure; }

private:
    [[noreturn]] static void Work(const std::function<Task<>()>& work);
    void Take(std::string line);
    void Finish();
    void Kill(std::string_view reason);

    static inline int Parent = -1; // the copy's way to tell something
    pid_t _process = -1;
    int _pipe = -1;
    std::string _unread;
    std::vector<std::string> _told;
    std::deque<std::string> _last; // of its log: they tell why it crashed
    std::string _failure;
    std::chrono::steady_clock::time_point _lastNews = std::chrono::steady_clock::now();
};

// Resumes when the frame is over, the new scene is there, and all is saved.
Task<> FrameIsOver();
}
