#include "shooting/behaviours/bubble_snapper.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "foundation/messaging/message_dispatcher_ex.h"
#include "grid/scene_names.h"
#include "level/bubble_events.h"

namespace velmora
{
namespace
{
constexpr double LongestFlight = 5; // seconds
constexpr float FarthestAway = 3 * IBubbleGameSettings::CameraSize;
constexpr float MoveToTarget = 0.032f; // seconds
constexpr float TargetSize = 1.55f;    // in bubbles
constexpr int ToTarget = Layers::Mask(Layers::Bounds, Layers::BubbleGame2);
constexpr int ToFirstBubble = Layers::Mask(Layers::Bounds, Layers::BubbleGame);

// What the shot is to meet, instead of the bubbles on its way.
Ref<SceneObject> CreatePredefinedAimTarget(Vec2 position, float bubbleSize)
{
    auto& target = SceneObject::Create("PredefinedAimTarget");
    target.SetTag(std::string(Tags::Edge));
    target.SetLayer(Layers::BubbleGame2);
    target.SetPosition(position);
    target.SetLocalScale(TargetSize * bubbleSize);
    target.Add<CircleCollider>();
    return target;
}
}

Task<> BubbleSnapper::SnapAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                                CancellationToken token) const
{
    Ref<Body> body = bubble->Object().Require<Body>();
    Ref<CircleCollider> collider = bubble->Object().Require<CircleCollider>();
    std::optional<Vec2> target = _animations.HasActiveAnimations() ? std::nullopt : preDefinedAimTarget;
    Ref<SceneObject> targetObject = target ? CreatePredefinedAimTarget(*target, _sizes.BubbleSize()) : nullptr;
    bool hasMetSomething = false;

    Disposable landing(
        [&, radius = collider->Radius()]
        {
            if (targetObject)
                targetObject->Destroy();
            if (!body)
                return;
            body->Stop();
            body->Collided.Remove(&hasMetSomething);
            collider->SetRadius(radius);
        });
    auto gridMoves = MessageDispatcherEx::AddListenerOnce(BubbleEvents::AnimatingLevelViewStarted,
                                                          [&]
                                                          {
                                                              target.reset();
                                                              if (body)
                                                                  body->SetObstacles(ToFirstBubble);
                                                          });
    body->Collided.Add(&hasMetSomething,
                       [&](Collider& met)
                       {
                           if (met.Object().Layer() == Layers::Bounds)
                               return;
                           hasMetSomething = true;
                           body->Stop();
                       });

    collider->SetRadius(collider->Radius() * _settings.ShotColliderScale());
    body->SetObstacles(target ? ToTarget : ToFirstBubble);
    body->SetGravityScale(0);
    Vec2 start = bubble->Object().Position();
    body->Push((touchPosition - start).Normalized() * _settings.ShootingSpeedMultiplier());
    co_await WaitUntil(
        [&, end = Time::Now + LongestFlight]
        {
            return hasMetSomething || !body || Time::Now >= end ||
                   Distance(body->Object().Position(), start) > FarthestAway;
        },
        token);
    if (target)
        co_await Move(bubble->Object(), *target, MoveToTarget).AsTask(token);
    else if (!hasMetSomething)
        throw std::runtime_error("The shot has met nothing");
}
}
