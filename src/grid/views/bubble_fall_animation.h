#pragma once

#include "foundation/random/random_number_generator.h"
#include "grid/views/bubble_drop_effect_view.h"
#include "grid/views/i_bubble_fall_animation.h"

namespace velmora
{
// Bubbles that are let go together hop a little, drop side by side, and splash at the bottom of the screen.
class BubbleFallAnimation : public IBubbleFallAnimation
{
public:
    explicit BubbleFallAnimation(BubbleDropEffectView::Pool& dropEffects)
        : _dropEffects(dropEffects)
    {
    }
    void PlayMany(std::vector<Ref<IBubbleView>> views, CancellationToken token) override;

private:
    Task<> LandAsync(Ref<IBubbleView> view, float distance, CancellationToken token);

    BubbleDropEffectView::Pool& _dropEffects;
    // Looks must not draw on the chances of the rules.
    std::shared_ptr<IRandomNumberGenerator> _random = MakeSystemRandom();
};
}
