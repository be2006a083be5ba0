#pragma once

#include "animation/tweens/from_to_effect.h"
#include "engine/widgets/canvas_group.h"

namespace velmora
{
// Lets what it is put below come, or go: it grows while it fades in. From 0, gone, to 1, there. What is to appear is
// gone from the start.
class AppearEffect final : public TargetEffect<float, SceneObject>
{
public:
    static void Describe(Fields<AppearEffect>& fields);

protected:
    void Awake() override;
    void Put(const float& presence) override;
    Tween GoTo(const float& presence) override;
    void OnCompleted() override { Put(RewindOnComplete() ? From() : To()); }

private:
    Ref<CanvasGroup> _group;
    float _presence = 1;
};
}
