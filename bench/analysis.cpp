#include "actions/bubble_actions_analyzer.h"
#include "actions/context_queries.h"
#include "grid/bubbles_utils.h"
#include "grid/field_queries.h"
#include "grid/grid_item_types.h"

#include <algorithm>
#include <chrono>
#include <fmt/format.h>
#include <malloc.h>

// How long the game thinks about a shot: on a full grid, with a whole row popping that held the lower half, and
// with ten blasts that set off each other. Also whether shots leave memory behind.
using namespace velmora;

namespace
{
constexpr int Rows = 29;
constexpr int Width = 11;

// Stand-ins for the rules that have the most to do.
class PopMatches : public IBubbleMatcher
{
public:
    int Order() const override { return 9; }
    void Match(BubblesActionsAnalyzeContext& context) override
    {
        auto field = context.GameFieldRepository().DecorateAsExcept(GridItemTypes::InteractionTransparentTypes);
        for (GridItemId id : GetGridItemIds(GetTriggeredActions(context)))
        {
            if (!context.HandledMatcherGridItemId(this, id))
                continue;
            GridItemIdSet cluster{id};
            for (int i = 0; i < cluster.size(); i++)
                for (auto& neighbor : field.GetTopNeighborGridItems(cluster[i]))
                    if (BubblesUtils::AreMatching(neighbor.Type, field.GetType(id)))
                        cluster.Add(neighbor.Id);
            if (cluster.size() >= 3)
                context.AddAction(std::make_shared<SequentialPopBubbleActionVo>(id, cluster));
        }
    }
};

class Explode : public IBubbleMatcher
{
public:
    int Order() const override { return 6; }
    void Match(BubblesActionsAnalyzeContext& context) override
    {
        auto& field = context.GameFieldRepository();
        auto touched = GetGridItemIds(GetTriggeredActions(context));
        touched.AddAll(GetGridItemIds(GetDestroyableActions(context, {}, false)));
        for (GridItemId id : touched)
            if (field.GetType(id) == GridItemType::CircleBlast && context.HandledMatcherGridItemId(this, id))
                context.AddAction(std::make_shared<PopBubbleActionVo>(
                    id, GetGridItemIdsToDestroy(
                            field, BubbleGridUtils::GridCoordinatesInRadius(field.GetCoordinate(id), 1), {})));
    }
};

class Fall : public IBubbleMatcher
{
public:
    int Order() const override { return 17; }
    void Match(BubblesActionsAnalyzeContext& context) override
    {
        context.RemoveActions(BubbleActionType::Fall);
        auto& field = context.GameFieldRepository();
        auto destroyed = GetGridItemIds(GetDestroyableActions(context, {}, true));
        GridItemIdSet held;
        auto hold = [&](auto& item)
        {
            if (!destroyed.Contains(item.Id))
                held.Add(item.Id);
        };
        std::ranges::for_each(field.GetSameYCoordinateGridItems(0), hold);
        for (int i = 0; i < held.size(); i++)
            std::ranges::for_each(field.GetNeighborGridItems(held[i]), hold);

        GridItemIdList falling;
        for (auto& item : field.GetGridItems())
            if (!held.Contains(item.Id) && !destroyed.Contains(item.Id))
                falling.push_back(item.Id);
        if (!falling.empty())
            context.AddAction(std::make_shared<FallBubbleActionVo>(destroyed, falling));
    }
};

// The middle row is red, and nothing else matches that much. Blasts stand in a line, each in reach of the next.
BubblesGameFieldRepository FullGrid(int blasts)
{
    constexpr GridItemType Colors[] = {GridItemType::Blue, GridItemType::Green, GridItemType::Yellow};
    BubblesGameFieldRepository field;
    for (int y = 0; y < Rows; y++)
        for (int x = 0; x < Width - (y & 1); x++)
        {
            auto type =
                y == Rows / 2 ? x < blasts ? GridItemType::CircleBlast : GridItemType::Red : Colors[(x + y) % 3];
            field.Add({x, y}, GridItemIdFactory::Generate(), type);
        }
    return field;
}

template <class Work>
void Measure(const char* name, Work work)
{
    constexpr int Times = 2000;
    std::vector<double> took;
    took.reserve(Times);
    std::size_t memory = 0;
    for (int i = 0; i < Times; i++)
    {
        auto start = std::chrono::steady_clock::now();
        work();
        took.push_back(std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
        if (i == Times / 2)
            memory = mallinfo2().uordblks;
    }
    memory = mallinfo2().uordblks - memory;
    std::ranges::sort(took);
    fmt::print("{:<40} {:7.1f} us, {} bytes left behind\n", name, took[Times / 2], memory);
}

void MeasureShot(const char* name, int blasts)
{
    struct : IGameFieldSource
    {
        BubblesGameFieldRepository Field;
        BubblesGameFieldRepository CreateGameField() const override { return Field.Clone(); }
    } grid;
    grid.Field = FullGrid(blasts);
    auto shot = grid.Field.GetTopGridItem({0, Rows / 2}).Id;

    DestroyableBubblesConfig destroyable;
    PopMatches matches;
    Explode blasting;
    Fall falling;
    BubbleActionsContextAnalyzer contextAnalyzer(destroyable, {&matches, &blasting, &falling});
    BubbleActionsAnalyzer analyzer(contextAnalyzer, grid, destroyable, {});
    Measure(name, [&] { analyzer.Analyze(shot); });
}
}

int main()
{
    auto field = FullGrid(0);
    fmt::print("{} items, medians of 2000\n", field.GetGridItems().size());
    Measure("copying the grid", [&] { field.Clone(); });
    MeasureShot("a row pops, the lower half falls", 0);
    MeasureShot("ten blasts set off each other", 10);
}
