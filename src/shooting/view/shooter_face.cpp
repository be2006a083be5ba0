#include "shooting/view/shooter_face.h"

#include "engine/animation/animator.h"
#include "engine/tasks/time.h"
#include "grid/bubble_events.h"

#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<ShooterFace> ShooterFaceRegistered;
constexpr float Reach = 0.1f;          // of a pupil
constexpr float Quickness = 14;        // of the way to go, a second
constexpr double LooksAfterShot = 0.7; // seconds
}

void ShooterFace::Describe(Fields<ShooterFace>& fields)
{
    fields("pupils", &ShooterFace::_pupils);
    fields("watched", &ShooterFace::_watched);
}

void ShooterFace::Awake()
{
    MessageDispatcher::AddListener(BubbleEvents::AimingPositionChanged, this, &ShooterFace::OnAimingPositionChanged);
}

void ShooterFace::OnAimingPositionChanged(const Message& message)
{
    auto target = message.Data<std::optional<Vec2>>();
    if (!target)
        return;
    _aim = *target;
    _aimedUntil = Time::Now + LooksAfterShot;
}

void ShooterFace::Feel(const char* mood)
{
    Object().Get<Animator>()->SetTrigger(mood);
}

void ShooterFace::Update()
{
    Vec2 target = Time::Now < _aimedUntil ? _aim : Object().ToWorld(_watched);
    float share = 1 - std::exp(-Quickness * Time::Delta);
    for (auto& pupil : _pupils)
    {
        Vec2 look = (target - pupil->Parent()->Position()).Normalized() * Reach;
        pupil->SetLocalPosition(Lerp(pupil->LocalPosition(), look, share));
    }
}
}
