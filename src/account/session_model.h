#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <cstdint>
#include <optional>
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
    // Before the program may end: updates are saved only now and then.
    virtual void SaveSessionTime() = 0;
};

class SessionModel : public ISessionModel
{
public:
    // The time runs on in every frame. Neither the disk nor the cloud need to know it that exactly.
    static constexpr std::int64_t MillisecondsBetweenSaves = 5000;

    explicit SessionModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    std::int64_t Count() const override { return _preferences.GetLong("Session.SessionsCount", 0); }
    std::int64_t SessionTime() const override;
    std::int64_t TotalSessionsTime() const override;
    void UpdateSession(std::int64_t sessionCount, std::int64_t sessionId, std::int64_t sessionElapsedTime) override;
    void SaveSessionTime() override;

    std::int64_t SessionId() const { return _preferences.GetLong("Session.Id", 0); }
    std::int64_t PreviousSessionsTime() const { return _preferences.GetLong("Session.PreviousSessionsTime", 0); }

private:
    struct Running
    {
        std::int64_t id;
        std::int64_t time;
    };
    bool IsFirstSessionSaved() const;
    std::int64_t SavedSessionTime() const { return _preferences.GetLong("Session.ElapsedTime", 0); }

    IPlayerPrefsRepository& _preferences;
    std::optional<Running> _running; // the latest, which isn't saved yet
    mutable bool _firstSessionSaved = false;
};
}
