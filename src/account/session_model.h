#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <cstdint>
#include <string>

namespace velmora
{
// The player's sittings: how many there were, how long they took, and how this one goes.
class ISessionModel
{
public:
    virtual ~ISessionModel() = default;

    Event<std::int64_t> TotalSessionsTimeChanged; // in milliseconds

    // Of this run only.
    std::string PushMessageId;
    int TotalSucceededLevelsCount = 0;
    int ConsecutiveLevelSuccessCount = 0;
    int TotalFailedLevelsCount = 0;
    int TotalFinishedLevelsCount() const { return TotalSucceededLevelsCount + TotalFailedLevelsCount; }

    virtual std::int64_t Count() const = 0;
    virtual std::int64_t SessionTime() const = 0; // in milliseconds, like all times here
    virtual std::int64_t TotalSessionsTime() const = 0;
    virtual void UpdateSession(std::int64_t sessionCount, std::int64_t sessionId, std::int64_t sessionElapsedTime) = 0;
};

class SessionModel : public ISessionModel
{
public:
    explicit SessionModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    std::int64_t Count() const override { return _preferences.GetLong("Session.SessionsCount", 0); }
    std::int64_t SessionTime() const override { return _preferences.GetLong("Session.ElapsedTime", 0); }
    std::int64_t TotalSessionsTime() const override;
    void UpdateSession(std::int64_t sessionCount, std::int64_t sessionId, std::int64_t sessionElapsedTime) override;

    std::int64_t SessionId() const { return _preferences.GetLong("Session.Id", 0); }
    std::int64_t PreviousSessionsTime() const { return _preferences.GetLong("Session.PreviousSessionsTime", 0); }

private:
    bool IsFirstSessionSaved() const;

    IPlayerPrefsRepository& _preferences;
    mutable bool _firstSessionSaved = false;
};
}
