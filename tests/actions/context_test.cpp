/*
 * Checks the store of actions that the rules fill during an analysis, the queries that read and
 * trim it, and the finders that look at a grid as those actions will leave it. A context has a
 * step, and actions are added at that step or at one given. Rules are known to it as owners of
 * their actions, so what a rule recorded can be withdrawn. Most tests use bare item ids with an
 * empty grid; the last ones need a picture, whose items are numbered from zero, row by row and
 * from the lowest layer up.
 */
#include "actions/context_queries.h"
#include "actions/grid_items_finders.h"
#include "tests/actions/rule_book.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace velmora
{
namespace
{
using enum GridItemType;

// All pops made here have trigger 9, an id that no grid in these tests contains.
std::shared_ptr<PopBubbleActionVo> Pop(GridItemIdList ids)
{
    return std::make_shared<PopBubbleActionVo>(GridItemId{9}, std::move(ids));
}

// Serves only as an owner: the context tells rules apart by their address, so Match is never
// needed.
struct Rule : IBubbleMatcher
{
    int Order() const override { return 0; }
    void Match(BubblesActionsAnalyzeContext&) override {}
};

TEST(Action, TellsWhatItIs)
{
    auto pop = std::make_shared<PopBubbleActionVo>(GridItemId{5}, GridItemIdList{{7}, {8}});
    EXPECT_FALSE(pop->OrderWasSet());
    pop->SetOrder(3);
    EXPECT_TRUE(pop->OrderWasSet());
    EXPECT_EQ(pop->ToString(), "ActionType: Pop, Order: 3, TriggeredGridItemIds: 5, GridItemIds: 7,8, IsMatch: False");
    // An order that was never set prints as 0 as well; only OrderWasSet tells the two apart.
    EXPECT_EQ(LeadUpActionVo().ToString(),
              "ActionType: LeadUp, Order: 0, TriggeredGridItemIds: , GridItemIds: , IsMatch: False");

    // A group has a single target. As a plain relocation it needs one cell per item, so {4, 2} is
    // repeated three times to keep both lists the same length.
    RelocateGroupActionVo group({}, {{1}, {2}, {3}}, {4, 2});
    EXPECT_EQ(group.ToRelocate()->NewGridCoordinates, (std::vector<Vec2Int>{{4, 2}, {4, 2}, {4, 2}}));
    EXPECT_EQ(group.ToRelocate()->GridItemIds, group.GridItemIds);
}

TEST(Context, KeepsActionsByStep)
{
    BubblesActionsAnalyzeContext root{BubblesGameFieldRepository()};
    // The context refers to its root and doesn't copy it, so the root must live longer.
    BubblesActionsAnalyzeContext context(BubblesGameFieldRepository(), root, 3);
    EXPECT_EQ(&context.RootContext(), &root);
    EXPECT_EQ(context.AllContexts(), (std::vector<const BubblesActionsAnalyzeContext*>{&context, &root}));

    auto now = Pop({{1}}), later = Pop({{2}}), silent = Pop({{3}});
    silent->DestroySilently = true;
    // Without an order the action gets the context's step, 3. The queries below see orders 2 and 3
    // but not 5, which is still to come, while Actions() holds all three.
    context.AddAction(now);
    context.AddAction(later, 5);
    context.AddAction(silent, 2);
    EXPECT_EQ(now->Order(), 3);
    EXPECT_EQ(context.Actions().size(), 3u);
    EXPECT_EQ(GetActions(context, BubbleActionType::Pop), (ActionList{now, silent}));
    EXPECT_EQ(GetDestroyableActions(context, {}, false), ActionList{now});

    auto other = Pop({{4}});
    // The new action takes the old one's place in the list. Replacing one that is no longer there
    // throws, whereas removing it, as done below with the same action, does nothing.
    context.ReplaceAction(now, other);
    EXPECT_EQ(context.Actions()[0], other);
    EXPECT_THROW(context.ReplaceAction(now, other), std::out_of_range);
    context.RemoveAction(context.Actions()[0]);
    context.RemoveAction(now);
    EXPECT_EQ(context.Actions(), (ActionList{later, silent}));
    // Removes by type whatever the order, so the pop at 5 goes too.
    context.RemoveActions(BubbleActionType::Pop);
    EXPECT_TRUE(context.Actions().empty());
    EXPECT_FALSE(HasAnyActionWithAnyOrder(context, BubbleActionType::Pop));
}

TEST(Context, ARuleTakesBackWhatItRecorded)
{
    BubblesActionsAnalyzeContext context{BubblesGameFieldRepository()};
    Rule one, two;
    auto a = Pop({{1}}), b = Pop({{2}});
    context.AddActions(ActionList{a, b});
    context.AddActionOwnerActions(&one, a);
    context.AddActionOwnerActions(&two, ActionList{a, b});
    EXPECT_EQ(context.GetActionOwnerKeys(a), (std::vector<const IBubbleMatcher*>{&one, &two}));

    // Action a goes although the second rule owns it as well: one owner is enough to withdraw it.
    // The later repeated call for the second rule finds nothing and does no harm.
    context.RemoveActionOwnerActions(&one);
    EXPECT_EQ(context.Actions(), ActionList{b});
    EXPECT_TRUE(context.GetActionOwnerActions(&one).empty());
    context.RemoveActionOwnerActions(&two);
    context.RemoveActionOwnerActions(&two);
    EXPECT_TRUE(context.Actions().empty());

    // Marks the item for this rule and tells whether it was new, so a second call gives false.
    // Marks of one rule don't count for another.
    EXPECT_TRUE(context.HandledMatcherGridItemId(&one, {1}));
    EXPECT_FALSE(context.HandledMatcherGridItemId(&one, {1}));
    EXPECT_FALSE(context.IsHandledMatcherGridItemId(&two, {1}));
}

TEST(ContextQueries, TrimmingKeepsWhatTheActionIs)
{
    BubblesActionsAnalyzeContext context{BubblesGameFieldRepository()};
    Rule rule;
    auto pop = Pop({{1}, {2}, {3}}), whole = Pop({{1}});
    auto match = std::make_shared<SequentialPopBubbleActionVo>(GridItemId{9}, GridItemIdList{{1}, {4}, {4}});
    pop->DestroySilently = true;
    match->IsMatch = match->IsTriggeredByProjectile = true;
    context.AddActions(ActionList{pop, whole, match});
    context.AddActionOwnerActions(&rule, ActionList{pop, whole, match});
    // Trimming puts new actions in place of the old ones, so the loop runs over a copy of the
    // list. Id 7 is in none of them and is ignored.
    for (auto& action : ActionList(context.Actions()))
        RemoveFromAction(context, action, {{1}, {7}});

    auto trimmed = context.Actions();
    EXPECT_EQ(trimmed[0]->GridItemIds, (GridItemIdList{{2}, {3}}));
    EXPECT_TRUE(IsDestroySilently(*trimmed[0]));
    EXPECT_TRUE(context.IsGridItemHandled({2}));
    // Nothing would be left of it, so it stays, but belongs to nobody.
    EXPECT_EQ(trimmed[1], whole);
    // Of 1, 4, 4 a single 4 is left: repeated ids are merged.
    EXPECT_EQ(trimmed[2]->GridItemIds, GridItemIdList{GridItemId{4}});
    // Ice and coins beside a match hear of it by these.
    EXPECT_TRUE(trimmed[2]->IsMatch && trimmed[2]->IsTriggeredByProjectile);
    EXPECT_EQ(context.GetActionOwnerActions(&rule), (ActionList{trimmed[0], trimmed[2]}));
}

TEST(ContextQueries, TrimmingFallsAndMoves)
{
    BubblesActionsAnalyzeContext context{BubblesGameFieldRepository()};
    context.AddAction(std::make_shared<FallBubbleActionVo>(GridItemIdList{{1}, {2}}, GridItemIdList{{3}, {4}}));
    context.AddAction(std::make_shared<FallBubbleActionVo>(GridItemId{1}, GridItemId{5}));
    // Unlike a pop, a fall that loses its last item is dropped: the one with just 5 goes, the
    // other keeps 4. Losing all triggers, as below, doesn't remove it.
    RemoveFromFallingActions(context, {{3}, {5}});
    ASSERT_EQ(GetFallingActions(context).size(), 1u);
    RemoveTriggeredGridItemIdsFromFallingActions(context, {{1}, {2}});
    EXPECT_TRUE(GetFallingActions(context)[0]->TriggeredGridItemIds.empty());
    EXPECT_EQ(GetFallingActions(context)[0]->GridItemIds, GridItemIdList{GridItemId{4}});

    std::vector<Vec2Int> cells{{1, 1}, {2, 2}};
    context.AddAction(std::make_shared<RelocateBubbleActionVo>(GridItemIdList(), GridItemIdList{{6}, {7}}, cells));
    context.AddAction(std::make_shared<RelocateGroupActionVo>(GridItemIdList(), GridItemIdList{{8}}, Vec2Int{3, 3}));
    // Item 7 must keep its own cell {2, 2} when 6 goes from in front of it. The group move isn't
    // trimmed, so 8 stays.
    RemoveFromRelocateActions(context, {{6}, {8}});
    auto moves = GetRelocateGridItemsMapping(GetRelocatingActions(context));
    EXPECT_EQ(moves.size(), 2);
    EXPECT_EQ(*moves.Find({7}), (Vec2Int{2, 2}));
    EXPECT_EQ(*moves.Find({8}), (Vec2Int{3, 3}));
    // The three are 4, which falls, and 7 and 8, which move.
    EXPECT_EQ(GetGridItemIdsWillBeRemovedFromRepository(context, {}, true).size(), 3);
}

TEST(ContextQueries, EachCoveringIsUncoveredOnce)
{
    Picture picture(R"(
        c R d
        c=Blue+Cloud d=Green+Cloud)");
    // The ids are 0 for Blue and 1 for its Cloud, 2 for Red, 3 for Green and 4 for its Cloud.
    BubblesActionsAnalyzeContext context(std::move(picture.Field));
    auto inCell = GetUncoverActionsForActingGridItems(context, {{0}, {2}}, {});
    ASSERT_EQ(inCell.size(), 1u);
    EXPECT_EQ(inCell[0]->GridItemIds, GridItemIdList{GridItemId{1}});
    EXPECT_EQ(inCell[0]->TriggeredGridItemIds, GridItemIdList{GridItemId{0}});
    // Must be recorded before the next query: both clouds border 2, and 1 is left out only because
    // its uncovering is already known.
    context.AddActions(inCell);

    auto beside = GetUncoverNeighborsActions(context, {{2}}, {});
    ASSERT_EQ(beside.size(), 1u);
    EXPECT_EQ(beside[0]->GridItemIds, GridItemIdList{GridItemId{4}});
    EXPECT_EQ(beside[0]->TriggeredGridItemIds, GridItemIdList{GridItemId{2}});
}

TEST(ContextQueries, ActionsOfOneTriggerOnly)
{
    auto alone = Pop({{1}}), together = std::make_shared<PopBubbleActionVo>(GridItemIdList{{9}, {8}}, GridItemId{1});
    auto without = std::make_shared<PopBubbleActionVo>(GridItemIdList(), GridItemId{1});
    // An action with a further trigger is left out, and so is one with none at all.
    EXPECT_EQ(GetActionsTriggeredBy({alone, together, without}, {9}), ActionList{alone});
}

TEST(Finders, SeeTheFieldAsItWillBe)
{
    using Cells = std::vector<Vec2Int>;
    TestLevel level;
    level.RowWidth = 3;
    level.VisibleRows = 2;
    DestroyableBubblesConfig destroyable;
    GridItemsCanBeInteractedFinder bubbles(level, destroyable);
    ColorsCanBeInteractedFinder colors(level, destroyable);
    CellsCanBeVisibleFinder visible(level, destroyable);
    CellsCanBeSnappedFinder free(level, destroyable, level.Positions, level);

    Picture picture(R"(
        R G B
         Y m
        K . .
        m=PurpleRed)");
    auto& field = picture.Field;
    BubblesActionsAnalyzeContext context(field.Clone());
    // Two rows are visible, counted from the lowest bubble, so row 0 with 0, 1 and 2 is out of
    // view. Red is still found below, in the PurpleRed bubble. Cell {2, 1} isn't free because odd
    // rows are one cell shorter.
    EXPECT_EQ(bubbles.SelectAll(context, field), (std::vector<GridItemId>{{3}, {4}, {5}}));
    EXPECT_EQ(colors.SelectAll(context, field), (std::vector{Red, Yellow, Purple, Pink}));
    EXPECT_EQ(visible.SelectAll(context, field), (Cells{{0, 1}, {1, 1}, {0, 2}}));
    EXPECT_EQ(free.SelectAll(context, field), (Cells{{1, 2}, {2, 2}, {0, 3}}));

    // The lowest bubble pops without a show, another one takes a place below it: the view moves down with it.
    auto pop = Pop({{5}});
    pop->DestroySilently = true;
    context.AddAction(pop);
    context.AddAction(std::make_shared<RelocateBubbleActionVo>(GridItemIdList(), GridItemId{0}, Cells{{1, 2}}));
    EXPECT_EQ(bubbles.SelectAll(context, field), (std::vector<GridItemId>{{3}, {4}, {0}}));
    EXPECT_EQ(visible.SelectAll(context, field), (Cells{{0, 1}, {1, 1}, {1, 2}}));
    EXPECT_EQ(free.SelectAll(context, field), (Cells{{0, 2}, {2, 2}, {0, 3}, {1, 3}}));

    context.RemoveActions(BubbleActionType::Relocate);
    // With everything falling there is nothing to snap to but the top row, so all its cells are
    // free.
    context.AddAction(std::make_shared<FallBubbleActionVo>(GridItemIdList(), GetGridItemIds(field.GetGridItems())));
    EXPECT_TRUE(bubbles.SelectAll(context, field).empty());
    EXPECT_TRUE(colors.SelectAll(context, field).empty());
    EXPECT_EQ(free.SelectAll(context, field), (Cells{{0, 0}, {1, 0}, {2, 0}}));

    // Two rows were added above: the grid now hangs there.
    BubblesGameFieldRepository grown({{{0, -2}, {{{7}, Red}}}}, -3);
    BubblesActionsAnalyzeContext above(grown.Clone());
    EXPECT_EQ(free.SelectAll(above, grown), (Cells{{1, -2}, {0, -1}}));
    // The top row is taken from the grid and not assumed to be 0: once empty, it offers the cells
    // of row -2.
    above.AddAction(Pop({{7}}));
    EXPECT_EQ(free.SelectAll(above, grown), (Cells{{0, -2}, {1, -2}, {2, -2}}));
}
}
}
