/*
 * Works out how the player stands in the joined race and saves each step of it. Joining writes a
 * fresh state, playing on adds rank and finish time, finalising freezes the level, and resetting
 * clears the race again. The questions are answered from the saved values.
 */
#include "race/model/race_event_model.h"

namespace velmora
{
RaceEventModel::RaceEventModel(IUserModel& user, IRaceEventConfigurationService& configurations,
                               IPlayerPrefsRepository& preferences,
                               IRaceEventLevelsToBeatConfigurationService& levelsToBeat,
                               SucceededLevelsModel& succeeded, SegmentationDaysCountConfig& segmentationDays)
    : TimeLimitedEventModel(user, configurations, preferences)
    , _levelsToBeat(levelsToBeat)
    , _levelsPerDay("RaceEvent.AverageLevelsPerDay", preferences, user, succeeded, segmentationDays)
{
}

bool RaceEventModel::IsRaceEventEnded() const
{
    // The end date itself already counts as over. Without a joined race nothing has ended.
    return IsJoinedRaceEvent() && (IsLevelsBeat() || IsRanksFinalised() ||
                                   LastJoinedEventConfig().EndDate() <= DateTimeProvider::Instance->Now());
}

bool RaceEventModel::IsLevelsBeat() const
{
    // Joined at level 40 with 15 to beat, the player is there at 55, as 55 - 40 >= 15.
    return IsJoinedRaceEvent() && UserProgress() - EventStartLevel() >= LevelsToBeat();
}

int RaceEventModel::LevelsToBeat() const
{
    // The number saved on joining wins. If it can't be loaded, it is worked out again from the
    // start level, not from the present one.
    if (IsJoinedRaceEvent())
        if (auto joined = JoinedRace::Load(_playerPrefsRepository))
            return joined->LevelsToBeat;
    return LevelsToBeatFrom(IsJoinedRaceEvent() ? EventStartLevel() : UserLevel());
}

int RaceEventModel::LevelsToBeatFrom(int level) const
{
    return _levelsToBeat.GetLevelsToBeat(level, IsAverageLevelsPerDayExist() ? AverageLevelsPerDay()
                                                                             : GetAverageLevelsPerDay());
}

void RaceEventModel::SetUserRank(int rank)
{
    // Saved before the event is raised, so listeners read the new rank.
    _playerPrefsRepository.SetInt(RankKey, rank);
    RankUpdated();
}

int RaceEventModel::LastSeenProgress()
{
    // 0 stands for never saved. The first question then writes the present level, which is why
    // this method isn't const.
    if (_playerPrefsRepository.GetInt(LastSeenKey) == 0)
        SetLastSeenProgress(UserLevel());
    return _playerPrefsRepository.GetInt(LastSeenKey);
}

void RaceEventModel::FinaliseRanks()
{
    // From here on UserProgress returns this level, so later wins don't count. Level and flag are
    // both saved before listeners hear of it.
    _playerPrefsRepository.SetInt(FinalLevelKey, UserLevel());
    _playerPrefsRepository.SetBoolean(FinalisedKey, true);
    RanksFinalised();
}

void RaceEventModel::NoteUserFinish()
{
    // Only the first finish is kept; later calls leave the time alone.
    if (!UserFinishTime() && IsLevelsBeat())
        _playerPrefsRepository.SetDateTime(FinishTimeKey, DateTimeProvider::Instance->Now());
}

void RaceEventModel::InitDefaultData()
{
    JoinedRace race;
    JoinedRace::Forget(_playerPrefsRepository);
    race.Config = LastJoinedEventConfig();
    race.LevelsToBeat = _levelsToBeat.GetLevelsToBeat(UserLevel(), GetAverageLevelsPerDay());
    race.Save(_playerPrefsRepository);
    _playerPrefsRepository.SetDateTime(JoinedDateKey, DateTimeProvider::Instance->Now());
    _playerPrefsRepository.SetBoolean(FinalisedKey, false);
    _playerPrefsRepository.SetInt(StartLevelKey, UserLevel());
    // Not 0, which would be the first place.
    _playerPrefsRepository.SetInt(RankKey, -1);
    _playerPrefsRepository.DeleteKey(FinishTimeKey);
    // Without this the player's progress would stay frozen at the final level of the last race.
    _playerPrefsRepository.DeleteKey(FinalLevelKey);
    SetLastSeenProgress(UserLevel());
}

void RaceEventModel::ResetData()
{
    _playerPrefsRepository.SetBoolean(FinalisedKey, false);
    SetLastJoinedEventId(InActiveEventId);
    for (auto* key : {JoinedDateKey, StartLevelKey, LastSeenKey, RankKey, FinishTimeKey, FinalLevelKey})
        _playerPrefsRepository.DeleteKey(key);
    _levelsPerDay.Forget();
    JoinedRace::Forget(_playerPrefsRepository);
}
}
