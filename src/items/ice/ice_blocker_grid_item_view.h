#pragma once

#include "animation/effect.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// Ice over a bubble. Half and full ice are two items of one cell, and the view of the half one shows both: that of the
// full ice only knows it, as its root.
class IceBlockerGridItemView : public Component
{
public:
    static void Describe(Fields<IceBlockerGridItemView>& fields);

    Ref<IceBlockerGridItemView> Root;
    // Whether the ice has been seen. What comes on top of it closes it; otherwise both appear at once.
    bool Initialized = false;

    // What a level begins with.
    void InitHalf() { Forget(InitAsync(_initHalfEffect)); }
    void InitFull() { Forget(InitAsync(_initFullEffect)); }

    // Each of them, while it plays already, only waits for that.
    Task<> AppearAsync(CancellationToken token);
    Task<> CloseAsync(CancellationToken token);
    Task<> PopAsync(CancellationToken token) { return PlayOrWait(_popEffect, std::move(token)); }
    Task<> DisappearAsync(CancellationToken token) { return PlayOrWait(_disappearEffect, std::move(token)); }

    // For the ice item that pops. Full ice breaks down to half ice, unless all of the cell goes.
    Task<> PopView(Ref<IBubbleView> bubbleView, bool isPopAll);

protected:
    void OnDestroy() override;

private:
    Task<> InitAsync(Ref<Effect> effect);
    Task<> PlayOrWait(Ref<Effect> effect, CancellationToken token);
    // For clips: the uppermost layer that is still there goes.
    void BreakLayer();

    Ref<Effect> _initHalfEffect;
    Ref<Effect> _initFullEffect;
    Ref<Effect> _appearEffect;
    Ref<Effect> _closeEffect;
    Ref<Effect> _popEffect;
    Ref<Effect> _disappearEffect;
    Ref<SceneObject> _effectsObject;
    std::vector<Ref<SceneObject>> _layers; // from the top down
};
}
