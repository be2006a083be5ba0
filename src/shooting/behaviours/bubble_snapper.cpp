#include "shooting/behaviours/bubble_snapper.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/scene/destroy_at_end.h"
#include "engine/sound/audio_source.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "foundation/messaging/message_dispatcher_ex.h"
#include "grid/bubble_events.h"
#include "grid/scene_names.h"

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
SceneObject& CreatePredefinedAimTarget(Vec2 position, float bubbleSize)
{
    auto& target = SceneObject::Create("PredefinedAimTarget");
    target.SetTag(std::string(Tags::Edge));
    target.SetLayer(Layers::BubbleGame2);
    target.SetPosition(position);
    target.SetLocalScale(TargetSize * bubbleSize);
    target.Add<CircleCollider>();
    return target;
}

// A bubble in the air, smaller than on the grid. However the flight ends, it is left as it was.
class Flight
{
public:
    Flight(IBubbleView& bubble, float colliderScale)
        : _body(bubble.Object().Require<Body>())
        , _collider(bubble.Object().Require<CircleCollider>())
        , _radius(_collider->Radius())
    {
        _collider->SetRadius(_radius * colliderScale);
        _body->SetGravityScale(0);
        _body->Collided.Add(this, &Flight::OnCollided);
    }
    ~Flight()
    {
        if (!_body)
            return;
        _body->Stop();
        _body->Collided.Remove(this, &Flight::OnCollided);
        _collider->SetRadius(_radius);
    }
    Flight(const Flight&) = delete;

    void SetObstacles(int layers)
    {
        if (_body)
            _body->SetObstacles(layers);
    }
    bool HasMetSomething() const { return _hasMetSomething; }

    Task<> FlyAsync(Vec2 velocity, CancellationToken token)
    {
        _body->Push(velocity);
        Vec2 start = _body->Object().Position();
        double end = Time::Now + LongestFlight;
        return WaitUntil(
            [this, start, end]
            {
                return _hasMetSomething || !_body || Time::Now >= end ||
                       Distance(_body->Object().Position(), start) > FarthestAway;
            },
            std::move(token));
    }

private:
    void OnCollided(Collider& met)
    {
        if (met.Object().Layer() == Layers::Bounds)
        {
            if (auto* sound = met.Object().Get<AudioSource>())
                sound->Play();
            return;
        }
        _hasMetSomething = true;
        _body->Stop();
    }

    Ref<Body> _body;
    Ref<CircleCollider> _collider;
    float _radius;
    bool _hasMetSomething = false;
};
}

Task<> BubbleSnapper::SnapAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                                CancellationToken token) const
{
    auto target = _animations.HasActiveAnimations() ? std::nullopt : preDefinedAimTarget;
    Ref<SceneObject> targetObject;
    if (target)
        targetObject = CreatePredefinedAimTarget(*target, _sizes.BubbleSize());
    auto cleaning = DestroyAtEnd(targetObject);

    Flight flight(*bubble, _settings.ShotColliderScale());
    flight.SetObstacles(target ? ToTarget : ToFirstBubble);
    auto gridMoves = MessageDispatcherEx::AddListenerOnce(BubbleEvents::AnimatingLevelViewStarted,
                                                          [&]
                                                          {
                                                              target.reset();
                                                              flight.SetObstacles(ToFirstBubble);
                                                          });
    Vec2 direction = (touchPosition - bubble->Object().Position()).Normalized();
    co_await flight.FlyAsync(direction * _settings.ShootingSpeedMultiplier(), token);
    if (target)
        co_await Move(bubble->Object(), *target, MoveToTarget).AsTask(token);
    else if (!flight.HasMetSomething())
        throw std::runtime_error("The shot has met nothing");
}
}
