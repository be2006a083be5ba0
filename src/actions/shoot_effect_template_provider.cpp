/*
 * Finds the template for what an item sends out. GetEffect asks the config by item type, and for
 * ThreeButterfly also by the colour held in the shared ShootColorModel. A miss is logged in Check
 * and comes back as null, which GetEffect turns into an exception.
 */
#include "actions/shoot_effect_template_provider.h"

#include "engine/base/log.h"
#include "grid/grid_item_type_to_colors.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
const Template<>* Check(const std::vector<ShootEffectConfig::Entry>& entries,
                        std::vector<ShootEffectConfig::Entry>::const_iterator found, GridItemType type)
{
    // The pointer leads into the config's own list, so it holds only as long as that list isn't
    // changed.
    if (found != entries.end() && found->EffectTemplate)
        return &found->EffectTemplate;
    LogError("{}, itemType={}", found == entries.end() ? "No shoot effect is set up" : "A shoot effect has no template",
             EnumName(type));
    return nullptr;
}
}

void ShootEffectConfig::Describe(Fields<ShootEffectConfig>& fields)
{
    fields("effectTemplates", &ShootEffectConfig::EffectTemplates);
}

void ShootEffectConfig::Entry::Describe(Fields<Entry>& fields)
{
    fields("itemType", &Entry::ItemType);
    fields("color", &Entry::Color);
    fields("effectTemplate", &Entry::EffectTemplate);
}

const Template<>* ShootEffectConfig::TryGetEffectTemplate(GridItemType type) const
{
    // Only the first entry of the type counts: if it has no template, later ones aren't tried.
    return Check(EffectTemplates, std::ranges::find(EffectTemplates, type, &Entry::ItemType), type);
}

const Template<>* ShootEffectConfig::TryGetEffectTemplate(GridItemType type, GridItemColor color) const
{
    auto found = std::ranges::find_if(EffectTemplates, [&](const Entry& entry)
                                      { return entry.ItemType == type && entry.Color == color; });
    return Check(EffectTemplates, found, type);
}

const Template<>& ShootEffectTemplateProvider::GetEffect(GridItemType type) const
{
    if (type == GridItemType::ThreeButterfly)
    {
        // The model starts at blue and takes on plain colours only, so there is a colour to look
        // up even before the first SetColor. With several colours to a type, the first decides.
        GridItemColor color = GridItemTypeToColors::ColorsOf(_shootColorModel.Color()).front();
        if (auto* found = _shootEffectConfig.TryGetEffectTemplate(type, color))
            return *found;
        throw std::invalid_argument(
            fmt::format("No supported effect, color=\"{}\", itemType=\"{}\"", EnumName(color), EnumName(type)));
    }
    if (auto* found = _shootEffectConfig.TryGetEffectTemplate(type))
        return *found;
    throw std::invalid_argument(fmt::format("No supported effect, itemType=\"{}\"", EnumName(type)));
}
}
