/*
 * Reads the table of jars and keeps it in two lists: the rows available to this player and all
 * rows. The initializer sorts the rows by priority before it hands them over, and Config() relies
 * on that when it takes the first available one.
 */
#include "offers/piggy_bank/piggy_bank_config.h"

#include <climits>

namespace velmora
{
void PiggyBankConfig::Describe(Columns<PiggyBankConfig>& columns)
{
    columns.Optional("ftue_coins", &PiggyBankConfig::RefillCoins)
        .Optional("max_coins", &PiggyBankConfig::MaxCoins)
        .Optional("min_coins_to_break", &PiggyBankConfig::MinCoinsToBreak)
        .Optional("percent_added_from_received_gold", &PiggyBankConfig::PercentAddedFromReceivedGold)
        .Optional("break_reminder_level_cooldown", &PiggyBankConfig::BreakReminderLevelCooldown)
        .Optional("max_coins_to_show_break_reminder_popup", &PiggyBankConfig::MaxCoinsToShowBreakReminderPopup)
        .Optional("package_id", &PiggyBankConfig::PackageId)
        .Optional("bundle_id", &PiggyBankConfig::GoodsBundleId)
        .Of<AConfigPayload>();
}

void PiggyBankConfigService::SetConfigurations(std::vector<PiggyBankConfig> available, std::vector<PiggyBankConfig> all)
{
    _available = std::move(available);
    _all = std::move(all);
}

const PiggyBankConfig* PiggyBankConfigService::FindByPackage(std::string_view packageId) const
{
    // Available rows come first, so they win when two rows share a package. The result points into
    // these lists, so it is valid only until the next SetConfigurations.
    for (auto* rows : {&_available, &_all})
        for (auto& row : *rows)
            if (row.PackageId == packageId)
                return &row;
    return nullptr;
}

PiggyBackConfigInitializer::PiggyBackConfigInitializer(RemoteConfigFiles& files, PiggyBankConfigService& service)
    : WholeTableInitializer(UrlPaths::PiggyBankConfig, files,
                            [this, &service](std::vector<PiggyBankConfig> rows)
                            {
                                // Rows without a priority go last, and equal ones keep their order
                                // in the table: priorities 2, none, 1 become 1, 2, none.
                                std::ranges::stable_sort(rows, {}, [](auto& row)
                                                         { return row.SegmentPriority.value_or(INT_MAX); });
                                service.SetConfigurations(Available(rows), rows);
                            })
{
}
}
