/*
 * Checks casts, overlaps and moving bodies against circles and boxes placed in a small scene. The
 * fixture runs the scene and its helpers create objects on fixed layers, which the tests select by
 * mask. Casts and overlaps are asked directly, whereas bodies move only while FrameLoop plays, and
 * report what they meet through events. Positions are picked so that the expected contacts can be
 * worked out by hand.
 */
#include "engine/loop/frame_loop.h"
#include "engine/physics/body.h"
#include "engine/physics/casts.h"
#include "engine/physics/collider.h"
#include "engine/scene/scene.h"
#include "tests/engine/author.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
// One bit for each layer: circles go to layer 10 and walls to layer 9 unless a test says
// otherwise.
constexpr int Bubbles = 1 << 10, Walls = 1 << 9;

class Physics : public testing::Test
{
protected:
    Physics() { scene.Run(); }
    // This frame still runs with the scene alive, since members are destroyed after the
    // destructor's body.
    ~Physics() override { FrameLoop::Step(); }

    CircleCollider& Circle(Vec2 position, float radius, int layer = 10)
    {
        auto& object = SceneObject::Create("Circle", scene);
        object.SetPosition(position);
        object.SetLayer(layer);
        auto& circle = object.Add<CircleCollider>();
        circle.SetRadius(radius);
        return circle;
    }
    // The size is the full width and height, so a wall at x = 6 that is 2 wide begins at x = 5.
    BoxCollider& Wall(Vec2 position, Vec2 size)
    {
        auto& object = SceneObject::Create("Wall", scene);
        object.SetPosition(position);
        object.SetLayer(9);
        auto& box = object.Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }
    Scene scene{"Test"};
};

void ExpectNear(Vec2 actual, Vec2 expected)
{
    EXPECT_NEAR(actual.x, expected.x, 1e-4f);
    EXPECT_NEAR(actual.y, expected.y, 1e-4f);
}

TEST_F(Physics, CastsFindWhatStandsInTheWay)
{
    auto& bubble = Circle({0, 5}, 0.5f);
    auto& wall = Wall({6, 0}, {2, 40});
    // Cases that meet nothing leave out centroid and normal, which are then zero, and the hit must
    // hold zeros as well.
    struct Case
    {
        const char* what;
        Vec2 origin;
        float radius;
        Vec2 direction;
        Collider* met;
        Vec2 centroid, normal;
    };
    for (auto& [what, origin, radius, direction, met, centroid, normal] : {
             // The radii add up to 1, so the centre stops at 5 - 1 = 4. When grazed at x = 0.8,
             // the height left is the root of 1 - 0.64, which is 0.6, so it stops at 4.4. At the
             // wall's corner (5, 20), 0.3 above it, the distance across is 0.4, giving 4.6.
             // Something touched at the start counts only when the movement goes towards it.
             Case{"a bubble above", {0, 0}, 0.5f, {0, 2}, &bubble, {0, 4}, {0, -1}},
             Case{"grazed", {0.8f, 0}, 0.5f, {0, 1}, &bubble, {0.8f, 4.4f}, {0.8f, -0.6f}},
             Case{"a ray misses it", {0.8f, 0}, 0, {0, 1}, nullptr},
             Case{"a wall", {0, 0}, 0.5f, {1, 0}, &wall, {4.5f, 0}, {-1, 0}},
             Case{"a wall's corner", {0, 20.3f}, 0.5f, {1, 0}, &wall, {4.6f, 20.3f}, {-0.8f, 0.6f}},
             Case{"touched, and left behind", {4.5f, 0}, 0.5f, {-1, 5}, nullptr},
             Case{"touched, and pushed against", {4.5f, 0}, 0.5f, {1, 1}, &wall, {4.5f, 0}, {-1, 0}},
             Case{"a ray meets a wall", {1, 0}, 0, {3, 4}, &wall, {5, 5.3333f}, {-1, 0}},
             Case{"a ray begins on it and leaves", {5, 0}, 0, {-3, 4}, nullptr},
             Case{"moving nowhere", {0, 0}, 0.5f, {0, 0}, nullptr},
         })
    {
        SCOPED_TRACE(what);
        auto hit = Casts::Circle(origin, radius, direction, 10, Bubbles | Walls);
        EXPECT_EQ(hit.collider, met);
        ExpectNear(hit.centroid, centroid);
        ExpectNear(hit.normal, normal);
    }
    EXPECT_FALSE(Casts::Ray({0, 0}, {0, 1}, 10, Walls));
    // The bubble's edge is at 4.5, just beyond this reach.
    EXPECT_FALSE(Casts::Ray({0, 0}, {0, 1}, 4.4f, Bubbles));
    bubble.Object().SetPosition({0, 2});
    // No frame has passed since the object was moved, and the cast finds it at the new place: 2 -
    // 0.5 = 1.5.
    EXPECT_FLOAT_EQ(Casts::Ray({0, 0}, {0, 1}, 4.4f, Bubbles).distance, 1.5f) << "it is where its object is now";
}

