/*
 * Uses the settings window in a level and in the lobby: switching music and sounds, copying the
 * player's id and leaving a level. The fixture starts a player in level 2 and finds switches and
 * labels by the names of their rows. What is pressed is then checked in the models, above all in
 * the sound manager and the number of lives.
 */
#include "account/user_model.h"
#include "economy/lives/lives_model.h"
#include "engine/outside/files.h"
#include "foundation/sound/sound_manager.h"
#include "round/quit/level_quit_window_presenter.h"
#include "tests/play/player.h"

#include <SDL.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class GameSettingsOfPlayers : public testing::Test
{
protected:
    static constexpr const char* InLevel = "LevelSettingsButton(Clone)";

    void Open(const char* button, const char* picture)
    {
        player.Press(button);
        player.Wait(1);
        player.KeepPicture(picture);
    }
    // The switch of this row.
    void Switch(const char* row)
    {
        // A row is recognised by the name of the toggle's parent. If no row has that name nothing
        // is pressed, and it is the check after it that fails.
        for (auto* toggle : player.Get<UIFrame>().Object().GetAllInChildren<Toggle>())
            if (toggle->Object().Parent()->Name() == row)
                player.Press(toggle->Object());
    }
    // The name may be the label's own or its parent's, and the first match counts. An unknown name
    // gives an empty text.
    std::string Text(const char* name)
    {
        for (auto* label : player.Get<UIFrame>().Object().GetAllInChildren<Label>())
            if (label->Object().Parent()->Name() == name || label->Object().Name() == name)
                return label->Text();
        return "";
    }

    Player player{2};
};

TEST_F(GameSettingsOfPlayers, SwitchMusicAndSoundsAndGiveTheirId)
{
    player.Get<IUserModel>().SetUserId("a-player");
    player.WaitForTurn();
    Open(InLevel, "settings_level");
    Switch("Music");
    EXPECT_FALSE(player.Get<ISoundManager>().MusicEnabled());
    // Switched twice, sounds end where they began, while music was switched once and is off.
    Switch("Sounds");
    Switch("Sounds");
    EXPECT_TRUE(player.Get<ISoundManager>().SoundsEnabled());
    EXPECT_EQ(Text("Id"), "Your ID: a-player");
    player.Press("Copy");
    player.Wait(0.4);
    player.KeepPicture("settings_copied");
    // SDL hands over the text's memory, which has to be given back with SDL_free and not with
    // delete.
    std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
    EXPECT_STREQ(copied.get(), "a-player");
    player.Press("Close");
    player.Wait(1);

    player.GoHome();
    Open("Settings", "settings_lobby");
    // What was switched off in the level has to be off in the lobby too, as there is one setting
    // for both.
    EXPECT_FALSE(player.Get<ISoundManager>().MusicEnabled());
    Switch("Music");
    EXPECT_TRUE(player.Get<ISoundManager>().MusicEnabled());
    player.Press("Close");
    player.Press("LEVEL 2");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Leaving before the first shot costs nothing and isn't asked about, so 5 lives remain. After a
// shot a window asks first: "Play on" gives the turn back, "Leave" takes one life and 4 remain.
TEST_F(GameSettingsOfPlayers, LeadOutOfALevelWhoseCostIsTold)
{
    player.WaitForTurn();
    player.GoHome();
    player.Press("LEVEL 2");
    player.Press("Play");
    player.WaitForTurn();
    player.Press(InLevel);
    player.Press("Leave level");
    player.WaitFor([&] { return !player.IsInLevel(); });
    player.WaitForLobby();
    EXPECT_EQ(player.Get<ILivesModel>().UserLives(), 5) << "it was only looked at";

    player.Press("LEVEL 2");
    player.Press("Play");
    player.WaitForTurn();
    player.Shoot({3, 0});
    player.WaitForTurn();
    player.Press(InLevel);
    player.Press("Leave level");
    player.Wait(1);
    player.KeepPicture("settings_quit");
    EXPECT_FALSE(player.IsTurn());
    player.Press("Play on");
    player.Wait(1);
    EXPECT_FALSE(player.Get<LevelQuitWindowPresenter>().IsWindowOpen());
    EXPECT_TRUE(player.IsTurn());

    player.Press(InLevel);
    player.Press("Leave level");
    player.Press("Leave");
    player.WaitFor([&] { return !player.IsInLevel(); });
    player.WaitForLobby();
    EXPECT_EQ(player.Get<ILivesModel>().UserLives(), 4);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(GameSettings, ThatCantAskLetThePlayerGo)
{
    TemporaryFolder content;
    // Spoils the window that asks. It has to be written before the player is made, who gets this
    // folder as content.
    WriteFolder(content.Path() / "templates", {{"LevelQuitPopup.json", "{\"Nothing\": {}}"}});
    Player player(2, 7, content.Path());
    player.WaitForTurn();
    player.Shoot({3, 0});
    player.WaitForTurn();
    player.Press("LevelSettingsButton(Clone)");
    player.Press("Leave level");
    // No "Leave" is pressed, as there is nothing to press it on. The level ends all the same and
    // the life is still taken.
    player.WaitFor([&] { return !player.IsInLevel(); });
    player.WaitForLobby();
    EXPECT_EQ(player.Get<ILivesModel>().UserLives(), 4);
}
}
}
