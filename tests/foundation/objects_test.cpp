#include "engine/drawing/screen.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/template.h"
#include "engine/visuals/sprite_renderer.h"
#include "foundation/animators/animation_events_delegate.h"
#include "foundation/animators/animator_extensions.h"
#include "foundation/objects/canvas_positions.h"
#include "foundation/objects/linear_routines.h"
#include "foundation/objects/scene_object_extensions.h"
#include "foundation/objects/vector_extensions.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

#include <limits>

namespace velmora
{
namespace
{
class Objects : public testing::Test
{
protected:
    Objects() { scene.Run(); }
    ~Objects() override { Waits::CancelAll(); }

    TestAssets assets;
    Scene scene{"Objects"};
    SceneObject& root = SceneObject::Create("Root", scene);
    SceneObject& panel = SceneObject::Create("Panel", &root);
    SceneObject& button = SceneObject::Create("Button", &panel);
};

TEST_F(Objects, AreFoundNamedAndPutUnderOthers)
{
    EXPECT_EQ(HierarchyPath(button, 1), "Button");
    EXPECT_EQ(HierarchyPath(button, 2), "Panel_Button");
    EXPECT_EQ(HierarchyPath(button, 10), "Root_Panel_Button");

    button.SetActive(false);
    EXPECT_EQ(GetChildSceneObjectWithComponent<SpriteRenderer>(root, "Button"), nullptr);
    button.Add<SpriteRenderer>();
    EXPECT_EQ(GetChildSceneObjectWithComponent<SpriteRenderer>(root, "Button"), &button);

    auto late = FindObjectOfTypeAsync<Camera>(1);
    auto never = FindObjectOfTypeAsync<Canvas>(0.1);
    FrameLoop::Play(0.2);
    auto& camera = root.Add<Camera>();
    FrameLoop::Play(0.2);
    EXPECT_EQ(late.Result(), &camera);
    EXPECT_FALSE(never.Result());

    root.SetPosition({3, 4});
    root.SetAngle(30);
    button.SetActive(true);
    button.SetAngle(90);
    SetParentZeroOffset(button, root);
    EXPECT_EQ(button.Position(), Vec2(3, 4));
    EXPECT_FLOAT_EQ(button.Angle(), 90);
}

TEST_F(Objects, MoveEvenlyAndEndExactly)
{
    Forget(MoveRoutine(root, {10, 0}, 1));
    FrameLoop::Step(0.25);
    FrameLoop::Step(0.25);
    EXPECT_GT(root.Position().x, 0);
    EXPECT_LT(root.Position().x, 6);
    FrameLoop::Play(1);
    EXPECT_EQ(root.Position(), Vec2(10, 0));
    Forget(LocalScaleRoutine(root, {2, 3}, 0));
    EXPECT_EQ(root.LocalScale(), Vec2(2, 3)) << "no time: at once";
}

TEST_F(Objects, PlacesAreCountedFromTheCanvasCentre)
{
    auto& camera = SceneObject::Create("Camera", scene).Add<Camera>();
    auto& canvas = SceneObject::Create("Canvas", scene).Add<Canvas>();
    EXPECT_EQ(ViewportToAnchoredPosition(canvas, {0.5f, 0.5f}), Vec2());
    EXPECT_EQ(ViewportToAnchoredPosition(canvas, {1, 1}), Vec2(540, 960));
    EXPECT_EQ(ScreenToAnchoredPosition(canvas, {0, Screen::Size.y}), Vec2(-540, 960));
    EXPECT_NEAR(WorldToAnchoredPosition(canvas, {1, 2}, &camera).y, 200, 0.01f);
    EXPECT_NEAR(WorldToAnchoredPositionCameraScaled(canvas, {1, 2}).y, 200 * 1080 / Screen::Size.x, 0.01f);
    EXPECT_TRUE(IsScreenPositionInViewFrustum({0, 0}));
    EXPECT_FALSE(IsScreenPositionInViewFrustum({Screen::Size.x, 0}));
}

TEST_F(Objects, PointsNearEachOtherAreTheSame)
{
    auto& near = Vector2EqualityComparer::Instance;
    EXPECT_TRUE(near.Equals({1000, 0}, {1000.05f, 0}));
    EXPECT_FALSE(near.Equals({0, 0}, {0.0002f, 0}));
    float infinity = std::numeric_limits<float>::infinity();
    EXPECT_TRUE(AreFloatsEqual(infinity, infinity, 1));
    EXPECT_FALSE(AreFloatsEqual(infinity, 1e30f, 1));
    std::vector<Vec2> points{{1, 5}, {-3, 2}, {0, 0}};
    EXPECT_EQ(GetPointsRectangle(points), Rect(-3, 0, 4, 5));
    EXPECT_EQ(FindCenterPosition(points), Vec2(-1, 2.5f));
}

TEST_F(Objects, ClipsTellWhatTheyHaveComeTo)
{
    assets.Write("clips/open.json", R"({"seconds": 1, "objects": {"": {
        "AnimationEventsDelegate": {"FireEvent": [[0.2, "opened"], [0.5, "Opened"]]}}}})");
    assets.Write("templates/Box.json", R"({
        "AnimationEventsDelegate": {},
        "Animator": {"states": {"Closed": {}, "Open": {"clip": "open"}}, "transitions": [{"from": "Open", "to": "Closed"}]},
        "StatePlayedNotifier": {"animator": ".", "state": "Open"}})");
    auto& box = Instantiate("Box");
    int played = 0;
    box.Require<StatePlayedNotifier>().Played.Add(&played, [&](Animator&, const std::string&) { played++; });
    auto& events = box.Require<AnimationEventsDelegate>();
    auto opened = WaiForEventAsync(events, "Opened", {}, 10);
    auto inVain = WaiForEventAsync(events, "OPENED", {}, 0.7);
    auto over = PlayTillStateChangeAsync(box.Require<Animator>(), "Open", CancellationToken());
    FrameLoop::Play(0.4);
    EXPECT_FALSE(opened.IsDone());
    FrameLoop::Play(0.2);
    EXPECT_TRUE(opened.IsSuccessful() && !inVain.IsDone() && !over.IsDone());
    FrameLoop::Play(0.6);
    EXPECT_TRUE(inVain.IsSuccessful() && over.IsSuccessful());
    EXPECT_EQ(played, 1);
    EXPECT_FALSE(events.EventFired.HasListeners());

    auto orphan = WaiForEventAsync(events, "Opened", {}, 10);
    box.Destroy();
    FrameLoop::Step();
    EXPECT_TRUE(orphan.IsSuccessful());
}
}
}
