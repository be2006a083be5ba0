#pragma once

#include "animation/tweens/vector3_effect.h"
#include "engine/widgets/label.h"

namespace velmora
{
// How far the win streak is: "2/3".
class WinStreakProgressBar : public Component
{
public:
    static void Describe(Fields<WinStreakProgressBar>& fields);

    void SetStreak(int streak);
    Task<> ShowProgressAnimationAsync(int from, int to, float duration);

protected:
    void Awake() override;

private:
    Vec2 SizeFor(int streak) const;
    void ShowNumber(int streak);

    Ref<SceneObject> _mask; // what it holds can be seen as far as it is wide
    Ref<Label> _label;
    Ref<Vector3Effect> _vector3Effect; // resizes the mask
    Vec2 _fullSize;
};
}
