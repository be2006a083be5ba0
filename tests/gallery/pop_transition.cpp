/*
 * Starts the target at 0.6 of its size and grows it to full size in 0.35 seconds, shooting a
 * little past it on the way.
 */
#include "engine/screens/screen_transition.h"
#include "engine/tweens/tweens.h"

#include "engine/scene/component_type.h"

namespace engine
{
namespace
{
// A window pops up.
class PopTransition : public ScreenTransition
{
public:
    void Animate(SceneObject& target, std::function<void()> callWhenFinished) override
    {
        target.SetLocalScale(0.6f);
        Scale(target, 1, 0.35f).Ease(Ease::OutBack).OnComplete(std::move(callWhenFinished));
    }
    // Completes the tween rather than leave the target half grown.
    void Stop(SceneObject& target) override { Tweens::Complete(target); }
};
const RegisterComponent<PopTransition> Registered;
}
}
