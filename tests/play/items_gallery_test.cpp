#include "engine/base/assets.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// One of everything that can stand in a grid, seen and shot at.
class ItemsGallery : public testing::Test
{
protected:
    ItemsGallery()
    {
        player.WaitForTurn();
        player.Wait(1.2);
    }
    Player player{1, 7, {}, AssetPath("levels/gallery.json")};
};

TEST_F(ItemsGallery, ShowsOneOfEverything)
{
    constexpr GridItemTypeSet Unseen =
        GridItemTypeSet{GridItemType::Empty, GridItemType::RandomColor, GridItemType::RandomMultiColors} |
        GridItemTypes::BagOfBlastSpawnedBoosters | GridItemTypes::VirtualGridItemTypes;
    for (auto type : GridItemTypes::All)
        if (!Unseen.Contains(type))
            EXPECT_FALSE(player.Get<BubbleViewsRepository>().GetByType(type).empty()) << EnumName(type);
    player.KeepPicture("items_gallery");
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST_F(ItemsGallery, LetsThePlayerGoOnWhateverTheyHit)
{
    for (int shot = 0; shot < 25 && player.CountBubbles() > 20; shot++)
    {
        player.Shoot({static_cast<float>(shot * 7 % 11 - 5), 0});
        player.WaitForTurn();
    }
    EXPECT_THAT(player.errors, testing::ElementsAre());
}
}
}
