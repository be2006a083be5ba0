#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/shop/store/game_store.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Shop, SellsWhatItShows)
{
    Player player(5);
    player.WaitForTurn();
    player.GoHome();
    player.Wait(0.5);
    player.Press("Plus");
    player.Wait(1);
    player.KeepPicture("shop");
    player.Press("4.99 USD");
    player.Wait(1);
    player.KeepPicture("shop_approval");
    player.Press("Fail");
    player.Wait(1.5);
    player.KeepPicture("shop_failed");
    player.Press("OK");
    player.Wait(0.5);
    auto& user = player.Get<IUserModel>();
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins);

    player.Press("Plus");
    player.Wait(1);
    player.Press("More offers");
    player.Wait(0.5);
    player.KeepPicture("shop_more");
    player.Press("4.99 USD");
    player.Wait(1);
    player.Press("Approve");
    player.Wait(1.5);
    player.KeepPicture("shop_bought");
    EXPECT_EQ(user.UserCoins(), UserModelDefaultValues::Coins + 2000);
    EXPECT_EQ(player.Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster), 2);
    player.Press("Great!");
    player.Wait(0.5);
    player.Press("LEVEL 5");
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
