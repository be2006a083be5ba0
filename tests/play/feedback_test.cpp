/*
 * Plays a lobby through the fixture's Player and checks what leaves the game: a mail handed to a
 * faked xdg-open, lines in reports.jsonl, a rating link and a user name. The fixture brings the
 * player home first, so each test starts in the lobby. Tests then press buttons as a player would
 * and read the result from the fake program, the report file or the models. Several end with a
 * look at the player's collected errors.
 */
#include "account/session_model.h"
#include "account/user_model.h"
#include "engine/input/input.h"
#include "engine/outside/files.h"
#include "engine/screens/ui_frame.h"
#include "engine/widgets/input_field.h"
#include "level/features/features_model.h"
#include "lobby/feedback/enter_name_popup.h"
#include "lobby/feedback/rate_us_popup_controller.h"
#include "services/logs_server.h"
#include "tests/engine/fake_program.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// What players tell from the lobby: to support, to others, to the game.
class FeedbackOfPlayers : public testing::Test
{
protected:
    FeedbackOfPlayers()
    {
        player.WaitForTurn();
        player.GoHome();
    }
    void Look(const char* picture)
    {
        player.Wait(1);
        player.KeepPicture(picture);
    }
    // Whose data the makers of the game were asked to delete.
    std::vector<std::string> DeletionRequests()
    {
        // Half a second of frames gives the request time to reach the file before it is read.
        player.Wait(0.5);
        std::vector<std::string> users;
        auto reports = ReadText(DataFolder() / "reports.jsonl");
        // Each line of the file is one JSON record. The text is searched first, so other reports
        // are never parsed, and the users come out in the order in which the requests arrived.
        for (auto line : Split(reports, '\n'))
            if (line.contains("Delete personal data request"))
                users.push_back(Json::Parse(line)["record"].Get<std::string>("user_id"));
        return users;
    }

    // Declared before the player, so it is destroyed after the player.
    FakeProgram desktop{"xdg-open"};
    Player player{2};
};

TEST_F(FeedbackOfPlayers, ReachesSupportWithWhatItHasToKnow)
{
    player.Get<IUserModel>().SetUserId("a-player");
    player.Press("Settings");
    player.Press("Contact us");
    Look("contact_us");
    player.Press("Something is broken");
    player.Wait(0.5);
    auto mail = desktop.WaitForWords();
    EXPECT_THAT(mail,
                HasSubstr("mailto:support@velmora.example?subject=Report%20A%20Bug&body=Thank%20you%20so%20much"));
    // Decoded, this is a line break, "UserId: a-player", another line break and "Application
    // Version: 1.0". The id set at the start must reach the body already escaped.
    EXPECT_THAT(mail, HasSubstr("%0AUserId%3A%20a-player%0AApplication%20Version%3A%201.0"));
    player.Press("Close");
    player.Press("LEVEL 2");
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(FeedbackOfPlayers, ARequestToDeleteTheirDataArrivesHoweverLongItTakes)
{
    player.Get<IUserModel>().SetUserId("ann");
    player.Press("Settings");
    player.Press("Contact us");
    player.Press("Delete my data");
    Look("delete_data");
    player.Press("OK");
    EXPECT_THAT(DeletionRequests(), ElementsAre("ann"));

    player.Get<services::LogsServer>().switches.fails = true;
    player.Press("Delete my data");
    // The failed request must not show up, so the list still holds only the first one.
    EXPECT_THAT(DeletionRequests(), ElementsAre("ann"));
    player.Get<IUserModel>().SetUserId("bo"); // who signs in on the same machine
    player.KillAndRestartGame();
    player.WaitForLobby();
    // The request that failed goes out after the restart and still names ann, who made it, though
    // bo is the user by then.
    EXPECT_THAT(DeletionRequests(), ElementsAre("ann", "ann"));
    player.RestartGame();
    player.WaitForLobby();
    // Another restart sends nothing again: a request that has arrived is no longer kept.
    EXPECT_EQ(DeletionRequests().size(), 2u);
}

TEST_F(FeedbackOfPlayers, IsAskedForOnceWhenTheyAreWinning)
{
    player.Get<IFeaturesModel>().SetFeatureEnabled(FeatureType::RateUs, true); // at this level already
    // Two wins in a row are too few, the third asks, and the fourth must not ask again.
    for (int wins : {2, 3, 4})
    {
        player.Get<ISessionModel>().ConsecutiveLevelSuccessCount = wins;
        player.GoHome();
        if (wins == 3)
        {
            player.WaitFor([&] { return player.Sees("Rate the game"); });
            player.Wait(0.3);
            // Meant for what was there before.
            player.Press(player.Get<RateUsPopupController>().View()->OkButton()->Object());
        }
        player.Wait(1);
        // After three wins this also proves that the early press above was ignored, since the
        // popup is still open.
        EXPECT_EQ(player.Sees("Rate the game"), wins == 3);
        if (wins != 3)
            continue;
        Look("rate_us");
        player.Press("Rate the game");
        EXPECT_THAT(desktop.WaitForWords(), HasSubstr("https://"));
    }
    player.Press("LEVEL 2");
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(FeedbackOfPlayers, TheyHaveAName)
{
    auto& popup = player.Get<EnterNamePopupPresenter>();
    Forget(popup.InstantiateAndOpenWindowAsync());
    player.Wait(0.3);
    // Meant for the tournament that was there before.
    player.Press(popup.View()->Object().Find("Frame/Confirm")->Require<Button>().Object());
    player.Wait(1);
    // An assertion that stops the test, because the lines below use the view of the open popup.
    ASSERT_TRUE(popup.IsWindowOpen());
    player.Press(popup.View()->Object().GetInChildren<InputField>()->Object());
    Input::Type("<b>Ann & Bo who are many");
    Look("enter_name");
    player.Press("That's me");
    player.Wait(1);
    EXPECT_FALSE(popup.IsWindowOpen());
    // The name is cut to 16 characters: "<b>Ann & Bo who " with its last space. The tag and the
    // ampersand stay as they were typed.
    EXPECT_EQ(player.Get<IUserModel>().UserName(), "<b>Ann & Bo who ");
    EXPECT_TRUE(player.Get<IUserModel>().IsUserNameEntered());
    EXPECT_THAT(player.errors, IsEmpty());
}
}
}
