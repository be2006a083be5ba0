/*
 * Names the columns of the placement table and picks the rows that hold now. Each query starts
 * from the configured table, drops rows by availability and level attempt, and may then narrow
 * them to one placement. The narrower lookups build on the widest one, so the attempt rule lives
 * in one place. Filtering keeps the order of the rows, which decides what FirstOrDefault returns.
 */
#include "ads/placements/ad_placement_config.h"

namespace velmora
{
void AdPlacementConfig::Describe(Columns<AdPlacementConfig>& columns)
{
    // A row may leave the attempt out; Where then takes the null expression as a match for any
    // attempt.
    columns.Optional("level_attempt", &AdPlacementConfig::LevelAttempt)
        .Required("ad_format", &AdPlacementConfig::AdFormat)
        .Required("ad_placement", &AdPlacementConfig::AdPlacement)
        .Of<AConfigPayload>();
}

std::vector<AdPlacementConfig> AdPlacementConfigService::Where(bool isNextLevelAttempt,
                                                               bool isAvailableOrAboutToReach) const
{
    // The bool adds 0 or 1: with a count of 2, the present attempt is matched as 2 and the next as
    // 3.
    int attempt = _record.LevelIterationsCount() + isNextLevelAttempt;
    auto isFor = [](auto& row, int level) { return !row.LevelAttempt || row.LevelAttempt->Match(level); };
    // A copy, because the erasing below would otherwise cut rows from the table that later calls
    // need.
    auto rows = _configurations;
    std::erase_if(rows,
                  [&](auto& row)
                  {
                      // Looks one attempt further: at attempt 3 a row for 4 stays too, if the
                      // validator also accepts it.
                      if (isAvailableOrAboutToReach)
                          return !_validator.IsAvailableOrAboutToReach(row) ||
                                 !(isFor(row, attempt) || isFor(row, attempt + 1));
                      return !_validator.IsAvailable(row) || !isFor(row, attempt);
                  });
    return rows;
}

std::vector<AdPlacementConfig> AdPlacementConfigService::Where(AdPlacement adPlacement, bool isNextLevelAttempt,
                                                               bool isAvailableOrAboutToReach) const
{
    auto rows = Where(isNextLevelAttempt, isAvailableOrAboutToReach);
    std::erase_if(rows, [&](auto& row) { return row.AdPlacement != adPlacement; });
    return rows;
}

std::optional<AdPlacementConfig> AdPlacementConfigService::FirstOrDefault(AdPlacement adPlacement,
                                                                          bool isNextLevelAttempt) const
{
    auto rows = Where(adPlacement, isNextLevelAttempt, false);
    return rows.empty() ? std::nullopt : std::optional(rows.front());
}

std::vector<AdFormat> FormatsOf(const std::vector<AdPlacementConfig>& rows)
{
    std::vector<AdFormat> formats;
    // Formats Rewarded, Banner, Rewarded give Rewarded, Banner: the third is found already and
    // skipped.
    for (auto& row : rows)
        if (std::ranges::find(formats, row.AdFormat) == formats.end())
            formats.push_back(row.AdFormat);
    return formats;
}
}
