#pragma once

#include "animation/projectiles/star_projectile_predefined_path.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/template.h"
#include "lobby/counters/stars_top_panel.h"

namespace velmora
{
// Stars leave their counter one after another, and fly to what they pay for.
class StarsTopPanelAnimationsPresenter
{
public:
    StarsTopPanelAnimationsPresenter(UIFrame& frame, StarsTopPanelController& counter, SignalBus& signalBus)
        : _frame(frame)
        , _counter(counter)
        , _signalBus(signalBus)
    {
    }

    // Ends when the last one has arrived. `isHit` is called for the others.
    Task<> PlayFromStarAnimationAsync(Vec2 target, int starsAmount, CancellationToken token,
                                      std::function<void()> isHit);

private:
    Task<> LaunchStarAsync(Vec2 target, int order, CancellationToken token);
    Task<> FadeAsync(Disposable star, CancellationToken token);

    Ref<UIFrame> _frame;
    StarsTopPanelController& _counter;
    SignalBus& _signalBus;
    Template<StarProjectilePredefinedPath> _star{"PayingStar"};
};
}
