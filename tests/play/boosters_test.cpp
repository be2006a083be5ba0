/*
 * Plays levels through Player and checks what inventory boosters do to the boosters owned, the
 * shots left and the bubbles on the grid. The fixture starts a player at a level looked up in the
 * achievements data; the tests then tap an item, aim or shoot, and compare the counters with what
 * they were before. The waits between the steps matter, because taps, flights and popups take
 * several frames. KeepPicture records how the screen looks along the way.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "engine/outside/files.h"
#include "round/chargeable_booster/chargeable_booster_view.h"
#include "round/inventory/inventory_panel_controller.h"
#include "round/lives/lives_level_model.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
constexpr auto LineBlast = GridItemType::LineBlastBooster;
constexpr auto MultiColor = GridItemType::MultiColorBooster;

// Somebody with some boosters, in a level.
class PlayingWithBoosters : public testing::Test
{
protected:
    void Begin(int level)
    {
        player.emplace(level);
        player->WaitForTurn();
        player->Wait(0.5);
    }
    void TapBooster(GridItemType type)
    {
        // The type must have an item in the panel, since the view is dereferenced at once. It is
        // looked up again for each tap, so no position is kept from an earlier one.
        auto& item = player->Get<InventoryPanelController>().TryGetInventoryItemView(type)->Object();
        player->Tap(item.Position());
    }
    int Count(GridItemType type) { return player->Get<IUserInventoryModel>().GetAmount(type); }
    // Whose beginning brings it.
    static int LevelOf(const char* booster) { return LevelFrom("achievements", booster, "condition_level"); }

    // Empty until Begin or an emplace, because the tests differ in level, level file and content
    // folder. TapBooster and Count dereference it, so they must come later.
    std::optional<Player> player;
};

TEST_F(PlayingWithBoosters, ANewOneIsShownAndCanBeTakenBackOrFired)
{
    Begin(LevelOf("line_blast"));
    player->KeepPicture("booster_tutorial");
    int shots = player->ShotsLeft();
    int bubbles = player->CountBubbles();
    TapBooster(LineBlast);
    player->Wait(0.6);
    player->KeepPicture("booster_active");
    // Held as a reference, so the same object is seen inactive while the booster is out and active
    // again after Cancel.
    auto& jar = player->Get<ChargeableBoosterView>().Object();
    EXPECT_FALSE(jar.IsActive()) << "a tap would give up the booster";
    player->Press("Cancel");
    player->WaitForTurn();
    player->Wait(0.5);
    player->KeepPicture("booster_cancelled");
    EXPECT_TRUE(jar.IsActive());
    EXPECT_EQ(Count(LineBlast), 3);
    EXPECT_EQ(player->ShotsLeft(), shots);
    EXPECT_FALSE(player->Get<LivesLevelModel>().IsLivesDecreasingScheduled()) << "nothing was played yet";

    TapBooster(LineBlast);
    player->WaitForTurn();
    player->Shoot({0, 0});
    player->WaitForTurn();
    player->KeepPicture("booster_fired");
    EXPECT_EQ(Count(LineBlast), 2);
    EXPECT_EQ(player->ShotsLeft(), shots);
    EXPECT_LT(player->CountBubbles(), bubbles);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(PlayingWithBoosters, WhoHasNoneCanBuySome)
{
    Begin(LevelOf("column_blast") + 1);
    auto& user = player->Get<IUserModel>();
    // Sets the balance to exactly 100 whatever the player began with: 40 coins get 60 more, 300
    // lose 200. The price of 750 is then out of reach.
    user.AddUserCoins(100 - user.UserCoins());
    // Adding the negated count empties the stock, so the tap leads to buying instead of taking one
    // out.
    player->Get<IUserInventoryModel>().AddItem(MultiColor, -Count(MultiColor));
    TapBooster(MultiColor);
    player->Press("750");
    player->Wait(1);
    player->KeepPicture("booster_needs_coins");
    player->Press("Close");
    player->Wait(0.5); // until the popup's shade has gone
    player->WaitForTurn();
    EXPECT_EQ(Count(MultiColor), 0);

    // 100 + 900 makes 1000, enough for one purchase at 750 with 250 left over.
    user.AddUserCoins(900);
    TapBooster(MultiColor);
    player->Wait(0.3);
    player->TapWindow({0, -2.5f}); // they aim already
    player->Wait(1);
    player->KeepPicture("booster_shop");
    player->Press("Close");
    player->Wait(0.5);
    player->WaitForTurn();
    EXPECT_EQ(user.UserCoins(), 1000);

    TapBooster(MultiColor);
    player->Press("750");
    player->Wait(1);
    player->KeepPicture("booster_bought");
    EXPECT_EQ(Count(MultiColor), 3);
    EXPECT_EQ(user.UserCoins(), 250);
    player->Shoot({0, 0});
    player->WaitForTurn();
    EXPECT_EQ(Count(MultiColor), 2);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(PlayingWithBoosters, EachFliesInAWayOfItsOwn)
{
    // Begin passes just a level number, so the player is built here to hand over a level file as
    // well.
    player.emplace(LevelOf("column_blast") + 1, 7, "", std::filesystem::path(VELMORA_ASSETS) / "levels/level_20.json");
    player->WaitForTurn();
    player->Wait(0.5);
    int shots = player->ShotsLeft();
    for (auto type : {MultiColor, LineBlast, GridItemType::ColumnBlastBooster})
    {
        SCOPED_TRACE(EnumName(type));
        // Counted again in each round, because the booster before has already removed some
        // bubbles.
        int bubbles = player->CountBubbles();
        TapBooster(type);
        player->WaitForTurn();
        // The press is held until Release, so the aim can be pictured. The flight is then pictured
        // 0.25 seconds after the release and the hit 0.3 seconds later.
        player->PressAt({1, 0});
        player->Wait(0.3);
        player->KeepPicture(fmt::format("booster_aim_{}", EnumName(type)));
        player->Release();
        player->Wait(0.25);
        player->KeepPicture(fmt::format("booster_flight_{}", EnumName(type)));
        player->Wait(0.3);
        player->KeepPicture(fmt::format("booster_hit_{}", EnumName(type)));
        player->WaitForTurn();
        EXPECT_LT(player->CountBubbles(), bubbles);
    }
    EXPECT_EQ(player->ShotsLeft(), shots);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Somebody has broken a template.
TEST_F(PlayingWithBoosters, WhatCannotBeShownCostsNothingAndLetsThePlayerGoOn)
{
    TemporaryFolder content;
    // A lone brace is unfinished JSON, so neither template can be parsed.
    WriteFolder(content.Path() / "templates", {{"BuyBoosterPopup.json", "{"}, {"LineBlastBooster.json", "{"}});
    player.emplace(LevelOf("multi_color") + 1, 7, content.Path());
    player->WaitForTurn();
    player->Wait(0.5);
    auto& user = player->Get<IUserModel>();
    int coins = user.UserCoins();
    player->Get<IUserInventoryModel>().AddItem(MultiColor, -Count(MultiColor));
    int shots = player->ShotsLeft();
    // The two take different ways: LineBlast is in stock and needs its own template, while
    // MultiColor has run out and needs the popup. Either way the turn must come back.
    for (auto booster : {LineBlast, MultiColor})
    {
        TapBooster(booster);
        player->Wait(1);
        EXPECT_TRUE(player->IsTurn());
    }
    player->KeepPicture("booster_broken");
    EXPECT_EQ(Count(LineBlast), 3);
    EXPECT_EQ(user.UserCoins(), coins);
    player->Shoot({0, 0});
    player->WaitForTurn();
    // An ordinary shot still costs one, so the level really goes on.
    EXPECT_EQ(player->ShotsLeft(), shots - 1);
}
}
}
