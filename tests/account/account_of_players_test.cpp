/*
 * Plays the game through its own screens as somebody who keeps their progress in an account, and
 * checks what ends up in the running game and in the cloud's record. The fixture brings the player
 * to the lobby. Its helpers then press buttons, type into fields, move to another device or write
 * to the record as another machine would. Saved sends what is still unsent before it reads, so it
 * is a step of the story as well as a look. The services' switches make them offline, silent or
 * failing, and several tests restart or kill the game in between.
 */
#include "account/auth/auth_controller.h"
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/decrease_life_reliable_action.h"
#include "engine/input/input.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/widgets/input_field.h"
#include "engine/widgets/label.h"
#include "level/records/failed_levels_model.h"
#include "lobby/feedback/personal_data_deletion.h"
#include "services/cloud_platform.h"
#include "services/document_store.h"
#include "services/identity_provider.h"
#include "services/logs_server.h"
#include "tests/engine/own_time.h"
#include "tests/engine/play_until.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::IsEmpty;

// The game's, with one window that can't be made.
struct ContentWithout : TemporaryFolder
{
    // With a name such as "SignInPopup" this writes templates/SignInPopup.json with an empty
    // object in it. With null the folder stays empty and nothing of the game's is replaced.
    explicit ContentWithout(const char* window)
    {
        if (window)
            WriteFolder(Path() / "templates", {{std::string(window) + ".json", "{}"}});
    }
};

// Players who keep their progress in an account, from the lobby's settings on.
class AccountOfPlayers : public testing::Test
{
protected:
    // Every test body starts in the lobby, since the constructor goes there. A derived fixture can
    // only name the missing window here, before the player is made.
    explicit AccountOfPlayers(const char* missingWindow = nullptr)
        : content(missingWindow)
    {
        EnterLobby();
    }

    void EnterLobby()
    {
        // A start can end in a level or in the lobby, so it waits for whichever comes and leaves
        // the level if need be. That is why it can be called after any restart.
        player.WaitFor([&] { return player.IsTurn() || InLobby(); });
        if (InLobby())
            player.WaitForLobby();
        else
            player.GoHome();
    }
    bool InLobby() { return player.Sees("Settings"); }
    // Presses the field with this object name and then types into whatever has the focus. What the
    // field already holds stays: "short" and then "-no-more" make "short-no-more".
    void Write(const char* field, const char* text)
    {
        player.Wait(0.5);
        for (auto* input : player.Get<UIFrame>().Object().GetAllInChildren<InputField>())
            if (input->Object().Name() == field)
                player.Press(input->Object());
        Input::Type(text);
        player.Wait(0.1);
    }
    void Look(const char* picture)
    {
        player.Wait(1);
        player.KeepPicture(picture);
    }
    // The first label with this object name counts. Without one the text is empty, so a comparison
    // fails with a readable message.
    std::string Text(const char* name)
    {
        for (auto* label : player.Get<UIFrame>().Object().GetAllInChildren<Label>())
            if (label->Object().Name() == name)
                return label->Text();
        return "";
    }
    // Needs the lobby with no window over it. It returns right after the last press, before the
    // accounts have answered. The caller waits for what should come: "Great!", "Play this" for a
    // choice between saves, or "Try again".
    void SignIn(const char* email, const char* password)
    {
        player.Press("Settings");
        player.Press("Save progress");
        player.Press("With an e-mail address");
        Write("Email", email);
        Write("Password", password);
        player.Press("Sign in");
    }
    void SignOut()
    {
        player.Press("Settings");
        player.Press("Your account");
        player.Press("Sign out");
        // The button goes when the signing out is through. After that the settings are still open
        // underneath and have to be closed, too.
        player.WaitFor([&] { return !player.Sees("Sign out"); });
        player.Press("Close");
        player.Wait(1);
    }
    // On another machine somebody has got this far.
    void GoElsewhere(int coins)
    {
        player.MoveToAnotherDevice();
        EnterLobby();
        User().SetUserCoins(coins);
        player.Wait(1);
    }
    // So many coins here and there: on the other one they are asked which save to play.
    void SignInOnTwoDevices(int here, int there)
    {
        // With 5000 and 77 the account gets 5000 at the first sign-in, and the second device holds
        // 77 when the same address is used there. It returns with the question still open and
        // nothing chosen.
        User().SetUserCoins(here);
        SignIn("ann@velmora.example", "secret-7");
        player.Press("Great!");
        player.Wait(1);
        GoElsewhere(there);
        SignIn("ann@velmora.example", "secret-7");
        player.WaitFor([&] { return player.Sees("Play this"); });
    }
    IUserModel& User() { return player.Get<IUserModel>(); }
    IUserInventoryModel& Boosters() { return player.Get<IUserInventoryModel>(); }
    FailedLevelsModel& Fails() { return player.Get<FailedLevelsModel>(); }
    IAuthService& Auth() { return player.Get<IAuthService>(); }
    // Plays on until the task is over. Result then hands out the value or throws the task's error,
    // so a failed call ends the test here.
    template <class T>
    T Ended(Task<T> task)
    {
        player.WaitFor([&] { return task.IsDone(); });
        return task.Result();
    }
    // What they reach there is in their account when they come back.
    void GoOnOnAnotherMachine(int coins)
    {
        // Called for its flush, not for its value: what was changed here must be in the record
        // before the other machine writes, or it would still be unsent and count as a second save.
        Saved("UserCoins");
        auto record =
            Json::Object({{"UserCoins", coins}, {"updated_at", "637000000000000000"}, {"updated_by", "another"}});
        Ended(player.Get<UserService>().UpdateRemoteUserAsync(record, {}));
    }
    // Between two saves.
    void Choose(const std::string& save)
    {
        // Both saves have a button, so it is found by its path, with "Local" or "Remote" as the
        // save. The window must be up by then, since what Find returns is dereferenced. It returns
        // after the confirmation, before the save has been taken over.
        player.WaitFor([&] { return player.Sees("Play this"); });
        player.Wait(1);
        player.Press(
            *player.Get<UIFrame>().Object().Find("Windows/SaveProgressPopup(Clone)/Frame/Saves/" + save + "/Select"));
        Write("Word", "confirm");
        player.Press("Confirm");
    }
    // From the next start on.
    void SetOnline(bool isOnline)
    {
        auto& platform = player.Get<services::CloudPlatform>().switches;
        // The switch is stored by Save, and the game reads it at its next start. Until then the
        // running one goes on as it was.
        platform.isOffline = !isOnline;
        platform.Save();
        player.Wait(0.1);
    }
    // What the account's record says now.
    Json Saved(const char* name)
    {
        // The flush comes first, so that the record can be compared with what was just set. While
        // a question between saves is open, the same call shows that nothing is sent. Somebody
        // must be signed in, be it a guest; without a record the result is a null Json.
        Ended(player.Get<UserRemotePropertiesSaver>().FlushAsync());
        auto id = Auth().CurrentUser()->UserId();
        auto record = Ended(player.Get<UserService>().GetUserSnapshotAsync(id, {}, false));
        return record ? (*record)[name] : Json();
    }
    services::DocumentStore& Cloud() { return player.Get<services::DocumentStore>(); }

