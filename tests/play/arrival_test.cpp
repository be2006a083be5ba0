/*
 * Plays the way into the game, from the first start through terms, version check and loading to
 * the lobby or a level, and checks the tips shown while a level loads. Several tests upset
 * something the start relies on, such as a service switch, the packaged content or a saved flag,
 * and wait for what the screen says about it. Switches belong to one run of the game, so they are
 * looked up again after a restart, and new content counts once the configs cache is cleared.
 */
#include "account/user_model.h"
#include "config/remote/configs_cache_service.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "level/records/levels_model.h"
#include "lobby/loading_tips/loading_tip_model.h"
#include "lobby/loading_tips/loading_tip_view.h"
#include "services/service_switches.h"
#include "startup/init/init_model.h"
#include "startup/terms/terms_and_conditions_popup.h"
#include "tests/engine/fake_program.h"
#include "tests/play/packaged_game.h"
#include "tests/play/player.h"
#include "ui/canvas/text_extensions.h"

#include <gmock/gmock.h>

#include <ranges>

namespace velmora
{
namespace
{
// Gives the first match in the order of scenes and roots, or null. The pointer is borrowed from
// the scene, so look again after time has passed.
template <class T>
T* FindOnScreen()
{
    for (auto* scene : Scene::All())
        for (auto* root : scene->Roots())
            if (auto* found = root->GetInChildren<T>())
                return found;
    return nullptr;
}

// Of the game that runs now: others may not have ended yet.
services::ServiceSwitches& SwitchesOf(std::string_view name)
{
    // Later runs stand behind earlier ones in the list, so going backwards finds the newest.
    for (auto* switches : services::ServiceSwitches::All() | std::views::reverse)
        if (switches->Name() == name)
            return *switches;
    throw std::runtime_error("There is no such service");
}

TEST(Arriving, ANewPlayerAgreesToTheTermsOnceAndPlays)
{
    FakeProgram browser("xdg-open");
    Player player(0);
    player.Get<IInitModel>().SetIsTermsAndConditionsAgreed(false);
    player.WaitFor([&] { return player.Sees("Agree"); });
    player.Wait(1);
    player.KeepPicture("arrival_terms");

    auto& text = *FindOnScreen<TermsAndConditionsPopup>()->Object().Find("Frame/Text")->Get<Label>();
    // Links aren't objects that can be pressed, so this finds the first letter of link 1 and
    // passes its index on to get a place to tap.
    auto link = std::ranges::find_if(text.Layout().Letters(), [](auto& letter) { return letter.link == 1; });
    player.TapWindow(CalcLinkCenterPosition(text, static_cast<int>(link - text.Layout().Letters().begin())));
    EXPECT_EQ(browser.WaitForWords(), "https://velmora.example/privacy|");
    EXPECT_FALSE(player.Get<IInitModel>().IsTermsAndConditionsAgreed());

    player.Press("Agree");
    player.WaitFor([&] { return player.Get<LoadingController>().IsLoading(); });
    player.Wait(0.1);
    player.KeepPicture("arrival_loading");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 1);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), 1000);

    // At level 3 a start leads to the lobby. It gets there with no press on Agree, and the 1000
    // coins haven't been given twice.
    player.Get<IUserModel>().SetUserLevel(3);
    player.RestartGame();
    player.WaitForLobby();
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), 1000);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(Arriving, WithoutANetworkThePlayerHearsOfItAndTriesAgain)
{
    for (auto trouble : {&services::ServiceSwitches::isOffline, &services::ServiceSwitches::isSilent})
    {
        Player player(0);
        auto& accounts = SwitchesOf("Accounts");
        accounts.*trouble = true;
        player.WaitFor([&] { return player.Sees("Try again"); });
        player.Press("Try again");
        // The second's pause lets the first message go, so the next wait sees the one that the
        // failed retry brings.
        player.Wait(1);
        player.WaitFor([&] { return player.Sees("Try again"); });
        accounts.*trouble = false;
        player.Press("Try again");
        player.WaitForTurn();
        EXPECT_FALSE(player.Sees("Try again"));
    }
}

// Whoever has played here before needs none of them to go on.
TEST(Arriving, WithAServiceInTroublePlayersComeHomeAllTheSame)
{
    Player player(2);
    player.WaitForTurn();
    std::vector<std::string> names;
    // Names are kept instead of pointers, because a restart brings switches of its own.
    for (auto* switches : services::ServiceSwitches::All())
        names.push_back(switches->Name());
    for (auto& name : names)
        for (auto trouble : {&services::ServiceSwitches::isOffline, &services::ServiceSwitches::fails,
                             &services::ServiceSwitches::isSlow})
        {
            SCOPED_TRACE(name);
            SwitchesOf(name).*trouble = true;
            // Saved so that the restarted game starts with the trouble, which the expectation
            // after the restart confirms. Clearing it is saved too, or it would last into the next
            // round.
            SwitchesOf(name).Save();
            player.RestartGame();
            EXPECT_TRUE(SwitchesOf(name).*trouble);
            player.WaitForLobby();
            SwitchesOf(name).*trouble = false;
            SwitchesOf(name).Save();
        }
}

