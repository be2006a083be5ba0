#include "animation/tweens/appear_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<AppearEffect> AppearEffectRegistered;
constexpr float FirstSize = 0.6f;
}

void AppearEffect::Describe(Fields<AppearEffect>& fields)
{
    fields.Of<TargetEffect<float, SceneObject>>();
}

void AppearEffect::Awake()
{
    if (!_target)
        _target = Object().Parent();
    if (_target)
    {
        auto* group = _target->Get<CanvasGroup>();
        _group = group ? *group : _target->Add<CanvasGroup>();
        if (From() < To())
            Put(From());
    }
    TargetEffect::Awake();
}

// An ease may carry it beyond its full size for a moment. When a scene ends, the target may be gone before the effect.
void AppearEffect::Put(const float& presence)
{
    _presence = presence;
    if (!_target || !_group)
        return;
    _target->SetLocalScale(Lerp(FirstSize, 1.0f, presence));
    _group->SetAlpha(std::clamp(presence, 0.0f, 1.0f));
}

Tween AppearEffect::GoTo(const float& presence)
{
    return Number(*this, _presence, presence, DurationSeconds(), [this](float now) { Put(now); });
}
}
