#include "round/scene/level_envelope_parameters_builder.h"

#include "economy/goods/goods_report.h"
#include "engine/base/enum_names.h"
#include "engine/text/numbers.h"

#include <algorithm>

namespace velmora
{
AnalyticsEventParametersBuilder LevelEnvelopeParametersBuilder::Build(AnalyticsEventParametersBuilder builder) const
{
    builder.AddOrSetParameter("level_id", _record.LevelId)
        .AddOrSetParameter("level_file_id", _record.LevelFileId)
        .AddOrSetParameter("level_file_revision", _record.LevelFileRevision)
        .AddOrSetParameter("complexity", static_cast<int>(RoundToEven(_record.Complexity)))
        .AddOrSetParameter("iteration_number", _record.LevelIterationsCount())
        .AddOrSetParameter("streak_number", _streak.Streak())
        .AddOrSetParameter("level_failed_count", _failed.FailsCount())
        .AddOrSetParameter("cluster", _record.ClusterProbability)
        .AddOrSetParameter("luckiness", _luckiness.Luckiness())
        .AddOrSetParameter("level_goal_type", EnumName(_record.LevelGoalType))
        .AddOrSetParameter("level_goal_target", _record.GoalsInitialCount)
        .AddOrSetParameter("goal_left", _record.GoalItemsLeft)
        .AddOrSetParameter("initial_bubbles_count", _level.InitialBubbleCount)
        .AddOrSetParameter("bubbles_count_left", _record.BubblesToClearLeft)
        .AddOrSetParameter("bubbles_fell", _counter.TotalBubblesFell())
        .AddOrSetParameter("bubbles_popped", _counter.TotalBubblesPopped())
        .AddOrSetParameter("initial_shots_count", _level.InitialShotsCount())
        .AddOrSetParameter("extra_shots_count", _level.ExtraShotsCount())
        .AddOrSetParameter("shots_left", _record.ShotsLeft)
        .AddOrSetParameter("shots_used", _counter.FiredBubblesCount)
        .AddOrSetParameter("more_moves", _outOfMoves.AddedMovesCount.Value())
        .AddOrSetParameter("more_moves_from_ads", _outOfMoves.AddedMovesCountFromAds.Value());
    if (_score)
        _score->SetScore(builder);
    if (_tournament && !_tournament->IsEmpty())
        builder.SetTournamentId(_tournament->TournamentAnalyticsId());
    if (_clock)
        builder.AddOrSetParameter("time_left", _clock->SecondsRemains());
    return builder;
}

AnalyticsEventParametersBuilder LevelEnvelopeParametersBuilder::BuildLevelComplete() const
{
    AnalyticsEventParametersBuilder builder;
    for (auto [type, name] : {std::pair(GridItemType::MultiColorBooster, "color_boosters"),
                              std::pair(GridItemType::LineBlastBooster, "line_boosters"),
                              std::pair(GridItemType::ColumnBlastBooster, "column_boosters")})
        if (auto count = std::ranges::count(_counter.FiredBubbles(), type, &std::pair<int, GridItemType>::second))
            builder.AddOrSetParameter(name, count);
    for (auto booster : _preLevelBoosters.UsedPreLevelBoosters)
        SetPreLevelBooster(builder, booster, 1);
    builder = Build(std::move(builder));
    if (_score)
        _score->SetScoreWithStars(builder);
    return builder;
}
}
