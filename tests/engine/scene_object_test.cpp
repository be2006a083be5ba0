/*
 * Checks how scene objects and their components live, are found and keep their place. A component
 * writes "object.word " into one shared log at each call it gets, and the fixture's Frame() runs
 * the phases of a frame by hand and returns what was written. Objects made without a parent become
 * roots of the fixture's scene. Callbacks inside the component let tests change the tree in the
 * middle of an update or a teardown. The last tests compare positions, angles and sizes worked out
 * by hand.
 */
#include "engine/scene/component_type.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/waits.h"

#include <gtest/gtest.h>

using namespace engine;

namespace
{
// Each entry ends with a blank, which is why the expected texts do too.
std::string Log;

class Diary : public Component
{
public:
    // Both callbacks run after the word is written, from inside the call itself, so whatever they
    // change happens while the loop or the teardown is still going on.
    std::function<void()> onUpdate;
    std::function<void()> onDisable;

    // The delay is far longer than a test and ends through the token when the component is
    // destroyed. The task then tries to make its object a root again, which must not revive it,
    // and returns the name to show that the object can still be asked.
    Task<std::string> WorkAsync()
    {
        co_await WasCancelled(Delay(100, Token()));
        Object().SetParent(nullptr);
        co_return Object().Name();
    }

protected:
    void Awake() override
    {
        Write("awake");
        // Switching off here must keep OnEnable and, since it was never enabled, OnDisable from
        // being called.
        if (Object().Tag() == "shy")
            SetEnabled(false);
    }
    void OnEnable() override { Write("enable"); }
    void Start() override { Write("start"); }
    void Update() override
    {
        Write("update");
        if (onUpdate)
            onUpdate();
    }
    void OnDisable() override
    {
        Write("disable");
        if (onDisable)
            onDisable();
    }
    void OnDestroy() override { Write("destroy"); }

private:
    void Write(const char* word) { Log += Object().Name() + "." + word + " "; }
};
const RegisterComponent<Diary> DiaryRegistered;

// Calls what its base does first, whether that is anything or not.
class Counter : public Component
{
public:
    int frames = 0;

protected:
    void Update() override
    {
        Component::Update();
        frames++;
    }
};
const RegisterComponent<Counter> CounterRegistered;

class SceneObjects : public testing::Test
{
protected:
    Scene scene{"Test"};

    SceneObjects()
    {
        Log.clear();
        scene.Run();
    }
    std::string Written() { return std::exchange(Log, ""); }
    // The order matters: waits go on between Update and LateUpdate, and what was destroyed ends
    // last. The text also holds anything written before the frame since the log was last taken,
    // such as a disable from a plain SetEnabled(false).
    std::string Frame()
    {
        ObjectLoop::RunUpdates();
        Waits::RunUpdate();
        ObjectLoop::RunLateUpdates();
        ObjectLoop::DestroyPending();
        return Written();
    }
};

TEST_F(SceneObjects, LiveInOrder)
{
    auto& parent = SceneObject::Create("p");
    parent.SetActive(false);
    auto& child = SceneObject::Create("c", &parent);
    child.Add<Diary>();
    EXPECT_EQ(Frame(), "") << "nothing wakes below a hidden object";
    parent.SetActive(true);
    EXPECT_EQ(Written(), "c.awake c.enable ") << "inside the call that shows it";
    EXPECT_EQ(Frame(), "c.start c.update ");
    // Off and on again between two frames gives one disable and one enable, but no second start.
    // Hiding and showing the parent below does the same.
    child.Get<Diary>()->SetEnabled(false);
    child.Get<Diary>()->SetEnabled(true);
    EXPECT_EQ(Frame(), "c.disable c.enable c.update ");
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Frame(), "c.disable c.enable c.update ");
    auto& neverShown = SceneObject::Create("n", &parent);
    neverShown.SetActive(false);
    neverShown.Add<Diary>();
    parent.Destroy();
    // Destroy was called before the frame, yet c is updated once more, as the end comes after the
    // updates.
    EXPECT_EQ(Frame(), "c.update c.disable c.destroy ") << "what never woke doesn't hear of its end";
}

TEST_F(SceneObjects, AComponentMaySwitchItselfOffWhileItWakes)
{
    auto& object = SceneObject::Create("o");
    // Set before the component is added, since Awake reads the tag.
    object.SetTag("shy");
    object.Add<Diary>();
    EXPECT_EQ(Frame(), "o.awake ");
}