// A new player, and one who would land in the lobby.
TEST(Arriving, AGameThatIsTooOldAsksForTheNewOne)
{
    // Stands before the player so that the content outlives the game that reads it.
    TemporaryFolder content;
    auto files = LevelsUpTo(2);
    files["active_versions.csv"] = "from_app_version\n99.0\n";
    Package(content, files);
    Player player(0, 7, content.Path());
    // Round 1 meets a new player. Setting the level to 2 before the restart makes round 2 meet one
    // bound for the lobby.
    for (int level : {1, 2})
    {
        FakeProgram browser("xdg-open");
        player.WaitFor([&] { return player.Sees("Update"); });
        player.Wait(1);
        player.KeepPicture("arrival_too_old");
        player.Press("Update");
        EXPECT_EQ(browser.WaitForWords(), "https://velmora.example/download|");
        player.Wait(3);
        EXPECT_TRUE(player.Sees("Update")) << "there is no way past it";
        EXPECT_FALSE(player.IsInLevel());
        // A start that stands still is no hindrance to the next one.
        Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::Init));
        player.Wait(0.5);
        player.WaitFor([&] { return player.Sees("Update"); });
        EXPECT_FALSE(player.Sees("Try again"));
        player.Get<IUserModel>().SetUserLevel(level + 1);
        player.RestartGame();
    }
}

TEST(Arriving, AGameThatBecameTooOldMeanwhileSaysSoOnTheWayHome)
{
    TemporaryFolder content;
    auto files = LevelsUpTo(2);
    Package(content, files);
    Player player(2, 7, content.Path());
    player.WaitForTurn();
    files["active_versions.csv"] = "from_app_version\n99.0\n";
    Package(content, files);
    // The running game has its configs cached; without this it would go by the old package and
    // find itself new enough.
    player.Get<IConfigsCacheService>().ClearCache();
    Forget(player.Get<ILobbySceneLoader>().LoadAsync());
    player.WaitFor([&] { return player.Sees("Update"); });
}

TEST(Arriving, WithoutAWordAboutItsVersionTheGameDoesntBegin)
{
    TemporaryFolder content;
    auto files = LevelsUpTo(1);
    files.Remove("active_versions.csv");
    Package(content, files);
    Player player(0, 7, content.Path());
    player.WaitFor([&] { return player.Sees("Try again"); });
    Package(content, LevelsUpTo(1));
    // The package is whole again, and the cache is cleared so that the retry reads it afresh.
    player.Get<IConfigsCacheService>().ClearCache();
    player.Press("Try again");
    player.WaitForTurn();
}

