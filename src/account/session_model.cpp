#include "account/session_model.h"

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

std::int64_t SessionModel::TotalSessionsTime() const
{
    return IsFirstSessionSaved() ? PreviousSessionsTime() + SessionTime() : 0;
}

void SessionModel::UpdateSession(std::int64_t sessionCount, std::int64_t sessionId, std::int64_t sessionElapsedTime)
{
    if (!IsFirstSessionSaved() && sessionCount == 1)
        _preferences.SetBoolean(SavedFirstSession, true);

    // Who began to play before the total was kept has none.
    if (IsFirstSessionSaved())
    {
        if (sessionId != SessionId())
        {
            _preferences.SetLong("Session.PreviousSessionsTime", PreviousSessionsTime() + SessionTime());
            _preferences.SetLong("Session.Id", sessionId);
        }
        Tell("The time played changes", TotalSessionsTimeChanged, sessionElapsedTime + PreviousSessionsTime());
    }
    _preferences.SetLong("Session.SessionsCount", sessionCount);
    _preferences.SetLong("Session.ElapsedTime", sessionElapsedTime);
}
}