TEST_F(Physics, OverlapsFindWhatIsNearTheNearestFirst)
{
    auto &far = Circle({2, 0}, 0.5f), &near = Circle({-1, 0}, 0.5f), &also = Circle({1, 0}, 0.5f);
    auto& wall = Wall({0, 3}, {10, 2});
    // The far circle begins at exactly 1.5, and touching counts. The other two are equally far
    // away, and the one created first comes first.
    EXPECT_THAT(Casts::OverlapCircle({0, 0}, 1.5f, Bubbles), testing::ElementsAre(&near, &also, &far));
    EXPECT_THAT(Casts::OverlapCircle({0, 0}, 1.4f, Bubbles | Walls), testing::ElementsAre(&near, &also));
    // This box reaches from 1.2 to 6.2 across and from 0 to 2 upwards, so it only touches the
    // wall's lower edge.
    EXPECT_THAT(Casts::OverlapBox({1.2f, 0, 5, 2}, Bubbles | Walls), testing::ElementsAre(&far, &also, &wall));
    near.Object().SetActive(false);
    EXPECT_THAT(Casts::OverlapCircle({0, 0}, 0.5f, Bubbles), testing::ElementsAre(&also));
}

TEST_F(Physics, BodiesFlyBounceAndFall)
{
    Wall({5, 0}, {2, 40});
    Wall({-5, 0}, {2, 40});
    // Layer 0 keeps the bubble out of the mask of its own obstacles.
    auto& bubble = Circle({0, 0}, 0.5f, 0).Object();
    auto& body = bubble.Add<Body>();
    FrameLoop::Play(0.1);
    EXPECT_EQ(bubble.Position(), Vec2{}) << "nobody has pushed it";

    std::vector<float> bounces;
    body.Collided.Add(&bounces, [&](Collider&) { bounces.push_back(bubble.Position().x); });
    body.SetObstacles(Walls);
    body.Push({30, 3});
    // Half a second at 30 is 15 units. The walls' faces are at 4 and -4, so the centre turns at
    // 3.5 and -3.5: 3.5 + 7 leaves 4.5, which ends at x = 1, moving right again.
    FrameLoop::Play(0.5);
    EXPECT_THAT(bounces, testing::ElementsAre(testing::FloatEq(3.5f), testing::FloatEq(-3.5f)));
    ExpectNear(bubble.Position(), {1, 1.5f});
    ExpectNear(body.Velocity(), {30, 3});

    // Stopping from within the event must hold for the rest of the movement, so the bubble stays
    // where it touched the wall.
    body.Collided.Add(&body, [&](Collider&) { body.Stop(); });
    FrameLoop::Play(0.5);
    EXPECT_FLOAT_EQ(bubble.Position().x, 3.5f);

    auto& floor = Wall({0, -10}, {20, 1});
    // As a trigger the floor reports who enters it, though it is on the same layer as the
    // obstacles.
    Author(floor, R"({"isTrigger": true})");
    std::vector<std::string> entered;
    body.TriggerEntered.Add(&entered, [&](Collider& trigger) { entered.push_back(trigger.Object().Name()); });
    bubble.SetPosition({0, 0});
    body.SetGravityScale(1);
    body.Push({0, 0});
    FrameLoop::Play(1);
    EXPECT_NEAR(bubble.Position().y, -Body::Gravity / 2, 1e-3f);
    EXPECT_TRUE(entered.empty());
    FrameLoop::Play(1);
    EXPECT_THAT(entered, testing::ElementsAre("Wall"));

    bubble.SetPosition({0, -8});
    body.Push({0, 0});
    FrameLoop::Step();
    // The floor's top is at -9.5. At -8 the bubble is clear of it, at -9.2 it reaches down to
    // -9.7, so this is a second entry.
    bubble.SetPosition({0, -9.2f});
    FrameLoop::Step();
    EXPECT_EQ(entered.size(), 2u) << "also when something carries it there";
}
}
}
