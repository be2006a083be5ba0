/*
 * Plays levels out of the bubble editor with a scripted player and checks that a trial changes
 * nothing the player owns or has saved. A level is put into the editor's model as JSON, started,
 * brought to some end, and the editor's scene is awaited again. What the player had is noted once
 * before the first trial and compared after the later ones. The editor has to be waited for before
 * its objects are asked for, and a turn before a shot.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_model.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "level/features/features_model.h"
#include "level/records/win_streak_model.h"
#include "level/session/bubble_level_model.h"
#include "offers/piggy_bank/piggy_bank_model.h"
#include "round/inventory/inventory_panel_item_activator.h"
#include "tests/play/player.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/model/editor_signals.h"
#include "tools/editor/panels/file_menu_panel.h"
#include "tools/editor/window/bubbles_editor_grid.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// All that a level may give or take, of somebody who plays.
std::string Possessions(Player& player)
{
    auto& user = player.Get<IUserModel>();
    std::string features;
    for (auto type : EnumValues<FeatureType>())
        features += player.Get<IFeaturesModel>().IsFeatureEnabled(type) ? '1' : '0';
    return fmt::format(
        "level {}, stars {}, coins {}, lives {}, tries {}, features {}, boosters {}, jar {}, tickets {}, streak {}, "
        "line blasts {}",
        user.UserLevel(), user.UserStars(), user.UserCoins(), player.Get<ILivesModel>().UserLives(),
        player.Get<LevelsModel>().LevelIterationsCount(), features,
        player.Get<PreLevelBoosterModel>().SelectedPreLevelBoosters.size(), player.Get<PiggyBankModel>().Coins(),
        player.Get<TournamentTicketsInventoryModel>().UserTickets(), player.Get<WinStreakModel>().Streak(),
        player.Get<IUserInventoryModel>().GetAmount(GridItemType::LineBlastBooster));
}

TEST(Trials, OfAFileLeadToThatFile)
{
    auto file = AssetPath("levels/gallery.json");
    // Nothing hands the file to the editor here: it has to find out from the running level which
    // one to open.
    Player player(5, 7, {}, file);
    player.WaitForTurn();
    Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::BubbleEditor));
    WaitForEditor();
    EXPECT_EQ(InEditor<BubbleEditorModel>().LevelConfigFilePath(), std::filesystem::absolute(file));
}

TEST(Trials, PlayTheLevelAsItIsAndCountForNothing)
{
    Player player(5);
    player.WaitForTurn();
    player.Shoot({4, 3});
    player.WaitForTurn();
    Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::BubbleEditor));
    WaitForEditor();
    EXPECT_TRUE(InEditor<BubbleEditorModel>().LevelConfigFilePath().ends_with("level_5.json"));
    // Switched on before the snapshot is taken. While they are off, a won trial could leave jar
    // and tickets alone for that reason, and the comparison would show little.
    for (auto type : {FeatureType::PiggyBank, FeatureType::Tournaments}) // which pay for a won level, too
        player.Get<IFeaturesModel>().SetFeatureEnabled(type, true);
    // With one in stock, a trial that took the booster from the player would show as 0 instead of
    // 1.
    player.Get<IUserInventoryModel>().AddItem(GridItemType::LineBlastBooster, 1);
    // Taken once, so what one trial leaks also shows after those that follow.
    auto before = Possessions(player);

    auto begin = [&](const std::string& level)
    {
        BubbleEditorModelMapper::ToEditorModel(BubbleEditorModelMapper::ReadLevel(level, "test"),
                                               InEditor<BubbleEditorModel>());
        InEditor<FileMenuPanel>().Click(FileMenuController::Play);
        player.WaitFor([&] { return player.IsInLevel(); });
        player.WaitForTurn();
    };
    // All the weight is on the third entry, so the colour of each shot is certain. It fits the
    // bubbles written as 2, which one shot clears, and not those written as 1, which outlast a
    // single shot.
    const std::string queue = R"("buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "IsRecolorEnabled": false)";

    // Begun anew, and won with the first shot.
    begin(R"({"shotsCount": 3, "bubbles": ",,,,2,2", "features": [{"type": "WinStreak", "enabled": true}], )" + queue +
          "}");
    Forget(player.Get<SceneReloader>().ExecuteAsync());
    // The player is still in the old level when the reload is asked for, so without this frame the
    // wait below could be over before the change of scene begins.
    FrameLoop::Step();
    player.WaitFor([&] { return !SceneManager::IsChanging() && player.IsInLevel(); });
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), 3);
    player.Shoot({0.5f, 6});
    player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    WaitForEditor();
    EXPECT_EQ(Possessions(player), before);
    // The text ",,,,2,2" leaves four cells empty and fills two. The shot that cleared them in the
    // trial hasn't touched the editor's own bubbles.
    EXPECT_EQ(InEditor<BubbleEditorModel>().EditorBubbles.size(), 2u) << "it is there again, and its file";
    EXPECT_TRUE(InEditor<BubbleEditorModel>().LevelConfigFilePath().ends_with("level_5.json"));

    // Lost with the only one.
    begin(R"({"shotsCount": 1, "bubbles": ",,,,1,1", )" + queue + "}");
    player.Shoot({0.5f, 6});
    player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    WaitForEditor();
    EXPECT_EQ(Possessions(player), before);

    // Given up, after a booster that costs nothing.
    begin(R"({"shotsCount": 9, "bubbles": ",,,,1,1,1,3,3,3", "bagOfBlastsPreLevelBoosterConfig":
        {"spawnedBoosterType": 1, "spawnedBoosterCount": 2},
        "features": [{"type": "Inventory", "enabled": true}], )" +
          queue + "}");
    Forget(player.Get<InventoryPanelItemActivator>().ActivateItemAsync(GridItemType::LineBlastBooster, true,
                                                                       ConsumeItemOrigin::Inventory));
    player.WaitForTurn();
    player.Shoot({0.5f, 6});
    player.WaitForTurn();
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    WaitForEditor();
    EXPECT_EQ(Possessions(player), before);

    // With the bag of blasts, which this player neither has nor knows yet.
    InEditor<SignalBus>().Fire(PlayEditorLevelSignal{.IsBagOfBlastsEnabled = true});
    player.WaitFor([&] { return player.IsInLevel(); });
    player.WaitForTurn();
    // The editor still holds the level of the trial before, and with it the config that asks for 2
    // spawned boosters.
    EXPECT_GT(player.Get<BubbleLevelModel>().TotalOf(GridItemType::CircleBlast), 0);
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    WaitForEditor();
    EXPECT_EQ(Possessions(player), before);
    EXPECT_THAT(player.errors, testing::IsEmpty());

    // One that the game can't play stays in the editor.
    InEditor<BubbleEditorModel>().SetWidth(40);
    InEditor<SignalBus>().Fire(PlayEditorLevelSignal{});
    player.WaitFor([&] { return !player.errors.empty(); });
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("can't be played")));
    EXPECT_EQ(Possessions(player), before);
}

// However much of the game the level's file asks for.
TEST(Trials, LeaveTheMakersSaveAsItIs)
{
    Player::Events = {FeatureType::RaceEvent,        FeatureType::CollectionEvent, FeatureType::PersonalOffer,
                      FeatureType::AlbumCollections, FeatureType::PiggyBank,       FeatureType::Tutorials};
    // Events is static and would stay set for the tests that follow. This is declared before the
    // player, so it clears them after the player has gone, and also when an exception ends the
    // test.
    Disposable noEvents([] { Player::Events.clear(); });
    Player player(39);
    player.WaitForTurn();
    player.GoHome();
    player.Get<IUserModel>().SetUserLevel(60); // the first level there unlocks a booster
    player.GoHome();                           // the events begin
    // What the events write when they begin has to be in the save before it is noted, or it would
    // look like the work of a trial.
    player.Wait(5);
    Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::BubbleEditor));
    WaitForEditor();
    auto saved = [&]
    {
        auto all = player.Get<IPlayerPrefsRepository>().All();
        // How long the game ran, what waits for the cloud, when a hint is due, and the level itself.
        for (auto beginning : {"Session.", "CloudSave.", "Hints.", "BubbleEditor."})
            std::erase_if(all, [=](auto& entry) { return entry.first.starts_with(beginning); });
        // Adds the count only where the key is missing, so that no entry and an entry of 0 are the
        // same. Another value stays as it is and would show.
        all.emplace(LevelsModel::LevelIterationsCountPrefsKey, 0);
        return all;
    };
    auto before = saved();

    std::string features;
    for (auto type : EnumValues<FeatureType>())
        if (type != FeatureType::None)
            features +=
                fmt::format(R"({}{{"type": "{}", "enabled": true}})", features.empty() ? "" : ", ", EnumName(type));
    BubbleEditorModelMapper::ToEditorModel(
        BubbleEditorModelMapper::ReadLevel(R"({"shotsCount": 3, "bubbles": ",,,,2,2", "IsRecolorEnabled": false,
            "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "features": [)" +
                                               features + "]}",
                                           "test"),
        InEditor<BubbleEditorModel>());
    // The first place is the one that wins in the test above. The second is far to the left, so
    // that a trial also goes on after its first shot.
    for (Vec2 shot : {Vec2{0.5f, 6}, Vec2{-4.8f, 6}})
    {
        InEditor<FileMenuPanel>().Click(FileMenuController::Play);
        player.WaitFor([&] { return player.IsInLevel(); });
        player.WaitForTurn();
        while (player.IsInLevel() && player.IsTurn())
        {
            player.Shoot(shot);
            // Either the next turn comes or the level is left. Waiting for the turn alone would
            // not end after the last shot.
            player.WaitFor([&] { return !player.IsInLevel() || player.IsTurn(); });
        }
        player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
        WaitForEditor();
        auto after = saved();
        for (auto& [key, value] : after)
            EXPECT_TRUE(before.contains(key) && before.at(key) == value) << key;
        // The loop finds keys that are new or changed. With an equal number on top of that, none
        // can have been removed either.
        EXPECT_EQ(after.size(), before.size());
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
