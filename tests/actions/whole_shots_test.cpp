/*
 * Plays shots with all rules in force, once on a drawn grid with a known outcome and then on many
 * random grids. For the random ones no outcome is written down; instead the actions must keep
 * general rules. FindStuck looks for an action whose turn never comes, PlayOut applies the actions
 * to a copy of the grid, and FindHangingInTheAir searches the result for cells without support.
 * The test itself checks that items aren't used after they are gone.
 */
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

#include <map>
#include <set>

// All rules together.
namespace velmora
{
namespace
{
TEST(WholeShots, OneThingLeadsToAnother)
{
    GameRules rules;
    // The rocket at 1_1 flies right and hits 3_1 and 4_1; the blast at 3_1 then hits 4_1 again, so
    // an item may stand in two actions of one step. The clone at 2_0 turns red beside the matched
    // 1_0. The fruit moves to 4_0, which the blast has just emptied and which touches the green at
    // 5_0.
    ExpectPlays(rules.TakeAll(), {{"a match; a rocket beside it, a blast in the rocket's way, and what hung there", R"(
                                      R R c G c G
                                      [R]r . x G .
                                       B f . . k .
                                      r=RocketRight c=Clone x=CircleBlast k=Green+Cloud f=GreenFruit)",
                                   R"(
                                      0: Pop 1_1 by 0_1
                                      0: Pop 3_1 4_1 by 1_1
                                      0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                                      0: Pop 3_0 4_1 4_0 4_2.Green by 3_1
                                      0: ChangeGridItemType 2_0 to Red by 1_0
                                      0: Relocate 1_2 to 4_0 by 0_1 1_1 0_2
                                      0: Fall 0_2 by 0_1
                                      0: Uncover 4_2.Cloud by 4_2.Green
                                      20000: ActivateGridItem)"}});
}

using enum GridItemType;

// A grid of anything on anything, and a shot that touches it.
struct RandomGrid : IGameFieldSource
{
    // The seed alone decides the grid, so a failing one can be built again.
    explicit RandomGrid(unsigned seed)
    {
        auto random = MakeSystemRandom(seed);
        auto any = [&](const GridItemTypeSet& types) { return types[random->Next(types.size())]; };
        std::uint64_t id = 0;
        int rows = random->Next(3, 12);
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < 10 - (y & 1); x++)
            {
                // Gaps start below the first row, so the ceiling row is full.
                if (y > 0 && random->Next(6) == 0)
                    continue;
                // Of 16 kinds, 0 is a lone cloud or snowflake, 1 to 5 are guests and 6 to 15 plain
                // colours. Kinds 4, 8 and 12 get a covering on top.
                int kind = random->Next(16);
                if (kind > 0)
                    Field.Add({x, y}, {id++}, kind > 5 ? any({Blue, Red, Pink}) : any(Guests));
                if (kind % 4 == 0)
                    Field.Add({x, y}, {id++}, kind > 0 ? any(GridItemTypes::Coverings) : any({Cloud, Snowflake}));
            }
        // The id after the last one used. The row below the grid is still empty, and x from 0 to 8
        // fits long and short rows alike.
        Shot = {id};
        Field.Add({random->Next(9), rows}, Shot,
                  random->Next(5) ? any({Blue, Red, Pink}) : any(GridItemTypes::Boosters));
    }
    BubblesGameFieldRepository CreateGameField() const override { return Field.Clone(); }

    BubblesGameFieldRepository Field;
    GridItemId Shot;

private:
    static constexpr auto Guests = GridItemTypes::Helpers | GridItemTypes::CircleBlasts | GridItemTypes::MultiColors |
                                   GridItemTypes::Creatures | GridItemTypes::Fruits | GridItemTypes::Coins |
                                   GridItemTypeSet{Clone, Egg, Rock};
};

// Plays the actions as they are shown: each waits for the items that set it off, and for the steps before its own.
// Gives back one that never gets its turn.
const BubblesActionVo* FindStuck(const ActionList& actions)
{
    std::set<GridItemId> played;
    std::vector<const BubblesActionVo*> waiting;
    for (auto& action : actions)
        waiting.push_back(action.get());
    auto canStart = [&](const BubblesActionVo* action)
    {
        // The first action has nothing before it that could set it off, so it may always start.
        // For the others the front of the waiting list gives the current step, which relies on the
        // actions being sorted by step.
        return action == actions.front().get() ||
               (action->Order() == waiting.front()->Order() &&
                std::ranges::all_of(action->TriggeredGridItemIds, [&](auto id) { return played.contains(id); }));
    };
    while (!waiting.empty())
    {
        auto next = std::ranges::find_if(waiting, canStart);
        if (next == waiting.end())
            return waiting.front();
        played.insert((*next)->GridItemIds.begin(), (*next)->GridItemIds.end());
        waiting.erase(next);
    }
    return nullptr;
}

// The grid when all has been played, step by step. Nobody may move where somebody stands.
BubblesGameFieldRepository PlayOut(const BubblesGameFieldRepository& before, const ActionList& actions)
{
    DestroyableBubblesConfig destroyable;
    auto field = before.Clone();
    for (auto step = actions.begin(); step != actions.end();)
    {
        auto next = std::find_if(step, actions.end(), [&](auto& action) { return action->Order() > (*step)->Order(); });
        // Arrivals are held back until the whole step has been played, since a cell may be emptied
        // by an action listed after the move. The type is noted now, as the item is removed from
        // the field below.
        std::vector<std::tuple<Vec2Int, GridItemId, GridItemType>> arriving;
        auto move = [&](const BubblesActionVo& action, const std::vector<Vec2Int>& cells)
        {
            for (std::size_t i = 0; i < cells.size(); i++)
                arriving.emplace_back(cells[i], action.GridItemIds[i], field.GetType(action.GridItemIds[i]));
        };
        for (; step != next; ++step)
        {
            auto& action = **step;
            if (auto* relocate = dynamic_cast<RelocateBubbleActionVo*>(&action))
                move(action, relocate->NewGridCoordinates);
            else if (auto* group = dynamic_cast<RelocateGroupActionVo*>(&action))
                move(action, group->NewCoordinates);
            else if (!destroyable.IsDestroyable(action.ActionType) && action.ActionType != BubbleActionType::Fall)
                continue;
            // An item can be listed in several actions of a step, so it may already be gone.
            for (GridItemId id : action.GridItemIds)
                if (field.TryGetGridItem(id))
                    field.Remove(id);
        }
        // All cells are checked before anything is added, because a box and its bubble may arrive
        // in the same cell.
        for (auto& [cell, id, type] : arriving)
            EXPECT_TRUE(field.GetGridItems(cell).empty()) << ToString(id) << " moves into an occupied cell";
        for (auto& [cell, id, type] : arriving)
            field.Add(cell, id, type);
    }
    return field;
}

// The occupied cells that neither the ceiling nor a snowflake holds.
std::vector<Vec2Int> FindHangingInTheAir(const BubblesGameFieldRepository& field)
{
    OrderedSet<Vec2Int> held;
    std::vector<Vec2Int> free;
    for (auto& [cell, items] : field.GridItemsPerCoordinateStorage())
        if (items.empty())
            continue;
        else if (cell.y == 0 || std::ranges::count(items, Snowflake, &GridItem::Type) > 0)
            held.Add(cell);
        else
            free.push_back(cell);
    // The list grows while it is walked, so support spreads from neighbor to neighbor; an index
    // stays valid where an iterator might not. A cell is erased from free when it becomes held, so
    // it is added only once and the loop ends.
    for (int i = 0; i < held.size(); i++)
        for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(held[i]))
            if (std::erase(free, neighbor) > 0)
                held.Add(neighbor);
    return free;
}

TEST(WholeShots, AnyGridCanBePlayed)
{
    GameRules rules;
    rules.Services->Resolve<PaintAvailableColorsModel>().SetCurrentColors({GridItemType::Red});
    rules.Services->Resolve<BubbleShooterModel>().LastShotAimPoints = {{4, 3}};
    DestroyableBubblesConfig destroyable;
    BubbleActionsContextAnalyzer contextAnalyzer(destroyable, rules.TakeAll());
    auto before = RandomNumberGeneratorProvider::Instance;
    for (unsigned seed = 0; seed < 2000; seed++)
    {
        SCOPED_TRACE(seed);
        // The game gets a generator of its own, apart from the one that RandomGrid makes, so its
        // draws also depend on the seed alone.
        RandomNumberGeneratorProvider::Instance = MakeSystemRandom(seed);
        RandomGrid grid(seed);
        auto actions = BubbleActionsAnalyzer(contextAnalyzer, grid, destroyable, {}).Analyze(grid.Shot);
        // Random gaps can leave cells without support from the start, and such grids say nothing
        // about the rules for falling.
        if (FindHangingInTheAir(grid.Field).empty())
            for (Vec2Int cell : FindHangingInTheAir(PlayOut(grid.Field, actions)))
                ADD_FAILURE() << "hangs in the air: " << BubbleGridUtils::IdFromGridCoordinates(cell);
        if (auto* stuck = FindStuck(actions))
            ADD_FAILURE() << "never played: " << stuck->ToString();

        std::map<GridItemId, int> gone; // and in which step
        for (auto& action : actions)
            for (GridItemId id : action->GridItemIds)
            {
                bool isLate = gone.contains(id) && gone[id] < action->Order();
                EXPECT_FALSE(isLate) << "gone before: " << ToString(id) << " in " << action->ToString();
                // Steps below 0 count as 0, so an item destroyed in step -1 may still appear in
                // step 0, but not in step 1. The first destruction is the one that is kept.
                if (destroyable.IsDestroyable(action->ActionType) || action->ActionType == BubbleActionType::Fall)
                    gone.try_emplace(id, std::max(0, action->Order()));
            }
        // Needs a second pass, since an item's destruction may be listed after its move in the
        // same step. Being destroyed in a later step than the move is allowed.
        for (auto& action : actions)
            if (action->ActionType == BubbleActionType::Relocate ||
                action->ActionType == BubbleActionType::RelocateGroup)
                for (GridItemId id : action->GridItemIds)
                    EXPECT_FALSE(gone.contains(id) && gone[id] <= action->Order())
                        << "moved and destroyed: " << ToString(id);
    }
    RandomNumberGeneratorProvider::Instance = before;
}
}
}
