/*
 * Turns an object around a middle on a clock moved by hand: each wait moves the time, then updates
 * the tweens.
 */
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/tweens/tween.h"
#include "grid/views/around_rotator.h"

#include <gtest/gtest.h>

using namespace velmora;

TEST(AroundRotator, GoesCounterClockwiseToItsTarget)
{
    Scene scene("Level");
    scene.Run();
    auto& object = SceneObject::Create("Bubble", scene);
    auto rotate = [&](Vec2 target, CancellationToken token = {})
    {
        object.SetPosition({2, 1});
        return AroundRotator().RotateAsync(object, target, {1, 1}, 1, token);
    };
    auto wait = [](double seconds)
    {
        Time::Now += seconds;
        Tweens::Update();
    };

    auto longWay = rotate({1, 0});
    wait(0);
    wait(0.3);
    // From (2, 1) around (1, 1) to (1, 0) is 270 degrees this way round, over the top; the short
    // way would stay below y = 1.
    EXPECT_GT(object.Position().y, 1.2f);
    wait(0.7);
    EXPECT_TRUE(longWay.IsSuccessful());
    EXPECT_EQ(object.Position(), (Vec2{1, 0}));

    CancellationSource source;
    auto cancelled = rotate({1, 3}, source.Token());
    wait(0.1);
    // Cancelling puts the object on its target and ends the task as a success.
    source.Cancel();
    EXPECT_TRUE(cancelled.IsSuccessful());
    EXPECT_EQ(object.Position(), (Vec2{1, 3})) << "also when that is farther from the middle";
}
