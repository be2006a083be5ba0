/*
 * Checks how bubble views are stored by cell: the order in which changes are announced, the stacks
 * within a cell, the reuse of freed places and the range of visible rows. The fixture writes the
 * repository's events and a global message into one log, which lets a test compare the order
 * across all of them. Bubbles are made as objects of the fixture's scene and then handed to the
 * repository by reference.
 */
#include "engine/events/message_dispatcher.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "grid/bubble_events.h"
#include "grid/bubble_grid_utils.h"
#include "grid/views/bubble_view.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/grid/test_level.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;

namespace
{
class ViewsRepository : public testing::Test
{
protected:
    ViewsRepository()
    {
        scene.Run();
        views.BubbleAdded.Add(&log, [this](IBubbleView& view) { log.push_back("added " + ToString(view.Id())); });
        views.BubbleRemoved.Add(&log, [this](IBubbleView& view) { log.push_back("removed " + ToString(view.Id())); });
        views.CoordinateRemoved.Add(&log, [this](Vec2Int cell)
                                    { log.push_back("empty " + BubbleGridUtils::IdFromGridCoordinates(cell)); });
        MessageDispatcher::AddListener(BubbleEvents::BubbleViewRemovedFromGrid, &log, [this](const Message& message)
                                       { log.push_back("told " + ToString(message.Data<GridItemId>())); });
    }
    // The dispatcher is shared by the whole program, and the listener added above captures this
    // fixture. Left in place it would write into a log that no longer exists.
    ~ViewsRepository() override { MessageDispatcher::ClearListeners(); }

    BubbleView& Make(std::uint64_t id, GridItemType type = GridItemType::Blue)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, {id});
        return view;
    }
    std::vector<Vec2Int> Cells() const
    {
        std::vector<Vec2Int> cells;
        for (auto& cell : views.GlobalStorage())
            cells.push_back(cell.Coordinate);
        return cells;
    }

    TestLevel level;
    BubbleViewsRepository views{level};
    std::vector<std::string> log;
    // Declared last and therefore destroyed first: bubbles that go down with the scene still find
    // the repository and the log alive.
    Scene scene{"Level"};
};

TEST_F(ViewsRepository, TellsWhoComesAndGoes)
{
    views.Add(Make(7), {3, 5});
    EXPECT_EQ(views.GetMaxGridY(), 5);
    EXPECT_TRUE(views.Remove({7}));
    EXPECT_FALSE(views.Remove({7}));
    EXPECT_THAT(log, ElementsAre("added 7", "empty 3_5", "removed 7", "told 7"));
    // One change for the Add and one for the Remove that found something. The second Remove
    // neither counts nor logs.
    EXPECT_EQ(views.Version(), 2);
    EXPECT_EQ(views.GetMaxGridY(), 0);
    EXPECT_EQ(views.Get(GridItemId{7}), nullptr);
}

// The object is destroyed without a call to Remove, yet the log must be the same as after one.
TEST_F(ViewsRepository, ABubbleThatIsDestroyedLeavesNoGhost)
{
    auto& view = Make(7);
    views.Add(view, {3, 5});
    view.Object().Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_THAT(log, ElementsAre("added 7", "empty 3_5", "removed 7", "told 7"));
}

TEST_F(ViewsRepository, CellsHoldStacks)
{
    auto &top = Make(1), &bottom = Make(2, GridItemType::Red), &neighbor = Make(3, GridItemType::Red);
    views.Add(top, {1, 1});
    // Index 0 is the bottom of the stack, so the bubble added first stays on top.
    views.Insert(bottom, {1, 1}, 0);
    views.Add(neighbor, {2, 1});
    EXPECT_EQ(views.GetTop({1, 1}), &top);
    EXPECT_THAT(views.Get(Vec2Int{1, 1}), ElementsAre(&bottom, &top));
    EXPECT_THAT(views.GetByType(GridItemType::Red), ElementsAre(&bottom, &neighbor));
    EXPECT_THAT(views.GetNeighborGridItems({3}), ElementsAre(&bottom, &top));

    // The first is refused because this view is already stored, the second because an empty cell
    // has no index 1.
    EXPECT_THROW(views.Add(bottom, {4, 9}), std::invalid_argument);
    EXPECT_THROW(views.Insert(Make(5), {4, 9}, 1), std::out_of_range);
    EXPECT_EQ(views.GetMaxGridY(), 1) << "what was refused leaves no trace";
    EXPECT_EQ(views.Version(), 3);
}

TEST_F(ViewsRepository, ANewCellTakesThePlaceThatWasLeftLast)
{
    for (int x : {0, 1, 2, 3})
        views.Add(Make(x), {x, 0});
    views.Remove({1});
    views.Remove({0});
    for (int x : {5, 6, 7})
        views.Add(Make(x), {x, 0});
    // Storage order shows the reuse. Places 1 and 0 were freed in this order, so 5 takes place 0,
    // 6 takes place 1, and 7 finds none free and goes to the end.
    EXPECT_THAT(Cells(), ElementsAre(Vec2Int{5, 0}, Vec2Int{6, 0}, Vec2Int{2, 0}, Vec2Int{3, 0}, Vec2Int{7, 0}));
}

TEST_F(ViewsRepository, VisibleAreTheDeepestRows)
{
    views.Add(Make(0, GridItemType::Ceiling), {0, 0});
    for (int y = 1; y <= 12; y++)
        views.Add(Make(y), {0, y});
    EXPECT_EQ(views.GetMinGridY(), 0);
    EXPECT_EQ(views.GetMaxGridY(), 12);
    // Ten visible rows ending at row 12 begin at row 3. The flag lets row 2 count as well, but not
    // row 13 below the deepest one.
    EXPECT_FALSE(views.IsVisible({0, 2}, false));
    EXPECT_TRUE(views.IsVisible({0, 2}, true));
    EXPECT_TRUE(views.IsVisible({0, 3}, false));
    EXPECT_FALSE(views.IsVisible({0, 13}, true));
    EXPECT_EQ(views.GetVisibleGridItems().size(), 10u);

    // Without a ceiling the highest row follows what is left.
    views.Remove({0});
    for (int y = 1; y <= 4; y++)
        views.Remove({static_cast<std::uint64_t>(y)});
    views.Remove({12});
    EXPECT_EQ(views.GetMaxGridY(), 11);
}
}
