#pragma once

#include "engine/events/event.h"

#include <cstdint>
#include <filesystem>

namespace engine
{
enum class SessionState
{
    Stopped,
    Started,
    Paused,
    Resumed
};

// One time that somebody plays: until the program ends, or the window was put away for half an hour, after which
// another one begins. The program holds it while it runs.
class Session
{
public:
    static constexpr double LongestPause = 30 * 60;

    // The file remembers how many there were, whatever happens to the player's own record.
    explicit Session(std::filesystem::path file);
    ~Session();
    Session(const Session&) = delete;
    Session& operator=(const Session&) = delete;

    Event<SessionState> StateChanged;

    std::int64_t Count() const { return _count; } // with this one, since the game came to this machine
    bool IsFirst() const { return _count == 1; }
    std::int64_t Id() const { return _id; } // never 0
    // Without the time that the window was put away.
    std::int64_t Milliseconds() const;

private:
    void Begin();
    void OnPauseChanged(bool isPaused);

    std::filesystem::path _file;
    std::int64_t _count = 0;
    std::int64_t _id = 0;
    double _start = 0;
    double _pausedAt = -1; // none when it isn't
};
}
