/*
 * Pops, retypes and nests bubbles and checks which events they raise and in what order. Make hooks
 * listeners to each bubble that write into one shared log. Destruction is put off until
 * ObjectLoop::DestroyPending, so the tests that pop call it before they look for its traces.
 */
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "grid/views/bubble_view.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;

namespace
{
class BubbleViews : public testing::Test
{
protected:
    BubbleViews() { scene.Run(); }

    BubbleView& Make(GridItemType type = GridItemType::Blue)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, GridItemIdFactory::Generate());
        view.Popping.Add(&log, [this](IBubbleView&) { log.push_back("popping"); });
        view.Popped.Add(&log, [this](IBubbleView&, bool isForced) { log.push_back(isForced ? "forced" : "popped"); });
        view.Destroying.Add(&log, [this](IBubbleView&) { log.push_back("destroying"); });
        view.GridItemTypeChanged.Add(&log, [this](GridItemType previous, GridItemType current)
                                     { log.push_back(fmt::format("{} {}", EnumName(previous), EnumName(current))); });
        return view;
    }

    // Declared before the scene, so it is still there for listeners called while the scene goes.
    std::vector<std::string> log;
    Scene scene{"Level"};
};

TEST_F(BubbleViews, Pop)
{
    Make().Pop(true, false);
    ObjectLoop::DestroyPending();
    EXPECT_THAT(log, ElementsAre("popping", "popped", "destroying"));

    log.clear();
    // No popping and no destroying here: the object stays until whoever animates it is done.
    Make().Pop(false, true);
    ObjectLoop::DestroyPending();
    EXPECT_THAT(log, ElementsAre("forced")) << "whoever animates it ends it";
}

TEST_F(BubbleViews, AFailingListenerLeavesNoBubbleBehind)
{
    auto& view = Make();
    Ref<SceneObject> object(view.Object());
    view.Popping.Add(this, [](IBubbleView&) { throw std::runtime_error("effect"); });
    view.Popped.Add(this, [](IBubbleView&, bool) { throw std::runtime_error("score"); });
    // Both added listeners throw, yet Pop returns and the object still goes.
    view.Pop(true, false);
    ObjectLoop::DestroyPending();
    EXPECT_FALSE(object);
}

TEST_F(BubbleViews, TypesFollowTheRoot)
{
    auto &root = Make(GridItemType::Red), &nested = Make(GridItemType::Blue), &other = Make();
    nested.SetContainer(other);
    // The second container replaces the first, so the change of other to Pink doesn't reach
    // nested. Nested stays Blue inside a Red root until that root changes, and then goes from Blue
    // to Green.
    nested.SetContainer(root);
    other.ChangeGridItemType(GridItemType::Pink);
    root.ChangeGridItemType(GridItemType::Green);
    EXPECT_THAT(log, ElementsAre("Blue Pink", "Red Green", "Blue Green"));
    EXPECT_EQ(nested.Type(), GridItemType::Green);
}
}
