/*
 * Reads the boosters' configuration from a text of two parts, a table and two single numbers, and
 * answers questions about the table. The initializer fills the service's public fields; lookups
 * then search the rows that were kept.
 */
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"

#include <algorithm>

namespace velmora
{
namespace
{
// The second cell; the first one only names it.
float ReadValue(const std::string& row)
{
    // A row without a second cell fails here rather than counting as 0.
    return ParseCell<float>(Split(row, ',').at(1));
}
}

void PreLevelBoostersConfiguration::Describe(Columns<PreLevelBoostersConfiguration>& columns)
{
    columns.Required("booster", &PreLevelBoostersConfiguration::Booster)
        .Required("unlock_level", &PreLevelBoostersConfiguration::UnlockLevel)
        .Required("reward_amount", &PreLevelBoostersConfiguration::RewardAmount)
        .Of<AConfigPayload>();
}

const PreLevelBoostersConfiguration*
PreLevelBoostersConfigService::FindConfigForBooster(PreLevelBooster boosterType) const
{
    // If a booster has several rows, the first one counts.
    auto found = std::ranges::find(BoosterConfigurations, boosterType, &PreLevelBoostersConfiguration::Booster);
    // Points into the list itself, so don't keep it beyond the next ParseConfig, which replaces
    // the list.
    return found == BoosterConfigurations.end() ? nullptr : &*found;
}

const PreLevelBoostersConfiguration&
PreLevelBoostersConfigService::GetConfigForBooster(PreLevelBooster boosterType) const
{
    if (auto* found = FindConfigForBooster(boosterType))
        return *found;
    throw std::out_of_range(
        fmt::format("There is nothing about {} in {}", EnumName(boosterType), UrlPaths::PreLevelBoostersConfig));
}

void PreLevelBoostersConfigInitializer::ParseConfig(const std::string& config)
{
    auto rows = CSVParser::ParseRows(config);
    auto separator = std::ranges::find_if(rows, [](auto& row) { return row.starts_with(','); });
    if (separator == rows.end())
        throw std::invalid_argument(ConfigName() + ": no row without a first cell ends the table");
    auto boosters = CSVParser::Parse<PreLevelBoostersConfiguration>(std::vector(rows.begin(), separator), ConfigName());
    // Rows not meant for this player go now, which is why a lookup can't tell them from rows that
    // never existed.
    std::erase_if(boosters, [this](auto& row) { return !IsAvailable(row); });
    _service.BoosterConfigurations = std::move(boosters);
    // The separator goes with the table, so the numbers start at index 0. In the header's example
    // three rows are erased, and rows.at(0) is "super_charge_modifier,0.5". The two are told apart
    // by their order alone; their names aren't checked.
    rows.erase(rows.begin(), separator + 1);
    _service.SuperChargeModifier = ReadValue(rows.at(0));
    _service.BafOfBlastsBoostersSpawnedDefaultPercentage = ReadValue(rows.at(1));
}
}
