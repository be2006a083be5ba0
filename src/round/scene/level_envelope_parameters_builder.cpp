#include "round/scene/level_envelope_parameters_builder.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "engine/base/enum_names.h"
#include "engine/text/numbers.h"

#include <algorithm>

namespace velmora
{
AnalyticsEventParametersBuilder LevelEnvelopeParametersBuilder::Build(AnalyticsEventParametersBuilder builder) const
{
    builder.AddOrSetParameter(ServerLogFields::LevelId, _record.LevelId)
        .AddOrSetParameter(ServerLogFields::LevelFileId, _record.LevelFileId)
        .AddOrSetParameter(ServerLogFields::LevelFileRevision, _record.LevelFileRevision)
        .AddOrSetParameter(ServerLogFields::Complexity, static_cast<int>(RoundToEven(_record.Complexity)))
        .AddOrSetParameter(ServerLogFields::IterationNumber, _record.LevelIterationsCount())
        .AddOrSetParameter(ServerLogFields::StreakNumber, _streak.Streak())
        .AddOrSetParameter(ServerLogFields::LevelFailedCount, _failed.FailsCount())
        .AddOrSetParameter(ServerLogFields::Cluster, _record.ClusterProbability)
        .AddOrSetParameter(ServerLogFields::Luckiness, _luckiness.Luckiness())
        .AddOrSetParameter(ServerLogFields::LevelGoalType, EnumName(_record.LevelGoalType))
        .AddOrSetParameter(ServerLogFields::LevelGoalTarget, _record.GoalsInitialCount)
        .AddOrSetParameter(ServerLogFields::GoalItemsLeft, _record.GoalItemsLeft)
        .AddOrSetParameter(ServerLogFields::InitialBubblesCount, _level.InitialBubbleCount)
        .AddOrSetParameter(ServerLogFields::BubblesCountLeft, _record.BubblesToClearLeft)
        .AddOrSetParameter(ServerLogFields::BubblesFell, _counter.TotalBubblesFell())
        .AddOrSetParameter(ServerLogFields::BubblesPopped, _counter.TotalBubblesPopped())
        .AddOrSetParameter(ServerLogFields::InitialShotsCount, _level.InitialShotsCount())
        .AddOrSetParameter(ServerLogFields::ExtraShotsCount, _level.ExtraShotsCount())
        .AddOrSetParameter(ServerLogFields::ShotsLeft, _record.ShotsLeft)
        .AddOrSetParameter(ServerLogFields::ShotsUsed, _counter.FiredBubblesCount)
        .AddOrSetParameter(ServerLogFields::MoreMoves, _outOfMoves.AddedMovesCount.Value())
        .AddOrSetParameter(ServerLogFields::MoreMovesFromAds, _outOfMoves.AddedMovesCountFromAds.Value());
    if (_score)
        _score->SetScore(builder);
    if (_tournament && !_tournament->IsEmpty())
        builder.SetTournamentId(_tournament->TournamentAnalyticsId());
    if (_clock)
        builder.AddOrSetParameter(ServerLogFields::TimeLeft, _clock->SecondsRemains());
    return builder;
}

AnalyticsEventParametersBuilder LevelEnvelopeParametersBuilder::BuildLevelComplete() const
{
    AnalyticsEventParametersBuilder builder;
    for (auto booster : _preLevelBoosters.UsedPreLevelBoosters)
        SetPreLevelBooster(builder, booster, 1);
    for (auto [type, name] : {std::pair(GridItemType::MultiColorBooster, ServerLogFields::MultiColorBooster),
                              std::pair(GridItemType::LineBlastBooster, ServerLogFields::LineBlastBooster),
                              std::pair(GridItemType::ColumnBlastBooster, ServerLogFields::ColumnBlastBooster)})
        if (auto count = std::ranges::count(_counter.FiredBubbles(), type, &std::pair<int, GridItemType>::second))
            builder.AddOrSetParameter(name, count);
    if (_score)
        _score->SetScoreWithStars(builder);
    return Build(std::move(builder));
}
}
