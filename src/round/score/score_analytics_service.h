#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "level/file/bubble_level_vo.h"
#include "round/score/score_model.h"

namespace velmora
{
// So many of the level's stars the score has reached.
inline int CountStars(const BubbleLevelVo& level, int score)
{
    return static_cast<int>(std::ranges::count_if(level.ScoreStarCosts, [=](int cost) { return cost <= score; }));
}

// Tells the analytics of the score, in levels that have one.
class ScoreAnalyticsService
{
public:
    ScoreAnalyticsService(const ScoreModel& score, const BubbleLevelVo& level)
        : _score(score)
        , _level(level)
    {
    }

    void SetScore(AnalyticsEventParametersBuilder& builder) const { builder.SetLevelScore(_score.FinalScore()); }
    void SetScoreWithStars(AnalyticsEventParametersBuilder& builder) const
    {
        SetScore(builder);
        if (!_level.ScoreStarCosts.empty())
            builder.SetLevelStars(CountStars(_level, _score.FinalScore()));
    }

private:
    const ScoreModel& _score;
    const BubbleLevelVo& _level;
};
}
