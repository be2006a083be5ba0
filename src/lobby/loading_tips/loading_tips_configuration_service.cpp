/*
 * Reads the texts and images of the tips from the settings and maps the columns of the table that
 * decides who gets them. The two are joined by the tip's enum value: the table yields a tip, and
 * GetTipEditorConfig finds its looks.
 */
#include "lobby/loading_tips/loading_tips_configuration_service.h"

#include "engine/scene/settings.h"

namespace velmora
{
namespace
{
struct LoadingTipsSettings
{
    // Only a carrier for reading; the service copies the list out of it.
    std::vector<LoadingTipConfigEntry> tips;
    static void Describe(Fields<LoadingTipsSettings>& fields) { fields("tips", &LoadingTipsSettings::tips); }
};
}

void LoadingTipConfigEntry::Describe(Fields<LoadingTipConfigEntry>& fields)
{
    fields("tip", &LoadingTipConfigEntry::Tip)("text", &LoadingTipConfigEntry::Text);
    fields("image", &LoadingTipConfigEntry::ImageTemplate);
}

void LoadingTipConfiguration::Describe(Columns<LoadingTipConfiguration>& columns)
{
    // A row has to name its tip and both levels, while level_type may be left out.
    columns.Required("loading_tip", &LoadingTipConfiguration::LoadingTip)
        .Required("min_level", &LoadingTipConfiguration::MinLevel)
        .Required("max_level", &LoadingTipConfiguration::MaxLevel)
        .Optional("level_type", &LoadingTipConfiguration::LevelType);
}

LoadingTipsConfigurationService::LoadingTipsConfigurationService()
    : _entries(FindSettings<LoadingTipsSettings>("loading_tips")->tips)
{
}

const LoadingTipConfigEntry* LoadingTipsConfigurationService::GetTipEditorConfig(LoadingTip tip) const
{
    // When two entries have the same tip, the first one wins. The pointer leads into _entries,
    // which is filled once in the constructor, so it holds as long as the service does.
    auto entry = std::ranges::find(_entries, tip, &LoadingTipConfigEntry::Tip);
    return entry == _entries.end() ? nullptr : &*entry;
}
}
