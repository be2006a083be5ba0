/*
 * Plays a prepared level until an item of the wanted type has grown, then checks that its picture
 * is among the sprites at its place on the grid. Each Growth gives the character, the bubbles, the
 * type to count and the sprite to look for. The test body runs once for each of them, and the name
 * serves for both the test and the saved picture.
 */
#include "engine/visuals/sprite_renderer.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
struct Growth
{
    std::string name, characters, grid;
    GridItemType grown;
    std::string picture; // of what is seen on it
};

class GrowingItems : public testing::TestWithParam<Growth>
{
};

// Whoever lets them grow, and whoever watches.
TEST_P(GrowingItems, AreSeen)
{
    auto& growth = GetParam();
    Player player(1);
    player.WaitForTurn();
    player.BeginLevel(fmt::format(R"({{"shotsCount": 20, "IsRecolorEnabled": false, "characterIds": [{}],
        "goals": [{{"LevelGoalType": "CleaAllBubbles"}}], "buckets": [{{"shotsCount": -1, "weights": [0, 0, 1]}}], "bubbles": "{}"}})",
                                  growth.characters, growth.grid));
    auto& views = player.Get<BubbleViewsRepository>();
    auto count = [&] { return views.GetByType(growth.grown).size(); };
    auto before = count();
    // Shoots at the same point until the count has risen, at most five times. The ASSERT below
    // then tells a growth from having given up.
    for (int shot = 0; shot < 5 && count() == before; shot++)
    {
        player.Shoot({4.8f, -4});
        player.WaitForTurn();
    }
    ASSERT_GT(count(), before);
    player.Wait(1);
    player.KeepPicture("grown_" + growth.name);

    for (auto* grown : views.GetByType(growth.grown))
    {
        // The picture may belong to a different layer at the same coordinate than the grown item
        // itself, so the sprites of all layers there are searched and one match is enough.
        bool isSeen = false;
        for (auto* layer : views.Get(views.GetCoordinate(grown->Id())))
            for (auto* picture : layer->Object().GetAllInChildren<SpriteRenderer>())
                isSeen |= picture->GetSprite().Name() == growth.picture;
        EXPECT_TRUE(isSeen);
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Shared by all cases. It ends in a comma, so each case can append its own last bubbles directly.
const std::string Rows = "0,0,1,1,3,3,1,1,0,0,0,1,1,3,3,3,1,1,0,,";
INSTANTIATE_TEST_SUITE_P(Items, GrowingItems,
                         testing::Values(Growth{"poison", R"("Vodid")", Rows + "0,0,3,3,1;64,1,1,3,0,0",
                                                GridItemType::Poisoned, "items/poison"},
                                         Growth{"thrown_poison", R"("Reze")", Rows + "0,0,3,3,1;64,1,1,3,0,0",
                                                GridItemType::Poisoned, "items/poison"},
                                         Growth{"ice", R"("Vodid")", Rows + "0,0,3,67,1;62;63,1,1,3,0,0",
                                                GridItemType::IceFull, "items/ice_full"}),
                         [](auto& info) { return info.param.name; });
}
}
