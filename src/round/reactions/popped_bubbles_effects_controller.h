#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/template.h"
#include "grid/views/i_bubble_view.h"
#include "level/session/i_bubble_pop_controller.h"
#include "round/reactions/big_win_animation_view.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
enum class PoppedBubblesWinType : int
{
    Minor = 0,
    Regular = 1,
    Big = 2
};

// From how many bubbles on a shot is called a good one.
struct PoppedBubblesConfig
{
    int RegularWinAmount = 8;
    int BigWinAmount = 15;

    PoppedBubblesWinType GetWinType(int destroyedBubbles) const;
};

// Cheers when one shot has destroyed a lot. The shooter shows what it thinks of a shot.
class PoppedBubblesEffectsController : public IInitializable
{
public:
    PoppedBubblesEffectsController(IBubblePopController& pops, IBubbleShooterController& shooter)
        : _pops(pops)
        , _shooter(shooter)
    {
    }

    void Initialize() override;
    // After a shot that left the level open.
    void TryShowEffect();
    // After one that loses it.
    void ShowLoss();

private:
    void OnBubbleFiring() { _destroyedBubblesCount = 0; }
    void OnBubblePopped(IBubbleView& view, bool isForced);

    IBubblePopController& _pops;
    IBubbleShooterController& _shooter;
    PoppedBubblesConfig _config;
    Template<BigWinAnimationView> _bigWinTemplate{"BigWin"};
    Ref<BigWinAnimationView> _bigWin; // there from the first one on
    int _destroyedBubblesCount = 0;
};
}