// With every start, as long as their progress is only here; and never on the way home from a level.
TEST(Arriving, AGuestIsGreetedInTheLobbyAndCanPlayAtOnce)
{
    Player player(2);
    player.WaitForTurn();
    player.GoHome();
    EXPECT_FALSE(player.Sees("Play now"));
    player.RestartGame();
    player.WaitFor([&] { return player.Sees("Play now"); });
    player.Wait(1);
    player.KeepPicture("arrival_greeting");
    EXPECT_TRUE(player.Sees("Save progress"));
    player.Press("Play now");
    player.Press("LEVEL 2");

    // Somebody who was sent to the lobby before they had played anything.
    player.Get<IUserModel>().SetUserLevel(1);
    // Level 1 with the intro played sends the start to the lobby. Taking the flag back afterwards
    // lets Play now lead straight into level 1, which sets it again.
    player.Get<IUserModel>().SetIsIntroPlayed(true);
    player.RestartGame();
    player.WaitFor([&] { return player.Sees("Play now"); });
    player.Get<IUserModel>().SetIsIntroPlayed(false);
    player.Press("Play now");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 1);
    EXPECT_TRUE(player.Get<IUserModel>().IsIntroPlayed());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(LoadingTips, AreReadOnTheWayIntoALevel)
{
    Player player(5);
    player.WaitForTurn();
    player.GoHome();
    auto& model = player.Get<LoadingTipModel>();
    // While there is a choice the last tip isn't drawn again, so a tip other than this one comes
    // up.
    model.SetLastShownLoadingTip(LoadingTip::AimHigh);
    player.Press("LEVEL 5");
    player.Press("Play");
    player.WaitFor([] { return FindOnScreen<LoadingTipView>(); });
    player.Wait(0.6);
    player.KeepPicture("arrival_tip");
    // Who has read it goes on.
    auto* view = FindOnScreen<LoadingTipView>();
    ASSERT_TRUE(view);
    EXPECT_NEAR(view->Object().Find("Bar")->Get<Slider>()->Value(), 50, 10) << "it tells how long the tip stays";
    player.TapWindow(view->Object().Position());
    player.Wait(0.5);
    EXPECT_FALSE(FindOnScreen<LoadingTipView>());
    player.WaitForTurn();

    // Nobody waits for what they know.
    player.GoHome();
    // Forces the tip that was just read. Nobody taps this time, and 1.3 seconds are enough for it
    // to go.
    player.Get<LoadingTipsDebugOptionModel>().OverridingLoadingTip =
        player.Get<LoadingTipModel>().LastShownLoadingTip();
    player.OpenLevelPopup();
    player.Press("Play");
    player.WaitFor([] { return FindOnScreen<LoadingTipView>(); });
    player.Wait(1.3);
    EXPECT_FALSE(FindOnScreen<LoadingTipView>());
    player.WaitForTurn();
    player.GoHome();
    EXPECT_NE(player.Get<LoadingTipsDebugOptionModel>().OverridingLoadingTip, LoadingTip::None)
        << "a developer sees it again and again";
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(LoadingTips, SuitThePlayerAndTheLevel)
{
    using enum LoadingTip;
    Player player(5);
    player.WaitForTurn();
    player.GoHome();
    auto& configuration = player.Get<LoadingTipsConfigurationService>();
    auto& model = player.Get<LoadingTipModel>();
    auto& level = player.Get<LevelsModel>();
    // Thirty draws make it all but certain that each of a few possible tips turns up. Drawing
    // doesn't change the last tip, or shownAt(15, Swap) below would find Swap as well.
    auto shownAt = [&](int userLevel, LoadingTip last)
    {
        std::set<LoadingTip> shown;
        model.SetLastShownLoadingTip(last);
        for (int i = 0; i < 30; i++)
            if (auto* tip = model.GetRandomTipForUserLevel(userLevel))
                shown.insert(tip->Tip);
        return shown;
    };
    using Tips = std::set<LoadingTip>;

    // Goes by the numbers from 1 to AimHigh, so a tip added after AimHigh would need this end
    // moved.
    for (int tip = 1; tip <= static_cast<int>(AimHigh); tip++)
    {
        EXPECT_TRUE(configuration.GetTipEditorConfig(static_cast<LoadingTip>(tip))) << tip;
        EXPECT_TRUE(std::ranges::count(configuration.TipsConfigurations, static_cast<LoadingTip>(tip),
                                       &LoadingTipConfiguration::LoadingTip))
            << "nobody gets to read " << tip;
    }
    level.LevelType = LevelType::Tournaments;
    for (int i = 0; i < 10; i++)
        for (auto tip : shownAt(50, None))
            EXPECT_TRUE(tip != ChargeableBooster && tip != Tasks) << "there is no jar, and no star for the town";
    // A row holds the tip, its first and last level and the kinds of level it suits. The kinds are
    // split at semicolons and ignore case, ALL fits both kinds tried here, and an empty text fits
    // neither, so Cannon doesn't come up.
    configuration.TipsConfigurations = {{Bounce, 1, 50, "ALL"},
                                        {Swap, 10, 20, "tournaments;regular"},
                                        {Bomb, 1, 50, "Tournaments"},
                                        {Cannon, 1, 50, ""}};
    level.LevelType = LevelType::Regular;
    // At 15 on a regular level Bomb is out by kind. At 30 Swap is out by level, so Bounce comes
    // again though it was last; at 51 the rows have ended.
    EXPECT_EQ(shownAt(15, None), (Tips{Bounce, Swap}));
    EXPECT_EQ(shownAt(15, Swap), Tips{Bounce});
    EXPECT_EQ(shownAt(30, Bounce), Tips{Bounce}) << "there is no other";
    EXPECT_EQ(shownAt(51, None), Tips{});
    level.LevelType = LevelType::Tournaments;
    EXPECT_EQ(shownAt(15, Bounce), (Tips{Swap, Bomb}));
    // An override beats levels and kinds, and its tip needn't even be among the rows.
    player.Get<LoadingTipsDebugOptionModel>().OverridingLoadingTip = Gum;
    EXPECT_EQ(shownAt(51, None), Tips{Gum});
}
}
}
