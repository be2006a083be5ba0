/*
 * Fires four aimed shots and holds the game to its marks: each bubble marked while aiming has to
 * be gone after the shot, and no mark may stay behind.
 */
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/aim/highlight/grid_item_highlighter.h"
#include "shooting/aim/i_aim_model.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Aiming, MarksWhatTheShotWillPop)
{
    Player player(3, 1);
    player.WaitForTurn();
    auto& grid = player.Get<BubbleViewsRepository>();
    auto& positions = player.Get<IBubbleDynamicUtils>();
    // Reads the marks from the scene itself, not from the aim model: the cell under each edge view
    // gives the bubble, and an empty cell is passed over.
    auto marked = [&]
    {
        std::vector<GridItemId> bubbles;
        for (auto* root : Scene::Newest().Roots())
            for (auto* edge : root->GetAllInChildren<AimEdgeView>())
                if (auto* view = grid.GetTop(positions.GridFromWorldPosition(edge->Object().Position())))
                    bubbles.push_back(view->Id());
        return bubbles;
    };
    int popped = 0;
    for (int shot = 0; shot < 4; shot++)
    {
        player.AimWell();
        auto expected = marked();
        player.KeepPicture("marks");
        player.Release();
        player.WaitForTurn();
        for (GridItemId id : expected)
            EXPECT_FALSE(grid.Get(id)) << "was marked, and still hangs";
        popped += expected.size();
        EXPECT_THAT(marked(), testing::IsEmpty());
    }
    // Empty marks would pass the loop above unnoticed.
    EXPECT_GT(popped, 4);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
