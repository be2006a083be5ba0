#pragma once

#include "actions/shoot_color_model.h"
#include "engine/scene/template.h"

#include <vector>

namespace velmora
{
// How what items send out looks while it flies.
struct ShootEffectConfig
{
    struct Entry
    {
        GridItemType ItemType = GridItemType::Empty;
        GridItemColor Color = GridItemColor::None;
        Template<> EffectTemplate;

        static void Describe(Fields<Entry>& fields);
    };
    std::vector<Entry> EffectTemplates;

    static void Describe(Fields<ShootEffectConfig>& fields);
    // The first entry there is, if it has a template. None is told to developers.
    const Template<>* TryGetEffectTemplate(GridItemType type) const;
    const Template<>* TryGetEffectTemplate(GridItemType type, GridItemColor color) const;
};

// A disco ball sends out the colour of the shot that set it off.
class ShootEffectTemplateProvider
{
public:
    ShootEffectTemplateProvider(const ShootColorModel& shootColorModel, const ShootEffectConfig& shootEffectConfig)
        : _shootColorModel(shootColorModel)
        , _shootEffectConfig(shootEffectConfig)
    {
    }
    // Without one it is an error.
    const Template<>& GetEffect(GridItemType type) const;

private:
    const ShootColorModel& _shootColorModel;
    const ShootEffectConfig& _shootEffectConfig;
};
}
