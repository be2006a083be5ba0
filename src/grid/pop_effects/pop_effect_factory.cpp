/*
 * Prefers a type's override template to the default one; either way the effect is created under
 * the level's bubble container.
 */
#include "grid/pop_effects/pop_effect_factory.h"

namespace velmora
{
PopEffect& PopEffectFactory::Create(GridItemType type) const
{
    auto* settings = _settings.GetBubbleSettingsByType(type);
    if (settings && settings->OverrideEffectTemplate)
        return settings->OverrideEffectTemplate.Create(&_level.BubbleContainer(), &_container).Require<PopEffect>();
    return _config.DefaultTemplate.Create(&_level.BubbleContainer(), &_container);
}
}
