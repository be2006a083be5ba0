/*
 * Lets a scripted player loose on one level full of items. It checks that the expected types are
 * there, that shots at them bring the turn back without errors, and that clips which tell nothing
 * don't block the game. Gallery() also sets the assets folder, so it has to run before AssetPath
 * is used.
 */
#include "engine/base/assets.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <fstream>

namespace velmora
{
namespace
{
// One of everything that can stand in a grid, seen and shot at.
std::filesystem::path Gallery()
{
    SetAssetsFolder(VELMORA_ASSETS);
    return AssetPath("levels/gallery.json");
}

TEST(ItemsGallery, ShowsOneOfEverything)
{
    Player player(1, 7, {}, Gallery());
    player.WaitForTurn();
    player.Wait(1.2);
    constexpr GridItemTypeSet Unseen =
        GridItemTypeSet{GridItemType::Empty, GridItemType::RandomColor, GridItemType::RandomMultiColors} |
        GridItemTypes::BagOfBlastSpawnedBoosters | GridItemTypes::VirtualGridItemTypes;
    for (auto type : GridItemTypes::All)
        if (!Unseen.Contains(type))
            EXPECT_FALSE(player.Get<BubbleViewsRepository>().GetByType(type).empty()) << EnumName(type);
    player.KeepPicture("items_gallery");
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

// A shot may set off half of the gallery, so several players begin elsewhere.
TEST(ItemsGallery, LetsThePlayerGoOnWhateverTheyHit)
{
    for (int first = -5; first <= 5; first += 2)
    {
        Player player(1, static_cast<unsigned>(first + 6), {}, Gallery());
        player.WaitForTurn();
        for (int shot = 0; shot < 12 && player.CountBubbles() > 15; shot++)
        {
            // The first shot goes to x = first. Steps of 7 modulo 11 then visit all eleven columns
            // before one repeats: for first = -5 they are -5, 2, -2 and so on.
            player.Shoot({static_cast<float>((shot * 7 + first + 16) % 11 - 5), 0});
            player.WaitForTurn();
        }
        EXPECT_THAT(player.errors, testing::ElementsAre());
    }
}

// Most items wait for a moment of their clips.
TEST(ItemsGallery, WaitsForNoClipForLong)
{
    TemporaryFolder content;
    std::filesystem::create_directories(content.Path() / "clips/items");
    auto gallery = Gallery();
    // A clip with nothing in it takes the name of each real one, so none can tell of its moment.
    for (auto& clip : std::filesystem::directory_iterator(AssetPath("clips/items")))
        std::ofstream(content.Path() / "clips/items" / clip.path().filename()) << "{}";
    Player player(1, 1, content.Path(), gallery);
    player.WaitForTurn();
    player.Shoot({-5, 0});
    // Items now wait until they give up, hence the 60 seconds. The complaints about those long
    // waits are the one kind of error allowed.
    player.WaitFor([&] { return player.IsTurn(); }, 60);
    EXPECT_LT(player.CountBubbles(), 50);
    EXPECT_THAT(player.errors, testing::Each(testing::HasSubstr("executes longer than usual")));
}
}
}
