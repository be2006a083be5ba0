/*
 * Checks how bots choose a target and where the edges they choose from come from. AimTargets hands
 * made-up edges to a finder on a known field, so that only the finder's rule decides. The
 * calculator is tested on its own: first how it thins out edges that lead to the same place, then
 * whether the edges it finds on a real field agree with the aim model.
 */
#include "shooting/aim/i_aim_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "tests/play/play_field.h"
#include "tools/bots/aiming/automated_test_edges_calculator.h"
#include "tools/bots/aiming/top_destroy_aim_target_finder.h"

namespace velmora
{
namespace
{
using enum GridItemType;

class AimTargets : public PlayField
{
protected:
    // What is shot where: "Red 3,2". These cells can be reached; an edge with more than two points goes off a wall.
    template <class Finder>
    std::string Choice(const std::vector<GridItemType>& shooter, const std::vector<std::pair<Vec2Int, int>>& cells)
    {
        Edges edges;
        // The two points of the edge stay empty, since these cases differ only in the cell and the
        // number of points.
        for (auto& [cell, points] : cells)
            edges.emplace_back(EdgeVo{{}, {}, points}, cell);
        auto finder = Scene::Newest().GetContainer()->Instantiate<Finder>();
        auto target = finder->GetTarget(shooter, edges, Get<BubbleViewsRepository>());
        if (!target)
            return "nothing";
        return fmt::format("{} {},{}", EnumName(target->GridItemType), target->SnapPosition.x, target->SnapPosition.y);
    }
};

TEST_F(AimTargets, DifferByTheBotsSkill)
{
    // The second row is shifted by half a bubble, so cell x,1 touches columns x and x+1 above it.
    // Cell 3,1 hangs under two of the three greens, and cell 6,1 under the yellow and the cannon.
    Hang(R"(
        R R B G G G Y c
         . . . . . . .
        c=Cannon)");
    using Normal = TopMatchAimTargetFinder;
    using NonSkilled = TopDirectMatchAimTargetFinder;
    using Skilled = TopDestroyAimTargetFinder;
    EXPECT_EQ((Choice<Normal>({Red, Green}, {{{0, 1}, 2}, {{3, 1}, 3}})), "Green 3,1") << "the larger group";
    EXPECT_EQ((Choice<NonSkilled>({Red, Green}, {{{0, 1}, 2}, {{3, 1}, 3}})), "Red 0,1") << "not off a wall";
    EXPECT_EQ((Choice<Normal>({Red, Blue}, {{{0, 1}, 2}, {{6, 1}, 2}})), "Red 6,1") << "a cannon is worth five";
    // All three cells make a pair. The order of the edges settles it, not that of the shooter:
    // yellow is loaded second, but 5,1 is listed first.
    EXPECT_EQ((Choice<Normal>({Blue, Yellow}, {{{5, 1}, 2}, {{2, 1}, 2}, {{1, 1}, 2}})), "Yellow 5,1")
        << "the first of equals: a pair";
    EXPECT_EQ((Choice<Normal>({Purple}, {{{0, 1}, 2}, {{2, 1}, 2}})), "nothing");
    EXPECT_EQ((Choice<Skilled>({Red, Green}, {{{0, 1}, 2}, {{3, 1}, 3}})), "Green 3,1");
    // The first shot would drop at once. That is no gain; the second prepares a match.
    EXPECT_EQ((Choice<Skilled>({Blue}, {{{4, 3}, 2}, {{2, 1}, 2}})), "Blue 2,1");
}

TEST(AimEdges, LeadToEachCellByTheSimplestWay)
{
    auto edge = [](float aim, float cell, int points) { return EdgeVo{{aim, -2}, {cell, 5}, points}; };
    // Six edges lead to 0. The fewest points is two, which leaves aims 3, 4, 5 and 6, and of these
    // the one at index 4 / 2 = 2 is expected, aim 5, near the middle of the range.
    auto edges = AutomatedTestEdgesCalculator::GetSimplestUniqTargetAimEdgeVos(
        {edge(1, 0, 3), edge(2, 7, 2), edge(3, 0, 2), edge(4, 0, 2), edge(5, 0, 2), edge(6, 0, 2), edge(7, 0, 4)});
    EXPECT_THAT(edges, testing::ElementsAre(edge(5, 0, 2), edge(2, 7, 2)));
}

TEST_F(AimTargets, AreReachedByAnAimThere)
{
    player.WaitForTurn();
    auto& container = *Scene::Newest().GetContainer();
    auto start = *Get<IBubbleShooterController>().FrontBubblePosition();
    auto edges = container.Instantiate<AutomatedTestEdgesCalculator>()->Calculate(start, Get<BubbleViewsRepository>());
    EXPECT_GT(edges.size(), 3u);
    for (auto& [edge, cell] : edges)
    {
        // Aims anew at each edge's point. The aim model has to arrive at the cell the calculator
        // promised.
        Get<IAimModel>().CalculateAimingPositionBasedOnTouch(edge.AimPoint, start, AimingMode::ToFreePlace);
        EXPECT_EQ(Get<IBubbleDynamicUtils>().GridFromWorldPosition(*Get<IAimModel>().AimTargetPosition()), cell);
        EXPECT_EQ(Get<BubbleViewsRepository>().GetTop(cell), nullptr);
        // The cell may occur once only, or the finder would weigh it twice.
        EXPECT_EQ(std::ranges::count(edges, cell, &Edges::value_type::second), 1);
    }
}
}
}