TEST_F(SceneObjects, DestroyingTakesEffectAtTheEndOfTheFrame)
{
    auto& object = SceneObject::Create("o");
    auto& below = SceneObject::Create("below", &object);
    Ref<Diary> diary = below.Add<Diary>();
    Ref<SceneObject> name = object;
    auto work = diary->WorkAsync();
    object.Destroy();
    // Destroying twice counts as once, and until the end of the frame the object is found as
    // before.
    object.Destroy();
    EXPECT_TRUE(diary);
    EXPECT_EQ(scene.Find("o/below"), &below);
    Frame();
    EXPECT_FALSE(diary);
    EXPECT_FALSE(name);
    // A reference whose object is gone equals an empty one, and using it throws instead of
    // reaching into freed memory.
    EXPECT_EQ(name, Ref<SceneObject>());
    EXPECT_THROW(diary->SetEnabled(true), std::runtime_error);
    EXPECT_EQ(scene.Find("o"), nullptr);
    EXPECT_EQ(work.Result(), "below") << "a task in a component may still ask its object";
    EXPECT_TRUE(scene.Roots().empty()) << "but nothing brings it back";
}

TEST_F(SceneObjects, WhatIsMadeWhileItsObjectEndsEndsWithIt)
{
    auto& object = SceneObject::Create("o");
    // Adds a child and a second component while the object is being taken down. Had either
    // outlived it, the second frame would write an update.
    object.Add<Diary>().onDisable = [&]
    {
        SceneObject::Create("late", &object).Add<Diary>();
        object.Add<Diary>();
    };
    Frame();
    object.Destroy();
    Frame();
    EXPECT_EQ(Frame(), "");
}

TEST_F(SceneObjects, NothingSwitchesOnWhatIsEnding)
{
    auto& object = SceneObject::Create("o");
    auto& diary = object.Add<Diary>();
    // Two ways to end: with the whole object, and for "alone" as a single component on an object
    // that stays. In both, switching on again from OnDisable must come to nothing.
    diary.onDisable = [&] { diary.SetEnabled(true); };
    auto& other = SceneObject::Create("other");
    auto& alone = other.Add<Diary>();
    alone.onDisable = [&] { alone.SetEnabled(true); };
    Frame();
    object.Destroy();
    alone.Destroy();
    Frame();
    EXPECT_EQ(Frame(), "");
}

TEST_F(SceneObjects, WhatIsMovedOutOfAnEndingTreeLivesOnOrIsGone)
{
    auto& shelf = SceneObject::Create("shelf");
    auto& object = SceneObject::Create("o");
    auto& first = SceneObject::Create("first", &object);
    auto& second = SceneObject::Create("second", &object);
    second.Add<Diary>();
    // Runs when first is already being disabled, so moving it comes too late. Its sibling second
    // is next in line and not yet touched, so the same move takes it out of the ending tree and it
    // goes on being updated.
    first.Add<Diary>().onDisable = [&]
    {
        first.SetParent(&shelf);
        second.SetParent(&shelf);
    };
    Frame();
    object.Destroy();
    Frame();
    EXPECT_EQ(scene.Find("shelf/first"), nullptr) << "it had ended already";
    EXPECT_EQ(scene.Find("shelf/second"), &second);
    EXPECT_EQ(Frame(), "second.update ");
}

TEST_F(SceneObjects, UpdatesMayMakeAndDestroy)
{
    auto& a = SceneObject::Create("a");
    a.Add<Diary>().onUpdate = [&]
    {
        SceneObject::Create("new").Add<Diary>();
        a.Get<Diary>()->onUpdate = [&] { a.Get<Diary>()->Destroy(); };
    };
    // What is made during an update wakes in the same frame but starts in the next. There
    // new.start comes before a.update, as starts go ahead of the updates.
    EXPECT_EQ(Frame(), "a.awake a.enable a.start a.update new.awake new.enable ");
    EXPECT_EQ(Frame(), "new.start a.update new.update a.disable a.destroy ");
    EXPECT_EQ(Frame(), "new.update ");
    // Only the component was destroyed; its object remains and simply has none to give.
    EXPECT_EQ(a.Get<Diary>(), nullptr);
}

TEST_F(SceneObjects, AreUpdatedInEachFrameAlsoWhenTheyCallTheirBase)
{
    auto& counter = SceneObject::Create("o").Add<Counter>();
    // The count has to match the frame number each time, so a call too few or too many shows at
    // once.
    for (int frame = 1; frame <= 3; frame++)
    {
        Frame();
        EXPECT_EQ(counter.frames, frame);
    }
}

