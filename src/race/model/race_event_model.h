#pragma once

#include "config/live_events/active_time_limited_event_controller.h"
#include "live_events/levels_per_day.h"
#include "race/config/race_event_config.h"
#include "race/config/race_event_levels_to_beat.h"

namespace velmora
{
// The race that the player has joined: since when and which level, and how they stand. Saved, so that lobby and levels
// know the same.
class RaceEventModel : public TimeLimitedEventModel<RaceEventRawConfig, RaceEventConfig>
{
public:
    RaceEventModel(IUserModel& user, IRaceEventConfigurationService& configurations,
                   IPlayerPrefsRepository& preferences, IRaceEventLevelsToBeatConfigurationService& levelsToBeat,
                   SucceededLevelsModel& succeeded, SegmentationDaysCountConfig& segmentationDays);

    Event<> RankUpdated;
    Event<> RanksFinalised;

    bool IsJoinedRaceEvent() const { return IsJoinedEvent(); }
    // Won, decided by others, or out of time.
    bool IsRaceEventEnded() const;
    bool IsLevelsBeat() const;
    // Fixed when the player joins. Before, what the next race would take.
    int LevelsToBeat() const;
    // What a race takes that begins at this level, whatever the player has joined.
    int LevelsToBeatFrom(int level) const;
    int EventStartLevel() const { return _playerPrefsRepository.GetInt(StartLevelKey); }
    int UserLevel() const { return _userModel.UserLevel(); }
    // Their level, without those that they win after the race.
    int UserProgress() const { return _playerPrefsRepository.GetInt(FinalLevelKey, UserLevel()); }
    // 0: the first. Below that before the first ranking.
    int UserRank() const { return _playerPrefsRepository.GetInt(RankKey); }
    void SetUserRank(int rank);
    // The level at which the player last saw the race.
    int LastSeenProgress();
    void SetLastSeenProgress(int level) { _playerPrefsRepository.SetInt(LastSeenKey, level); }
    bool RaceEventIntroPopupWasOpened() const { return _playerPrefsRepository.GetBoolean(IntroOpenedKey, false); }
    void SetRaceEventIntroPopupWasOpened(bool opened) { _playerPrefsRepository.SetBoolean(IntroOpenedKey, opened); }
    // Nobody moves any more: three were at the finish, or the race was over, when somebody looked.
    bool IsRanksFinalised() const { return _playerPrefsRepository.GetBoolean(FinalisedKey, false); }
    void FinaliseRanks();
    std::optional<DateTime> EventJoinedDateTime() const { return _playerPrefsRepository.TryGetDateTime(JoinedDateKey); }
    // When the player came to the finish.
    std::optional<DateTime> UserFinishTime() const { return _playerPrefsRepository.TryGetDateTime(FinishTimeKey); }
    // Now, if they are there for the first time.
    void NoteUserFinish();

    bool IsAverageLevelsPerDayExist() const { return _levelsPerDay.IsKnown(IsJoinedRaceEvent()); }
    float AverageLevelsPerDay() const { return _levelsPerDay.Value(); }
    float GetAverageLevelsPerDay() const { return _levelsPerDay.Measure(); }

protected:
    std::string ActiveEventIdPlayerPrefsKey() const override { return "RaceEvent.ActiveRaceEventId"; }
    void ResetData() override;
    void InitDefaultData() override;

private:
    static constexpr const char* JoinedDateKey = "RaceEvent.EventJoinedDate";
    static constexpr const char* StartLevelKey = "RaceEvent.EventStartLevel";
    static constexpr const char* RankKey = "RaceEvent.EventUserRank";
    static constexpr const char* LastSeenKey = "RaceEvent.LastSeenProgressLevel";
    static constexpr const char* FinalisedKey = "RaceEvent.IsRanksFinalised";
    static constexpr const char* FinalLevelKey = "RaceEvent.FinalLevel";
    static constexpr const char* FinishTimeKey = "RaceEvent.UserFinishTime";
    static constexpr const char* IntroOpenedKey = "RaceEvent.RaceEventIntroPopupWasOpened";

    IRaceEventLevelsToBeatConfigurationService& _levelsToBeat;
    LevelsPerDay _levelsPerDay;
};

// The race that the lobby shows.
class ActiveRaceEventModel : public ActiveTimeLimitedEventModel<RaceEventRawConfig, RaceEventConfig>
{
public:
    explicit ActiveRaceEventModel(IRaceEventConfigurationService& configurations)
        : ActiveTimeLimitedEventModel(configurations)
    {
    }
};

// Only the player joins a race.
class ActiveRaceEventController : public ActiveTimeLimitedEventController<RaceEventRawConfig, RaceEventConfig>
{
public:
    ActiveRaceEventController(ActiveRaceEventModel& activeEvent, RaceEventModel& event, SignalBus& signals,
                              TimeTicker& timeTicker)
        : ActiveTimeLimitedEventController(activeEvent, event, signals, timeTicker)
    {
    }

protected:
    bool IsAutoJoin() const override { return false; }
};
}
