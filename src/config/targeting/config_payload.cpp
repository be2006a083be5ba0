/*
 * Names the table columns that say whom a row is meant for and ties each to its field. Row types
 * add them to their own columns through Of<AConfigPayload>().
 */
#include "config/targeting/config_payload.h"

namespace velmora
{
void AConfigPayload::Describe(Columns<AConfigPayload>& columns)
{
    // All are optional, so a table without them gives rows without restrictions. The bindings cast
    // the untyped row pointer straight to AConfigPayload, so it must sit at the start of a row
    // type. Repeating one of these names there makes AddCell throw on writing.
    columns.Optional("ab_group", &AConfigPayload::UserAbGroup)
        .Optional("from_level", &AConfigPayload::FromLevel)
        .Optional("to_level", &AConfigPayload::ToLevel)
        .Optional("levels", &AConfigPayload::Levels)
        .Optional("segments", &AConfigPayload::Segments)
        .Optional("segment_priority", &AConfigPayload::SegmentPriority)
        .Optional("required_app_version", &AConfigPayload::RequiredApplicationVersion)
        .Optional("from_app_version", &AConfigPayload::FromAppVersion)
        .Optional("to_app_version", &AConfigPayload::ToAppVersion)
        .Optional("platforms", &AConfigPayload::Platforms)
        .Optional("coins_balance", &AConfigPayload::CoinsBalance)
        .Optional("session_count", &AConfigPayload::SessionCount)
        .Optional("session_time_minutes", &AConfigPayload::SessionTimeMinutes)
        .Optional("session_finished_levels_count", &AConfigPayload::SessionLevelsFinishedCount)
        .Optional("session_completed_levels_count", &AConfigPayload::SessionLevelsCompletedCount)
        .Optional("session_consecutive_completed_levels_count", &AConfigPayload::SessionConsecutiveCompletedLevelsCount)
        .Optional("session_failed_levels_count", &AConfigPayload::SessionLevelsFailedCount);
}
}