TEST_F(SceneObjects, AreFoundDepthFirstAndByPath)
{
    auto& root = SceneObject::Create("r");
    auto& a = SceneObject::Create("a", &root);
    auto& aa = SceneObject::Create("aa", &a);
    auto& b = SceneObject::Create("b", &root);
    for (auto* object : {&b, &aa})
        object->Add<Diary>();
    // Depth first, aa below a comes before b, although b is nearer to the root. With a hidden the
    // search passes over aa and finds b, unless true asks for hidden ones too.
    EXPECT_EQ(root.GetInChildren<Diary>(), aa.Get<Diary>());
    EXPECT_EQ(root.GetAllInChildren<Diary>().size(), 2u);
    a.SetActive(false);
    EXPECT_EQ(root.GetInChildren<Diary>(), b.Get<Diary>());
    EXPECT_EQ(root.GetInChildren<Diary>(true), aa.Get<Diary>());
    EXPECT_EQ(root.Find("a/aa"), &aa);
    // Each ".." goes up one parent: from aa to a, then to r, and down to b.
    EXPECT_EQ(aa.Find("../../b"), &b);
    EXPECT_EQ(root.Find("a/b"), nullptr);
    b.SetAsFirstSibling();
    EXPECT_EQ(root.Children(), (std::vector{&b, &a}));
    // An object can't go below its own descendant, or the tree would become a ring.
    EXPECT_THROW(root.SetParent(&aa), std::logic_error);
}

// Compares each axis by itself with a small tolerance, as rotation and scale bring rounding with
// them.
void ExpectNear(Vec2 a, Vec2 b)
{
    EXPECT_NEAR(a.x, b.x, 1e-4);
    EXPECT_NEAR(a.y, b.y, 1e-4);
}

TEST_F(SceneObjects, KeepTheirPlaceUnderAnotherParent)
{
    auto& parent = SceneObject::Create("p");
    parent.SetPosition({3, 4});
    parent.SetAngle(90);
    parent.SetLocalScale(2);
    auto& child = SceneObject::Create("c", &parent);
    child.SetLocalPosition({1, 0});
    // From the parent's frame outwards: (1, 0) doubled is (2, 0), turned by 90 degrees it is (0,
    // 2), and added to (3, 4) it gives (3, 6).
    ExpectNear(child.Position(), {3, 6});
    child.SetAngle(-30);
    EXPECT_NEAR(child.Angle(), 330, 1e-3);
    // The version has to change when an ancestor moves, even though nothing was set on the child
    // itself.
    auto version = child.PlacementVersion();
    parent.SetPosition({0, 0});
    EXPECT_NE(child.PlacementVersion(), version);
    ExpectNear(child.Position(), {0, 2});
    // By default the place in the world is kept, so the local values take over what the parent
    // gave: the scale of 2 and the angle of 330.
    child.SetParent(nullptr);
    ExpectNear(child.Position(), {0, 2});
    ExpectNear(child.LocalScale(), {2, 2});
    EXPECT_NEAR(child.Angle(), 330, 1e-3);
    // With false the local values are kept instead, so (0, 2) is now meant relative to the parent.
    child.SetParent(&parent, false);
    ExpectNear(child.LocalPosition(), {0, 2});
}

TEST_F(SceneObjects, RectanglesFollowTheirAnchors)
{
    auto& canvas = SceneObject::Create("canvas");
    canvas.SetPlacement({.size = {1080, 1920}});
    auto& bar = SceneObject::Create("bar", &canvas);
    // Stretched along the top edge: the width is the canvas less 40, 1080 - 40 = 1040, and the
    // height is 100 as the anchors meet vertically. The pivot at the upper edge lies 20 below the
    // top of the canvas, 960 - 20 = 940.
    bar.SetPlacement(
        {.anchorMin = {0, 1}, .anchorMax = {1, 1}, .pivot = {0.5f, 1}, .position = {0, -20}, .size = {-40, 100}});
    ExpectNear(bar.Size(), {1040, 100});
    ExpectNear(bar.Position(), {0, 940});
    auto& icon = SceneObject::Create("icon", &bar);
    icon.SetPlacement({.anchorMin = {0, 0.5f}, .anchorMax = {0, 0.5f}, .position = {60, 0}, .size = {80, 80}});
    // The bar reaches from -520 to 520 and from 840 to 940. The middle of its left edge is (-520,
    // 890), and 60 further right is -460.
    ExpectNear(icon.Position(), {-460, 890});
    canvas.SetSize({1200, 1920});
    // At a canvas width of 1200 the bar is 1160 wide and begins at -580, so the icon moves to -520
    // without being touched.
    ExpectNear(icon.Position(), {-520, 890});
    ExpectNear(bar.Size(), {1160, 100});
    auto& another = SceneObject::Create("another");
    another.SetPlacement({.size = {500, 500}});
    // The size follows the new parent, 500 - 40 = 460, and going back restores the former values,
    // down to the icon.
    bar.SetParent(&another, false);
    ExpectNear(bar.Size(), {460, 100});
    bar.SetParent(&canvas, false);
    ExpectNear(icon.Position(), {-520, 890});
    // Moving the pivot to the corner shifts Position by half the icon, 40 each way, but leaves the
    // rectangle where it was: its centre is still (-520, 890).
    icon.SetPivot({0, 0});
    ExpectNear(icon.Position(), {-560, 850});
    ExpectNear(icon.ToWorld(icon.LocalRect().Center()), {-520, 890});
}
}