    // Has to stand before the player, whose initializer takes its path. It also outlives the
    // player, so the folder is there as long as the game runs.
    ContentWithout content;
    Player player{2, 7, content.Path()};
};

// The account ends up with 5000 coins, three boosters and one hard fail, the second device with 77
// coins, one booster and a regular grade. Choosing the account's save must replace every one of
// these and add up none.
TEST_F(AccountOfPlayers, GoesWithThemToAnotherDevice)
{
    User().SetUserCoins(4321);
    player.Press("Settings");
    player.Press("Save progress");
    Look("account_ways");
    player.Press("With an e-mail address");
    Write("Email", "ann@velmora.example");
    Write("Password", "short");
    player.Press("Sign in");
    Look("account_short_password");
    EXPECT_EQ(Text("Note"), "A password needs 6 letters or more.");
    // The short password may have left an error of its own. Without this the check at the end of
    // the test would find it.
    player.errors.clear();
    Write("Password", "-no-more");
    player.Press("Sign in");
    player.WaitFor([&] { return player.Sees("Great!"); });
    Look("account_connected");
    player.Press("Great!");
    EXPECT_EQ(Saved("UserCoins"), Json(4321));
    User().SetUserCoins(5000);
    Boosters().AddItem(GridItemType::LineBlastBooster, 3);
    Fails().AddLevelGrade(CompletionGrade::FailHard);
    EXPECT_EQ(Saved("UserCoins"), Json(5000));

    GoElsewhere(77);
    Boosters().AddItem(GridItemType::LineBlastBooster, 1);
    Fails().AddLevelGrade(CompletionGrade::Regular);
    // The capital letter makes no difference: it is the account made above, so the question about
    // two saves comes and not "Great!".
    SignIn("Ann@velmora.example", "short-no-more");
    player.WaitFor([&] { return player.Sees("Play this"); });
    Look("account_two_saves");
    // Choose isn't used here, because the test looks at the screen between the steps.
    player.Press(*player.Get<UIFrame>().Object().Find("Windows/SaveProgressPopup(Clone)/Frame/Saves/Remote/Select"));
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Play this")) << "it waits behind the question";
    Write("Word", "Confirm");
    Look("account_confirm");
    player.Press("Confirm");
    // The coins change only when the other save has been loaded, so they tell that the choice is
    // through.
    player.WaitFor([&] { return User().UserCoins() == 5000; });
    player.Wait(1);
    EnterLobby();
    // Three came with the account's save and this is the fourth. Had the one added on this device
    // before been kept, there would be five.
    Boosters().AddItem(GridItemType::LineBlastBooster, 1);
    EXPECT_EQ(Boosters().GetAmount(GridItemType::LineBlastBooster), 4) << "nothing here remembers the other save";
    EXPECT_THAT(Fails().CompletionGrades(), testing::ElementsAre(CompletionGrade::FailHard));
    EXPECT_THAT(ReadText(DataFolder() / "reports.jsonl"), testing::HasSubstr("chosen_user_id"));
    EXPECT_TRUE(Auth().IsAuthenticatedWithProvider());
    // The game remembers for itself whose save it plays. After a choice that must be the same id
    // as the one signed in.
    EXPECT_EQ(player.Get<AuthModel>().UserId(), Auth().CurrentUser()->UserId());

    player.Press("Settings");
    player.Press("Your account");
    Look("account_sign_out");
    // The first closes the account's window, the second the settings.
    player.Press("Close");
    player.Press("Close");
    player.Wait(1);
    SignOut();
    EXPECT_TRUE(Auth().IsAnonymous());
    // Signing out takes nothing away: the guest goes on with the same 5000 coins.
    EXPECT_EQ(User().UserCoins(), 5000);
    EXPECT_EQ(Saved("UserCoins"), Json(5000)) << "a guest has a record too";
    EXPECT_THAT(player.errors, IsEmpty());
}

