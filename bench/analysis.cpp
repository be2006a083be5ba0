#include "tests/actions/game_rules.h"

#include <algorithm>
#include <chrono>
#include <fmt/format.h>
#include <malloc.h>

// How long the game thinks about a shot, with all its rules in force: on a full grid, with a whole row popping that
// held the lower half, and with ten blasts that set off each other. Also whether shots leave memory behind.
using namespace velmora;

namespace
{
constexpr int Rows = 29;
constexpr int Width = 11;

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

    GameRules rules;
    rules.Level.RowWidth = Width;
    DestroyableBubblesConfig destroyable;
    BubbleActionsContextAnalyzer contextAnalyzer(destroyable, rules.TakeAll());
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
