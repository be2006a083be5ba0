#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "level/difficulty/luckiness_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "level/records/tournament_active_level_model.h"
#include "level/records/win_streak_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/out_of_moves_model.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/score/score_analytics_service.h"
#include "shooting/statistics/bubbles_counter_model.h"

namespace velmora
{
// Adds to every event of a level how the level stands.
class LevelEnvelopeParametersBuilder
{
public:
    LevelEnvelopeParametersBuilder(LevelsModel& record, BubblesCounterModel& counter, BubbleLevelModel& level,
                                   FailedLevelsModel& failed, LuckinessModel& luckiness, const WinStreakModel& streak,
                                   const OutOfMovesModel& outOfMoves, const PreLevelBoosterModel& preLevelBoosters,
                                   const TournamentActiveLevelModel* tournament, TimeSpanLevelFailModel* clock,
                                   const ScoreAnalyticsService* score)
        : _record(record)
        , _counter(counter)
        , _level(level)
        , _failed(failed)
        , _luckiness(luckiness)
        , _streak(streak)
        , _outOfMoves(outOfMoves)
        , _preLevelBoosters(preLevelBoosters)
        , _tournament(tournament)
        , _clock(clock)
        , _score(score)
    {
    }

    AnalyticsEventParametersBuilder Build(AnalyticsEventParametersBuilder builder = {}) const;
    // With the boosters that were used, for the end of a level.
    AnalyticsEventParametersBuilder BuildLevelComplete() const;

private:
    LevelsModel& _record;
    BubblesCounterModel& _counter;
    BubbleLevelModel& _level;
    FailedLevelsModel& _failed;
    LuckinessModel& _luckiness;
    const WinStreakModel& _streak;
    const OutOfMovesModel& _outOfMoves;
    const PreLevelBoosterModel& _preLevelBoosters;
    const TournamentActiveLevelModel* _tournament;
    TimeSpanLevelFailModel* _clock;      // only in a level that is played against time
    const ScoreAnalyticsService* _score; // only in one with points
};
}