// Their lives are back by then, and more that nobody did here.
TEST_F(AccountOfPlayers, GoesOnFromAnotherMachineTheNextDay)
{
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    // Lower than they will be tomorrow. The flush in the next line sends it, so nothing that the
    // player did is unsent when the game starts again.
    player.Get<ILivesModel>().SetUserLives(2);
    GoOnOnAnotherMachine(1500);
    MovedClock clock;
    clock.Pass(TimeSpan::FromDays(1));
    player.RestartGame();
    // Either outcome ends the wait. A question that shouldn't come then fails the check below,
    // which names the unsent keys, instead of a wait that runs out.
    player.WaitFor([&] { return User().UserCoins() == 1500 || player.Sees("Play this"); });
    EXPECT_FALSE(player.Sees("Play this"))
        << "what was changed here: " << player.Get<IPlayerPrefsRepository>().GetString("CloudSave.UnsentKeys", "");
}

// Whoever only looks in has nothing to lose here, whatever begins or ends by itself meanwhile: they aren't asked which
// save they keep.
TEST(AccountsOfOldPlayers, HoldNothingNewWhenTheyOnlyLookIn)
{
    // This is static and read by the player, so it is set before one is made.
    Player::Events = {FeatureType::RaceEvent, FeatureType::CollectionEvent,  FeatureType::PersonalOffer,
                      FeatureType::PiggyBank, FeatureType::AlbumCollections, FeatureType::Tutorials};
    ClockInUse<HandClock> clock;
    // Resets what is shared with the other tests. Declared before the player, it runs after the
    // player has gone; the clock outlasts both.
    Disposable noEvents([] { Player::Events = {}; });
    Player player(60);
    // The switch has to be stored before the restart that should see it. The eight seconds in the
    // lobby leave time for events that begin by themselves.
    auto start = [&](bool isOnline)
    {
        auto& cloud = player.Get<services::CloudPlatform>().switches;
        cloud.isOffline = !isOnline;
        cloud.Save();
        player.RestartGame();
        player.WaitForLobby();
        player.Wait(8);
    };
    player.WaitForTurn();
    // The game's clock goes on from round to round, 44 days in all, so events can begin and end
    // between the starts.
    for (int days : {1, 2, 1, 3, 7, 30})
    {
        start(true);
        // Empties the list of unsent changes while online. What HoldsProgress finds after the next
        // start can only have come from the time that passed or from the start itself.
        auto sent = player.Get<UserRemotePropertiesSaver>().FlushAsync();
        player.WaitFor([&] { return sent.IsDone(); });
        // The clock takes seconds: seven days are 604800.
        clock->Pass(days * 86400);
        start(false); // so that what is new stays here
        EXPECT_FALSE(player.Get<UserRemotePropertiesSaver>().HoldsProgress({}))
            << days << " days later: " << player.Get<IPlayerPrefsRepository>().GetString("CloudSave.UnsentKeys", "");
    }
}

