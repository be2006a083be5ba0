#pragma once

#include "config/tables/csv_parser.h"

namespace velmora
{
// What every row of a configuration table can say about whom it is meant for. What it leaves out is no restriction.
struct AConfigPayload
{
    std::string UserAbGroup;
    std::optional<int> FromLevel;
    std::optional<int> ToLevel;
    ExpressionPtr Levels;
    std::string Segments;
    std::optional<int> SegmentPriority;
    std::optional<AppVersion> RequiredApplicationVersion;
    std::optional<AppVersion> FromAppVersion;
    std::optional<AppVersion> ToAppVersion;
    std::string Platforms;
    ExpressionPtr CoinsBalance;
    ExpressionPtr SessionCount;
    ExpressionPtr SessionTimeMinutes;
    ExpressionPtr SessionLevelsFinishedCount;
    ExpressionPtr SessionLevelsCompletedCount;
    ExpressionPtr SessionConsecutiveCompletedLevelsCount;
    ExpressionPtr SessionLevelsFailedCount;

    static void Describe(Columns<AConfigPayload>& columns);
};
}
