#pragma once

#include "grid/bubble_game_settings.h"
#include "grid/bubble_level.h"
#include "grid/pop_effects/pop_effect.h"

namespace velmora
{
struct PopEffectConfig
{
    Template<PopEffect> DefaultTemplate{"BubblePop"};
};

// Makes pop effects on the grid, so that they scroll with it.
class PopEffectFactory
{
public:
    PopEffectFactory(Container& container, const IBubbleGameSettings& settings, const PopEffectConfig& config,
                     const BubbleLevel& level)
        : _container(container)
        , _settings(settings)
        , _config(config)
        , _level(level)
    {
    }

    // The type's own effect, or the usual one.
    PopEffect& Create(GridItemType type) const;

private:
    Container& _container;
    const IBubbleGameSettings& _settings;
    const PopEffectConfig& _config;
    const BubbleLevel& _level;
};
}
