/*
 * Remembers across runs which play-time and retention events have gone out, so that they aren't
 * sent twice. The interface is what the reporting code asks and tells; the class behind it keeps
 * the date and the flags in the player preferences under fixed keys. Whether this is the first run
 * isn't stored here but asked of the session.
 */
#pragma once

#include "engine/outside/session.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <optional>

namespace velmora
{
// What was reported already of how long and how often somebody plays.
class ISessionsAnalyticsModel
{
public:
    virtual ~ISessionsAnalyticsModel() = default;

    // Empty as long as no date was stored.
    virtual std::optional<DateTime> FirstSessionDate() const = 0;
    virtual void SetFirstSessionDate(DateTime date) = 0;
    virtual bool DayOneRetentionReported() const = 0;
    virtual void SetDayOneRetentionReported(bool isReported) = 0;
    virtual bool DayThreeRetentionReported() const = 0;
    virtual void SetDayThreeRetentionReported(bool isReported) = 0;
    // Of this run: the first since the game came to this machine.
    virtual bool IsFirsSession() const = 0;
    // The threshold is a whole number that becomes part of the stored key, so each one has a flag
    // of its own.
    virtual void MarkSessionTimeAsReported(int sessionTimeThreshold) = 0;
    virtual bool IsSessionTimeReported(int sessionTimeThreshold) const = 0;
};

class SessionsAnalyticsModel : public ISessionsAnalyticsModel
{
public:
    SessionsAnalyticsModel(IPlayerPrefsRepository& preferences, const Session& session)
        : _preferences(preferences)
        , _session(session)
    {
    }

    std::optional<DateTime> FirstSessionDate() const override
    {
        return _preferences.TryGetDateTime("FirstSessionDate");
    }
    void SetFirstSessionDate(DateTime date) override { _preferences.SetDateTime("FirstSessionDate", date); }
    // A flag that was never written reads as false, which means not reported yet.
    bool DayOneRetentionReported() const override { return _preferences.GetBoolean("DayOneReported", false); }
    void SetDayOneRetentionReported(bool isReported) override { _preferences.SetBoolean("DayOneReported", isReported); }
    bool DayThreeRetentionReported() const override { return _preferences.GetBoolean("DayThreeReported", false); }
    void SetDayThreeRetentionReported(bool isReported) override
    {
        _preferences.SetBoolean("DayThreeReported", isReported);
    }
    bool IsFirsSession() const override { return _session.IsFirst(); }
    void MarkSessionTimeAsReported(int sessionTimeThreshold) override
    {
        _preferences.SetBoolean(KeyOf(sessionTimeThreshold), true);
    }
    bool IsSessionTimeReported(int sessionTimeThreshold) const override
    {
        return _preferences.GetBoolean(KeyOf(sessionTimeThreshold), false);
    }

private:
    // Threshold 2 gives "SessionTimeReportedKey_2". Another prefix would lose the flags already
    // stored, and the events could go out again.
    static std::string KeyOf(int threshold) { return "SessionTimeReportedKey_" + std::to_string(threshold); }

    IPlayerPrefsRepository& _preferences;
    const Session& _session;
};
}
