/*
 * Brings the game into states where it can't simply go on, such as no configs, no network, no
 * further level or a broken one, and checks that the player is told and finds a way out. Tests
 * with content of their own write it into a temporary folder and hand its path to the player. The
 * folder can be filled again while the game runs, so a later try meets other files than the first.
 * Several tests also check player.errors, to tell an expected notice from a failure behind it.
 */
#include "account/user_model.h"
#include "config/remote/configs_cache_service.h"
#include "engine/screens/ui_frame.h"
#include "engine/text/text.h"
#include "engine/widgets/label.h"
#include "foundation/http/http_client.h"
#include "foundation/scenes/scene_loader.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"
#include "round/level_intro/level_intro_presenter.h"
#include "tests/engine/fake_program.h"
#include "tests/play/packaged_game.h"
#include "tests/play/player.h"
#include "ui/windows/base_window.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Starting, ThatFailsIsToldAndCanBeTriedAgain)
{
    TemporaryFolder content;
    // An empty list of hashes and nothing else, so the start has no configs to go on with.
    WriteFolder(content.Path() / "EmbeddedConfigs", {{"hash.csv", ""}});
    Player player(0, 7, content.Path());
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Wait(1);
    player.KeepPicture("start_failed");
    player.Press("Try again");
    // Gives the old window time to go. Without it the next line could be content with the window
    // that was just pressed.
    player.Wait(1);
    player.WaitFor([&] { return player.Sees("Try again"); });
    // Filled in while the game stands at its window, so that the same button now leads to a level.
    Package(content, LevelsUpTo(1));
    player.Press("Try again");
    player.WaitForTurn();
    EXPECT_FALSE(player.Sees("Try again"));
}

TEST(Playing, AMissingNetworkIsToldInOneWindow)
{
    Player player(1);
    player.WaitForTurn();
    auto& http = player.Get<IHttpClient>();
    auto windows = [&] { return player.Get<UIFrame>().Object().GetAllInChildren<BaseWindow>().size(); };
    // The flag decides: a failure reported with false opens no window, one with true does.
    http.OnRequestFailed(nullptr, false);
    player.Wait(0.5);
    EXPECT_EQ(windows(), 0);
    // Three failures a tenth of a second apart, the later ones while the window of the first is
    // there, must not pile up.
    for (int i = 0; i < 3; i++)
    {
        http.OnRequestFailed(nullptr, true);
        player.Wait(0.1);
    }
    EXPECT_EQ(windows(), 1);
    player.Press("Try again");
    player.Wait(0.5);
    player.WaitForTurn();
    EXPECT_EQ(windows(), 0);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Starting, PastTheLastLevelThePlayerHearsThatMoreIsComing)
{
    TemporaryFolder content;
    // Two levels, and the player begins with the second, so a single win leads past the end.
    Package(content, LevelsUpTo(2));
    Player player(2, 7, content.Path());
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.WaitFor([&] { return player.Sees("Great!"); });
    player.Wait(1);
    player.KeepPicture("start_past_the_end");
    player.Press("Great!");
    // Lost on purpose: trying again has to find level 2 as well, though the player has already
    // reached level 3.
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Press("Try again");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 2);
    player.GoHome();
    player.Press("LEVEL 3");
    player.Press("Great!");
    player.Wait(0.5);
    // The notice leaves the player's own level as it was.
    EXPECT_TRUE(player.Sees("LEVEL 3"));
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Starting, PastTheLastLevelTheLobbyInvitesToNoOther)
{
    Player player(7);
    player.WaitForTurn();
    player.Get<IUserModel>().SetUserLevel(1000);
    player.GoHome();
    player.Press("LEVEL 1000");
    player.Press("Great!");
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Starting, ALevelThatNeedsANewerGameAsksForIt)
{
    TemporaryFolder content;
    auto files = LevelsUpTo(2);
    auto& levels = files["levels_order.csv"];
    // Adds a column to the table, which must not end with a line break. The rows "a", "1", "2"
    // become "a,", "1,", "2,99.0", and the next line puts the column's name at the end of the
    // first. So only the last level asks for a newer game.
    levels = ReplaceAll(levels, "\n", ",\n") + ",99.0";
    levels.insert(levels.find('\n'), "required_app_version");
    Package(content, files);
    // Takes the place of the real program, so no browser opens and the words it was called with
    // can be read.
    FakeProgram browser("xdg-open");
    Player player(1, 7, content.Path());
    player.WaitForTurn();
    player.Get<IUserModel>().SetUserLevel(2);
    player.GoHome();
    player.Press("LEVEL 2");
    player.WaitFor([&] { return player.Sees("Update"); });
    // For whoever has no browser here.
    auto* address = player.Get<UIFrame>().Object().Find("Windows/UpdateTheAppToPlayLevelWindow(Clone)/Frame/Address");
    EXPECT_EQ(address->Require<Label>().Text(), "https://velmora.example/download");
    player.Press("Update");
    EXPECT_EQ(browser.WaitForWords(), "https://velmora.example/download|");
    // Home from a level, the lobby invites to the next by itself.
    player.Wait(0.5);
    // The other way to the same notice, through the level's window and not the lobby's button.
    Forget(player.Get<LevelIntroPresenter>().TryShowPopupAsync(2));
    player.Press("Play");
    player.WaitFor([&] { return player.Sees("Update"); });
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Starting, ALevelThatIsRefusedLeadsToOneThatCanBePlayed)
{
    TemporaryFolder content;
    auto files = LevelsUpTo(2);
    files["level_2.json"] = "{}";
    Package(content, files);
    Player player(1, 7, content.Path());
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.Press("Great!");
    player.WaitForTurn();
    // The two numbers part here: the level being played falls back to 1, while the progress stays
    // at 2.
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 1);
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("Level 2 is refused")));

    // One that breaks while its scene is made.
    bool isBroken = true;
    SceneManager::Installing.Add(this,
                                 [&](const std::string& name, Container&)
                                 {
                                     // Throws only the first time, as the exchange turns the flag
                                     // off; the level made instead must come through.
                                     if (name == SceneNames::Level && std::exchange(isBroken, false))
                                         throw std::runtime_error("no");
                                 });
    Package(content, LevelsUpTo(2));
    // Without this the game could go on with the configs that it kept from the refused level. The
    // Init scene then loads them anew.
    player.Get<IConfigsCacheService>().ClearCache();
    Forget(player.Get<ISceneLoader>().ExecuteAsync(SceneNames::Init));
    player.Press("LEVEL 2");
    player.Press("Play");
    player.Press("Great!");
    player.WaitForTurn();
    // The handler refers to a local variable, so it has to be gone before the test ends.
    SceneManager::Installing.Remove(this);
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 1);
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);

    // None at all: the game starts anew, and finds them again.
    player.Get<ILevelsRepository>().ClearLevels();
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.Press("Try again");
    player.Press("LEVEL 2");
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 2);
}
}
}
