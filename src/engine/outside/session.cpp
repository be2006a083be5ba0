/*
 * Counts the sessions on this machine and measures each without its pauses. Begin() gives a
 * session its number, which goes to the file, and a random id. After that
 * Application::PauseChanged drives it: OnPauseChanged() tells listeners of each change, and after
 * a pause of LongestPause or more it ends the session and begins another in the same object.
 */
#include "engine/outside/session.h"

#include "engine/base/log.h"
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "engine/outside/secrets.h"
#include "engine/text/numbers.h"
#include "engine/time/clock.h"

#include <cstring>

namespace engine
{
Session::Session(std::filesystem::path file)
    : _file(std::move(file))
{
    // Without a file or a number in it the count is 0, and Begin() makes this session the first.
    if (std::filesystem::exists(_file))
        _count = ParseNumber<std::int64_t>(ReadFile(_file)).value_or(0);
    Begin();
    Application::PauseChanged.Add(this, &Session::OnPauseChanged);
}

Session::~Session()
{
    Application::PauseChanged.Remove(this, &Session::OnPauseChanged);
}

void Session::Begin()
{
    _count++;
    std::memcpy(&_id, SecureRandomBytes(sizeof(_id)).data(), sizeof(_id));
    // The mask clears the sign and the last bit is set, so the id is positive and not 0.
    _id = (_id & std::numeric_limits<std::int64_t>::max()) | 1;
    _start = Clock::Instance->SecondsSinceStart();
    try
    {
        WriteFile(_file, std::to_string(_count));
    }
    catch (const std::exception& error)
    {
        LogWarning("This session won't be counted: {}", error.what());
    }
}

std::int64_t Session::Milliseconds() const
{
    // During a pause the time stands still at its beginning.
    double now = _pausedAt < 0 ? Clock::Instance->SecondsSinceStart() : _pausedAt;
    return static_cast<std::int64_t>((now - _start) * 1000);
}

void Session::OnPauseChanged(bool isPaused)
{
    double now = Clock::Instance->SecondsSinceStart();
    if (isPaused)
    {
        _pausedAt = now;
        return Tell("The session changes", StateChanged, SessionState::Paused);
    }
    double pause = now - std::exchange(_pausedAt, -1);
    // Begun at 100, paused at 160 and resumed at 200, it now counts from 140: still 60 seconds.
    _start += pause;
    if (pause < LongestPause)
        return Tell("The session changes", StateChanged, SessionState::Resumed);
    // Listeners are told before Begin(), while the count and id are still those of the session
    // that ended.
    Tell("The session changes", StateChanged, SessionState::Stopped);
    Begin();
    Tell("The session changes", StateChanged, SessionState::Started);
}
}
