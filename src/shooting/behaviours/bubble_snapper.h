#pragma once

#include "grid/bubble_game_settings.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/views/i_bubble_view.h"
#include "level/session/level_animation_model.h"

namespace velmora
{
// Flies a shot to where it was aimed, by way of the walls. While the grid itself moves, that place is gone: the shot
// ends at the first bubble it meets then.
class BubbleSnapper
{
public:
    BubbleSnapper(const IBubbleGameSettings& settings, const IDynamicBubbleGameSettings& sizes,
                  const LevelAnimationModel& animations)
        : _settings(settings)
        , _sizes(sizes)
        , _animations(animations)
    {
    }

    // Fails when the shot meets nothing at all.
    Task<> SnapAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                     CancellationToken token) const;

private:
    const IBubbleGameSettings& _settings;
    const IDynamicBubbleGameSettings& _sizes;
    const LevelAnimationModel& _animations;
};
}
