#include "account/session_model.h"

#include <cstdlib>

namespace velmora
{
namespace
{
constexpr const char* SavedFirstSession = "Session.SavedFirstSession";
}

bool SessionModel::IsFirstSessionSaved() const
{
    return _firstSessionSaved = _firstSessionSaved || _preferences.GetBoolean(SavedFirstSession, false);
}

// Another record that took the place of this one has a session of its own.
std::int64_t SessionModel::SessionTime() const
{
    return _running && _running->id == SessionId() ? _running->time : SavedSessionTime();
}

std::int64_t SessionModel::TotalSessionsTime() const
{
    return IsFirstSessionSaved() ? PreviousSessionsTime() + SessionTime() : 0;
}

void SessionModel::UpdateSession(std::int64_t sessionCount, std::int64_t sessionId, std::int64_t sessionElapsedTime)
{
    if (!IsFirstSessionSaved() && sessionCount == 1)
        _preferences.SetBoolean(SavedFirstSession, true);

    // This is asked in each frame, so it reads no value twice.
    auto savedId = SessionId();
    bool isAnother = Count() != sessionCount;
    // Who began to play before the total was kept has none.
    if (IsFirstSessionSaved())
    {
        if (sessionId != savedId)
        {
            isAnother = true;
            _preferences.SetLong("Session.PreviousSessionsTime", PreviousSessionsTime() + SessionTime());
            _preferences.SetLong("Session.Id", savedId = sessionId);
        }
        Tell("The time played changes", TotalSessionsTimeChanged, sessionElapsedTime + PreviousSessionsTime());
    }
    _running = {savedId, sessionElapsedTime};
    if (isAnother)
        _preferences.SetLong("Session.SessionsCount", sessionCount);
    if (isAnother || std::abs(sessionElapsedTime - SavedSessionTime()) >= MillisecondsBetweenSaves)
        SaveSessionTime();
}

void SessionModel::SaveSessionTime()
{
    if (_running && SessionTime() != SavedSessionTime())
        _preferences.SetLong("Session.ElapsedTime", _running->time);
}
}