TEST_F(AccountOfPlayers, HasOneSaveForAllTheirDevices)
{
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    GoElsewhere(77);
    SignIn("ann@velmora.example", "secret-7");
    player.WaitFor([&] { return player.Sees("Play this"); });
    // The game still runs on the first one, and goes on saving.
    auto elsewhere = Json::Object({{"UserCoins", 1500}, {"updated_at", "5"}, {"updated_by", "the first one"}});
    // The account changes while the question is already on the screen. The choice must bring the
    // 1500 that are there now, not the coins with which the window came.
    Ended(player.Get<UserService>().UpdateRemoteUserAsync(elsewhere, {}));
    Choose("Remote");
    player.WaitFor([&] { return User().UserCoins() == 1500; });
    EnterLobby();
    User().SetUserCoins(2000);
    EXPECT_EQ(Saved("UserCoins"), Json(2000));
    // Killed, the game can't tidy up. That this device now plays the account's save must be on the
    // disk already.
    player.KillAndRestartGame();
    EnterLobby();
    EXPECT_FALSE(player.Sees("Play this")) << "it is the one they play";

    // They go on from there wherever they play next, without a question.
    player.MoveBack();
    // The first device has nothing unsent, so it simply takes over the newer 2000. Two saves are
    // there only when both sides have changed.
    player.WaitFor([&] { return User().UserCoins() == 2000; });
    player.Wait(1);
    EnterLobby();
    EXPECT_FALSE(player.Sees("Play this"));
    User().SetUserCoins(3000);
    EXPECT_EQ(Saved("UserCoins"), Json(3000));
    // Also when the game has stayed open here all the time.
    GoOnOnAnotherMachine(4000);
    // Coming back to the game makes it look at the account again, with no restart in between.
    Application::FocusChanged(true);
    player.WaitFor([&] { return User().UserCoins() == 4000; });
    player.Wait(1);
    EnterLobby();
    EXPECT_FALSE(player.Sees("Play this"));
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(AccountOfPlayers, HasTwoSavesWhenTheyPlayOnBothMachines)
{
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    auto account = Auth().CurrentUser()->UserId();
    // This sends what is here and then writes 1500 as another machine. The 77 set next are newer
    // than both, so now each side has something that the other lacks.
    GoOnOnAnotherMachine(1500);
    User().SetUserCoins(77);
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Play this")) << "not in the middle of something";

    // The next lobby asks, and so does the next start.
    player.GoHome();
    player.WaitFor([&] { return player.Sees("Play this"); });
    // This device has already played the account, so closing the question leaves them signed in.
    // On a device that is new to the account, closing it makes them a guest, as
    // IsntTouchedBeforeTheyHaveChosen shows.
    player.Press("Close");
    player.Wait(1);
    EXPECT_EQ(Auth().CurrentUser()->UserId(), account) << "they don't leave it by that";
    // Saved has flushed, and still the 77 coins haven't gone out: while the choice is open this
    // device leaves the record as it is.
    EXPECT_EQ(Saved("UserCoins"), Json(1500));

    // However long the cloud says nothing: they can play on, and are asked when it speaks again.
    Cloud().switches.isSilent = true;
    Cloud().switches.Save();
    player.Wait(0.1);
    player.RestartGame();
    EnterLobby();
    EXPECT_FALSE(player.Sees("Play this"));
    Cloud().switches.isSilent = false;
    Cloud().switches.Save();
    // No restart and no press is needed for this: the game finds the two saves by itself once the
    // cloud answers.
    player.WaitFor([&] { return player.Sees("Play this"); });
    Look("account_both_played");
    player.Press(*player.Get<UIFrame>().Object().Find("Windows/SaveProgressPopup(Clone)/Frame/Saves/Remote/Select"));
    Look("account_loss");
    // The text names the save that would be lost, which is this device's, since the account's was
    // picked.
    EXPECT_EQ(Text("Loss"), "Level 2 with 77 coins and 0 stars, as saved on this device, will be gone for good.");
    Write("Word", "confirm");
    player.Press("Confirm");
    player.WaitFor([&] { return User().UserCoins() == 1500; });
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(AccountOfPlayers, GetsWhatWasReachedWithoutTheNetwork)
{
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    SetOnline(false);
    player.RestartGame();
    EnterLobby();
    // These are only on the disk for now. They have to outlast the kill below and go out at the
    // next start with a network.
    User().SetUserCoins(5000);
    player.Wait(40);
    SetOnline(true);
    // Errors from the time without a network are expected and mustn't count at the end.
    player.errors.clear();
    player.KillAndRestartGame();
    EnterLobby();
    EXPECT_EQ(Saved("UserCoins"), Json(5000));

    GoElsewhere(77);
    SignIn("ann@velmora.example", "secret-7");
    Choose("Remote");
    player.WaitFor([&] { return User().UserCoins() == 5000; });
    EXPECT_THAT(player.errors, IsEmpty());
}

// Guests have a cloud, too.
TEST_F(AccountOfPlayers, BringsBackWhatTheDiskHasSpoilt)
{
    // The first round is a guest's, the second that of somebody signed in. The sign-in at the end
    // of the first leads over to it, and the break ends the second.
    for (int coins : {5000, 6000})
    {
        player.RestartGame();
        EnterLobby();
        User().SetUserCoins(coins);
        // The flush in Saved brings the coins to the cloud before the disk is damaged. Without it
        // there would be nothing to bring back.
        EXPECT_EQ(Saved("UserCoins"), Json(coins));
        // Recent changes can still be in the write-ahead log, so it has to go as well as most of
        // the database.
        std::filesystem::remove(DataFolder() / "saved.db-wal");
        std::filesystem::resize_file(DataFolder() / "saved.db", 100);
        player.KillAndRestartGame();
        player.WaitFor([&] { return User().UserCoins() == coins; });
        if (!Auth().IsAnonymous())
            break;
        EnterLobby();
        SignIn("ann@velmora.example", "secret-7");
        player.Press("Great!");
        player.Wait(1);
    }
}

TEST_F(AccountOfPlayers, TheCloudsOwnWordOnThemGoesAlong)
{
    for (auto segments : {"Payer,days_played_7", "Payer,days_played_8"})
    {
        // Taken before the change, since it decides the way: the guest of the first round signs
        // in, and the second round signs out again.
        bool isSigningIn = Auth().IsAnonymous();
        // Since the game has started.
        Ended(player.Get<UserService>().UpdateRemoteUserAsync(Json::Object({{"segments", segments}}), {}));
        if (isSigningIn)
        {
            SignIn("ann@velmora.example", "secret-7");
            player.Press("Great!");
            player.Wait(1);
        }
        else
            SignOut();
        // After a sign-in IsAnonymous is false and isSigningIn true, after a sign-out it is the
        // other way round. They differ whenever the change has worked.
        EXPECT_NE(Auth().IsAnonymous(), isSigningIn);
        // The segments were written to the record of whoever was signed in before. They must be
        // found in the record of whoever is now.
        EXPECT_EQ(Saved("segments"), Json(segments));
    }
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(AccountOfPlayers, GoesByTheCloudsWordAlsoWhenItComesLate)
{
    Ended(player.Get<UserService>().UpdateRemoteUserAsync(Json::Object({{"segments", "Payer,days_played_7"}}), {}));
    auto keepSilent = [&](bool isSilent)
    {
        auto& cloud = player.Get<services::DocumentStore>().switches;
        cloud.isSilent = isSilent;
        cloud.Save();
    };
    // In the first round the game has never heard of the segment and starts without it. The cloud
    // speaks again before the lobby, so in the second round the game remembers it although the
    // cloud is silent once more.
    for (bool isKnown : {false, true})
    {
        keepSilent(true);
        player.RestartGame();
        // The start has to come to its end while the cloud says nothing.
        PlayUntil([&] { return player.Get<UserInitialisationModel>().IsInitialised; });
        EXPECT_EQ(User().HasSegment("Payer"), isKnown);
        keepSilent(false);
        EnterLobby();
    }
}

TEST_F(AccountOfPlayers, IsReplacedWhenTheMachineForgetsIt)
{
    auto file = DataFolder() / "signed_in.json";
    for (auto damage : {"", "{"})
    {
        // Each round has a new number of coins, so a record from the round before can't pass for
        // the new one.
        User().SetUserCoins(User().UserCoins() + 1);
        User().SetPreviousSegments({"Payer", "days_played_9"});
        // Leaves the game a moment to store both changes before it is killed.
        player.Wait(0.1);
        auto before = Auth().CurrentUser()->UserId();
        WriteFile(file, damage);
        // In one round the file is gone altogether, in the other it holds broken JSON. Both must
        // lead to a new guest and not to a failed start.
        if (!*damage)
            std::filesystem::remove(file);
        player.KillAndRestartGame();
        EnterLobby();
        EXPECT_TRUE(Auth().IsAnonymous());
        EXPECT_NE(Auth().CurrentUser()->UserId(), before);
        EXPECT_EQ(Saved("UserCoins"), Json(User().UserCoins())) << "all of it is in the new one";
        EXPECT_EQ(Saved("UserLevel"), Json(2));
        EXPECT_EQ(Saved("segments"), Json("Payer,days_played_9"));
    }
}

TEST_F(AccountOfPlayers, BringsAnotherSaveWithoutTheDebtsOfTheOld)
{
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    auto ann = *User().UserId();
    int lives = player.Get<ILivesModel>().UserLives();
    // Called for its flush, so that the lives are in the account before the device changes.
    Saved("UserLives");

    GoElsewhere(77);
    auto other = *User().UserId();
    auto& actions = player.Get<ReliableActionsStorage>();
    // A life still owed by the save on this device. Carried out after the change it would cost the
    // account one, so the lives are compared below.
    actions.Add(player.Get<Container>().Instantiate<DecreaseLifeReliableAction>(false));
    // The request made next can't be delivered yet, so it still waits when the other save takes
    // over.
    player.Get<services::LogsServer>().switches.fails = true;
    player.Get<PersonalDataDeletion>().Request();
    SignIn("ann@velmora.example", "secret-7");
    Choose("Remote");
    player.WaitFor([&] { return User().UserId() == ann; });
    player.KillAndRestartGame();
    EnterLobby();
    EXPECT_EQ(player.Get<ILivesModel>().UserLives(), lives);
    player.WaitFor([&] { return player.Get<ReliableActionsStorage>().All().empty(); });
    auto reports = ReadText(DataFolder() / "reports.jsonl");
    // The last matching report counts. Its user_id has to be that of whoever asked, although it is
    // sent while another save is being played.
    std::string asker;
    for (auto line : Split(reports, '\n'))
        if (line.contains("Delete personal data request"))
            asker = Json::Parse(std::string(line), "")["record"].Get("user_id", "");
    EXPECT_EQ(asker, other) << "not who plays here now";
}

// Who couldn't be asked hasn't confirmed it.
TEST_F(AccountOfPlayers, IsKeptWhenTheQuestionFails)
{
    bool isChosen = false;
    auto& choice = player.Get<SaveProgressPopupPresenter>();
    // The listener stands for what happens after a confirmation, so it mustn't have run a second
    // later.
    Invoke(choice.Selecting, [&] { isChosen = true; }); // without its window
    player.Wait(1);
    EXPECT_FALSE(isChosen);
}

TEST_F(AccountOfPlayers, IsntTouchedBeforeTheyHaveChosen)
{
    SignInOnTwoDevices(5000, 77);
    EXPECT_EQ(Saved("UserCoins"), Json(5000));
    // Even when the game is killed now. The next start asks again, and who doesn't choose is a guest.
    player.KillAndRestartGame();
    // No choice was stored, so this start still plays the device's 77 coins and comes back to the
    // question.
    EnterLobby();
    player.WaitFor([&] { return player.Sees("Play this"); });
    EXPECT_EQ(User().UserCoins(), 77);
    User().SetUserCoins(78);
    // The 78 coins stay here while the question is open. Only after it is closed, and they are a
    // guest again, do they go to the guest's own record.
    EXPECT_EQ(Saved("UserCoins"), Json(5000));
    player.Wait(1);
    player.Press("Close");
    player.WaitFor([&] { return Auth().IsAnonymous(); });
    player.Wait(1);
    EXPECT_EQ(Saved("UserCoins"), Json(78));

    SignIn("ann@velmora.example", "secret-7");
    player.Press("Play this");
    // Only the confirmation is closed. The question is still under it, and the account keeps its
    // 5000.
    player.Press("Close"); // doesn't confirm
    player.Wait(1);
    EXPECT_TRUE(player.Sees("Play this"));
    EXPECT_EQ(Saved("UserCoins"), Json(5000));
    player.Press("Close");
    player.WaitFor([&] { return Auth().IsAnonymous(); });
    EXPECT_EQ(Saved("UserCoins"), Json(78));

    // The progress here takes the place of the other.
    SignIn("ann@velmora.example", "secret-7");
    Choose("Local");
    // The game takes over the account's id when the choice is through. Until then a flush wouldn't
    // reach the account.
    player.WaitFor([&] { return player.Get<AuthModel>().UserId() == Auth().CurrentUser()->UserId(); });
    player.Wait(1);
    EXPECT_EQ(Saved("UserCoins"), Json(78));
    EXPECT_TRUE(Auth().IsAuthenticatedWithProvider());
    player.Press("LEVEL 1");
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(AccountOfPlayers, CanBeOneWithAnotherCompany)
{
    // The address is the same both times, and still the second company ends with "Great!" and
    // without a question between saves.
    for (auto company : {"With Google", "With Apple"})
    {
        player.Press("Settings");
        player.Press("Save progress");
        player.Press(company);
        Write("Email", "ann@velmora.example");
        Look("account_company");
        player.Press("Continue");
        player.Press("Great!");
        EXPECT_TRUE(Auth().IsAuthenticatedWithProvider());
        player.Wait(1);
        SignOut();
    }
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(AccountOfPlayers, LeavesThemAWayOnWhateverFails)
{
    // The password is wrong.
    SignIn("ann@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    SignOut();
    SignIn("ann@velmora.example", "secret-8");
    player.WaitFor([&] { return player.Sees("Try again"); });
    Look("account_failed");
    // This leads back to the ways of signing in, not to a new attempt with the same password.
    player.Press("Try again");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("With an e-mail address"));
    player.Press("Close");
    player.Wait(1);

    // Another game has written what this one can't read.
    SignIn("bo@velmora.example", "secret-7");
    player.Press("Great!");
    player.Wait(1);
    auto account = Auth().CurrentUser()->UserId();
    SignOut();
    SignIn("bo@velmora.example", "secret-7");
    player.WaitFor([&] { return player.Sees("Play this"); });
    // Written past UserService, straight into the account's document, and with nothing but a level
    // in it.
    Ended(Cloud().WriteAsync("users", account, Json::Object({{"UserLevel", 3}})));
    player.Press("Close");
    player.Wait(1);
    SignIn("bo@velmora.example", "secret-7");
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Press("Close");
    player.Wait(1);
    // Closing the failure has left them signed in, or there would be no "Your account" to press
    // here.
    SignOut();

    // Nobody answers: the window starts the game anew.
    SignIn("bo@velmora.example", "secret-7");
    // Set after the press, so the cloud fails while the sign-in is already on its way.
    Cloud().switches.fails = true;
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Press("Try again");
    player.Wait(1);
    EnterLobby();
    player.Press("Settings");
    player.Press("Your account");
    Cloud().switches.fails = false;
    player.Press("Sign out");
    player.Wait(1);
    player.Press("Close");
    player.Press("LEVEL 2");
    EXPECT_TRUE(Auth().IsAnonymous());
}

TEST_F(AccountOfPlayers, LeavesThemAWayOnWhenNobodyAnswers)
{
    // The company that they choose says nothing.
    player.Get<services::GoogleSignIn>().switches.isSilent = true;
    player.Press("Settings");
    player.Press("Save progress");
    player.Press("With Google");
    // A company that never answers isn't waited for without end: the game gives up by itself and
    // says so.
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Press("Close");
    player.Wait(1);

    // They don't wait for the accounts, and write another address.
    auto& accounts = player.Get<services::Accounts>().switches;
    accounts.isSilent = true;
    SignIn("b@velmora.example", "secret-7");
    player.Press("Close");
    player.Wait(1);
    SignIn("bo@velmora.example", "secret-7");
    // Both attempts can be answered from here on. The one that was closed must not win over the
    // later one, which the address below proves.
    accounts.isSilent = false;
    player.Press("Great!");
    player.Wait(1);
    EXPECT_EQ(Auth().CurrentUser()->Email(), "bo@velmora.example");
    SignOut();

    // The accounts are silent while they sign in, and know them later.
    Auth().ConnectingProvider.Add(this, [&] { accounts.isSilent = true; });
    // The listener added above silences the accounts as the connecting begins, so the attempt gets
    // stuck halfway and not before it starts.
    SignIn("ann@velmora.example", "secret-7");
    player.WaitFor([&] { return player.Sees("Try again"); });
    Auth().ConnectingProvider.Remove(this);
    accounts.isSilent = false;
    player.Press("Close");
    // The answer comes after the window has given up and was closed, and it still counts. "Great!"
    // is shown in the next lobby.
    player.WaitFor([&] { return Auth().IsAuthenticatedWithProvider(); });
    player.GoHome();
    player.Press("Great!");
    player.Wait(1);

    // The cloud is silent when they have chosen.
    GoOnOnAnotherMachine(1500);
    User().SetUserCoins(77);
    player.Wait(1);
    player.GoHome();
    player.WaitFor([&] { return player.Sees("Play this"); });
    Cloud().switches.isSilent = true;
    Choose("Remote");
    player.WaitFor([&] { return player.Sees("Try again"); });
    Cloud().switches.isSilent = false;
    player.Press("Try again");
    player.Wait(1);
    EnterLobby();
    // The first choice was never carried out, so the question comes again after the restart and
    // has to be answered again.
    Choose("Remote");
    player.WaitFor([&] { return User().UserCoins() == 1500; });
}

// They have changed their mind, and the accounts answer only when they are asked again.
TEST_F(AccountOfPlayers, KeepsBothSavesWhenAGuestComesWhileTheyChoose)
{
    SignInOnTwoDevices(5000, 77);
    player.Wait(1);

    auto& accounts = player.Get<services::Accounts>().switches;
    accounts.isSilent = true;
    // Closing would make them a guest, and that needs the accounts. Since these are silent it ends
    // in "Try again", which starts the game anew.
    player.Press("Close");
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Press("Try again");
    player.Wait(1);
    EnterLobby();
    player.WaitFor([&] { return player.Sees("Play this"); });
    accounts.isSilent = false;
    // The guest asked for earlier arrives while the question of the account is on the screen.
    player.WaitFor([&] { return Auth().IsAnonymous(); });
    // The save offered belongs to an account that is no longer signed in, so choosing it has to
    // fail and leave the 77 coins here alone.
    Choose("Remote");
    player.WaitFor([&] { return player.Sees("Try again"); });
    player.Press("Try again");
    player.Wait(1);
    EnterLobby();
    player.WaitFor([&] { return player.Get<AuthModel>().UserId() == Auth().CurrentUser()->UserId(); });
    EXPECT_EQ(User().UserCoins(), 77);
    player.Wait(2);

    // The account hasn't lost anything either: its 5000 coins are there when they sign in again.
    SignIn("ann@velmora.example", "secret-7");
    Choose("Remote");
    player.WaitFor([&] { return User().UserCoins() == 5000; });
}

// Wherever a window is missing, the way goes on or back.
class AccountWithoutAWindow : public AccountOfPlayers, public testing::WithParamInterface<const char*>
{
protected:
    // The parameter is already known here, since gtest sets it before it makes the fixture.
    AccountWithoutAWindow()
        : AccountOfPlayers(GetParam())
    {
    }
    // A step whose window is missing is skipped, so the same walk serves for each of the broken
    // windows.
    void PressIfThere(const char* button)
    {
        player.Wait(1);
        if (player.Sees(button))
            player.Press(button);
    }
    // However fast the frames go by, it takes its own time.
    void WaitForCloud()
    {
        auto patience = OwnTime::now() + std::chrono::milliseconds(500);
        while (OwnTime::now() < patience)
            player.Wait(0.1);
    }
    void TrySignIn()
    {
        player.Press("Settings");
        player.Press("Save progress");
        PressIfThere("With an e-mail address");
        player.Wait(1);
        if (player.Sees("Sign in"))
        {
            bool isOver = false;
            // The address of the local flag is the listener's key, and the listener writes to it.
            // It must be removed before the flag goes out of scope. Connected or not, the event
            // ends the wait.
            Auth().ProviderConnected.Add(&isOver, [&](bool) { isOver = true; });
            Write("Email", "ann@velmora.example");
            Write("Password", "secret-7");
            player.Press("Sign in");
            player.WaitFor([&] { return isOver; });
            Auth().ProviderConnected.Remove(&isOver);
        }
        WaitForCloud();
        PressIfThere("Play this");
        player.Wait(1);
        if (player.Sees("Confirm"))
        {
            Write("Word", "confirm");
            player.Press("Confirm");
        }
        WaitForCloud();
        EnterLobby();
        while (player.Get<UIFrame>().Windows().CurrentWindow())
            PressIfThere("Close");
    }
};

TEST_P(AccountWithoutAWindow, LeavesThemAWayOn)
{
    TrySignIn();
    // Goes past the windows, since one that signing out needs may be the missing one.
    Ended(player.Get<AuthController>().SignOutAsync());
    player.Wait(1);
    TrySignIn();
    // Nobody has earned or spent a coin, so both saves have the same number, whichever the walk
    // ended with.
    EXPECT_EQ(User().UserCoins(), 1000);
    player.Press("LEVEL 2");
    player.Press("Play");
    player.WaitForTurn();
}

// Each name makes a run of its own, in which that one window is broken and the others work.
INSTANTIATE_TEST_SUITE_P(Broken, AccountWithoutAWindow,
                         testing::Values("SignInPopup", "EmailPasswordSignInPopup", "AuthLoadingPopup",
                                         "LoginConnectedPopup", "SaveProgressPopup", "SaveProgressConfirmPopup"));
}
}
