/*
 * Checks how changed preferences reach a signed-in player's cloud record, how the record comes
 * back, and when sending has to wait. The tests write to in-memory preferences; the saver notices
 * the changes and, as frames pass, sends them through the user service and the database to a
 * document store kept in a temporary folder. Switches on that store make requests fail, lag or go
 * unanswered. Changes go out while the id from the sign-in and the id in the account model agree,
 * so several tests set them apart on purpose. The last two groups need no fixture and look at
 * device keys and at the nesting of dotted keys.
 */
#include "account/cloud_save/device_keys.h"
#include "account/cloud_save/firestore_database.h"
#include "account/cloud_save/user_remote_properties_saver.h"
#include "analytics/push_notification_analytics_tracker.h"
#include "analytics/send_analytics_controller.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/waits.h"
#include "foundation/environments/environments_config.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/sound/sounds_manager.h"
#include "services/cloud_platform.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

namespace velmora
{
namespace
{
// Somebody is signed in, by a name that the test chooses.
class SomebodySignedIn : public IAuthService, public IAuthUserInfo
{
public:
    explicit SomebodySignedIn(services::Accounts& accounts)
        : _accounts(accounts)
    {
    }
    // Needs a current account, as the result of Current() is used unchecked. CurrentUser() keeps
    // to this by handing out the object only while IsAuthenticated() holds.
    std::string UserId() const override { return _accounts.Current()->id; }
    std::string DisplayName() const override { return ""; }
    std::string Email() const override { return ""; }
    std::optional<std::string> PhotoUrl() const override { return {}; }
    std::string ProviderId() const override { return ""; }
    bool IsAuthenticatedWithProvider() const override { return false; }
    bool IsAuthenticated() const override { return isKnown && _accounts.Current(); }
    bool IsAnonymous() const override { return IsAuthenticated(); }
    const IAuthUserInfo* CurrentUser() const override { return IsAuthenticated() ? this : nullptr; }
    std::vector<AuthProviderType> Providers() const override { return {}; }
    Task<> WaitReadyAsync() override { return DoneTask(); }
    Task<> SignInAsGuestAsync(bool) override { return _accounts.SignInAsGuestAsync(); }
    Task<> SignInWithProviderAsync() override { return DoneTask(); }
    Task<> SignOutAsync() override { return DoneTask(); }

    bool isKnown = true; // not before the platform has started

private:
    services::Accounts& _accounts;
};

class CloudSave : public testing::Test
{
protected:
    CloudSave()
    {
        initializer.Initialize();
        saver.Initialize();
        // The sign-in isn't awaited, yet the id is read right after it, so the account has to be
        // there when the call returns. The account model then gets the same id, without which the
        // saver would hold the changes back.
        Forget(accounts.SignInAsGuestAsync());
        auth.UserId();
        authModel.SetUserId(auth.UserId());
        // Splits failed requests by whether the player hears of them, so that a test can tell a
        // retry in the background from a failure that shows.
        database.OnRequestFailed.Add(this, [this](auto&, bool isTold) { isTold ? told++ : quiet++; });
    }
    // Runs before the members are destroyed, so that no pending wait goes on into a saver or a
    // database that is already gone.
    ~CloudSave() override { Waits::CancelAll(); }

    // Counts frames, not real time: each step adds UsualFrame until the sum reaches the seconds
    // asked for. The saver is ticked by hand after each step; work on files may still be
    // unfinished when this returns.
    void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += FrameLoop::UsualFrame)
        {
            FrameLoop::Step();
            saver.Tick();
        }
    }
    // Files take their own time.
    template <class T>
    static T Ended(Task<T> task)
    {
        // The limit is in real time, so that a task that never ends can't hang the run. The saver
        // isn't ticked here, only the frame loop is stepped.
        auto patience = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!task.IsDone() && std::chrono::steady_clock::now() < patience)
            FrameLoop::Step();
        return task.Result();
    }
    Json Record() { return Ended(userService.GetUserSnapshotAsync(auth.UserId(), {}, true)).value_or(Json()); }
    // The value in the cloud, which may still be on its way.
    Json Remote(const char* name, const Json& expected)
    {
        Json value;
        // Reads the record up to 500 times with 10 ms between the reads, so about five seconds of
        // sleep at most. It returns the last value read, so a miss shows up in the caller's
        // comparison. A value that is expected to stay as it was matches at the first read, which
        // is why such checks call Pass() first.
        for (int i = 0; i < 500 && (value = Record()[name]) != expected; i++)
        {
            saver.Tick();
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return value;
    }

    // The order matters: later members are built from earlier ones and are destroyed before them,
    // so the folder outlives the store, the database and the saver.
    TemporaryFolder folder;
    std::string log;
    LogListener listener = NoteLog(log);
    services::CloudFolder cloud{folder.Path()};
    services::Accounts accounts{cloud, {}, folder.Path() / "signed_in.json"};
    services::DocumentStore store{cloud, accounts};
    services::CloudPlatform platform;
    FirebaseInitializer initializer{platform};
    FirestoreDatabase database{initializer, store};
    SomebodySignedIn auth{accounts};
    InMemoryPlayerPrefsRepository preferences;
    AuthModel authModel{preferences};
    UserService userService{auth, preferences, database};
    UserRemotePropertiesSaver saver{userService, auth, authModel, database, preferences};
    int told = 0, quiet = 0;
};

TEST_F(CloudSave, ChangesAreInTheCloudAMomentLater)
{
    for (int coins = 1; coins <= 10; coins++)
        preferences.SetInt("UserCoins", coins);
    // Nesting stops at the third level, and the rest of the key stays whole: Init, then
    // TermsAndConditions, then "Agreed.Twice". The long below goes out as a string, "5000000000",
    // and the float stays a number.
    preferences.SetString("Init.TermsAndConditions.Agreed.Twice", "yes");
    preferences.SetLong("Session.SessionsCount", 5'000'000'000);
    preferences.SetFloat("Volume", 1);
    preferences.SetInt("Gone", 1);
    preferences.DeleteKey("Gone");
    Pass(0.6);
    EXPECT_EQ(Remote("UserCoins", 10), Json(10));
    // The time of the update, its writer and LastPlayed differ from run to run, so they are taken
    // out before the whole record is compared. "Gone" was set and deleted before anything was sent
    // and must leave no trace.
    auto remote = Record();
    EXPECT_GT(std::stoll(remote.Get<std::string>("updated_at")), 0);
    remote.Remove("updated_at");
    remote.Remove("updated_by");
    remote.Find("Session")->Remove("LastPlayed");
    EXPECT_EQ(remote, Json::Parse(R"({"UserCoins": 10, "Init": {"TermsAndConditions": {"Agreed.Twice": "yes"}},
                                      "Session": {"SessionsCount": "5000000000"}, "Volume": 1.0})"));
    preferences.DeleteKey("UserCoins");
    // Clearing everything isn't passed on as deletions, not even for UserCoins, which was deleted
    // singly just before. A single deletion without this call does remove the member from the
    // record, as the test with three runs shows for "Gone".
    preferences.DeleteAll();
    preferences.SetInt("New", 1);
    Pass(0.6);
    EXPECT_EQ(Remote("UserCoins", 10), Json(10)) << "the cloud keeps its copy";
    EXPECT_EQ(log, "");
}

TEST_F(CloudSave, WhatCantBeSentWaits)
{
    preferences.SetInt("UserLevel", 2);
    store.switches.fails = true;
    // Three seconds of failing requests count as one failure, so the saver pauses between attempts
    // instead of trying at each tick. The six seconds further down are there to reach the next
    // attempt, which carries the newest level, 3, and the stars as well.
    Pass(3);
    preferences.SetInt("UserLevel", 3);
    preferences.SetInt("UserStars", 1);
    EXPECT_EQ(quiet, 1) << "it asks now and then";
    EXPECT_EQ(told, 0) << "the player can go on";
    store.switches.fails = false;
    Pass(6);
    EXPECT_EQ(Remote("UserLevel", 3), Json(3));
    EXPECT_EQ(Remote("UserStars", 1), Json(1));

    // Two accounts: it isn't settled whose the progress is.
    authModel.SetUserId("another");
    // While the account model names someone else, the change stays local and the record keeps 3.
    // Once the ids agree again, the 4 goes out without being set a second time.
    preferences.SetInt("UserLevel", 4);
    Pass(1);
    EXPECT_EQ(Remote("UserLevel", 3), Json(3));
    authModel.SetUserId(auth.UserId());
    Pass(1);
    EXPECT_EQ(Remote("UserLevel", 4), Json(4));
}

TEST_F(CloudSave, AnOldValueNeverFollowsANewOne)
{
    store.switches.isSlow = true;
    preferences.SetInt("UserLevel", 2);
    // Long enough for the write of 2 to be under way before 3 is set. If the second write could
    // overtake the first, the record would end at 2.
    Pass(1);
    store.switches.isSlow = false;
    preferences.SetInt("UserLevel", 3);
    Pass(7);
    EXPECT_EQ(Remote("UserLevel", 3), Json(3));
}

// However late: behind a slow network the next answer would take as long.
TEST_F(CloudSave, EveryAnswerCounts)
{
    store.switches.isSilent = true;
    preferences.SetInt("UserLevel", 2);
    Pass(17);
    std::this_thread::sleep_for(std::chrono::seconds(1));
    Pass(0.1);
    store.switches.isSilent = false;
    // Remote() would tick the saver and might start a new request. Here only the frame loop goes
    // on, so the 2 has to come from what was requested while the store was silent.
    for (int i = 0; i < 500 && Record()["UserLevel"] != Json(2); i++)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(Record()["UserLevel"], Json(2));
}

TEST_F(CloudSave, AGameThatEndedBeforeItWasSentSendsItTheNextTime)
{
    // Each run keeps the last change from being sent in another way: in the first nobody is known
    // to be signed in, in the second the store is offline, in the third no frame passes. The
    // levels go from 10 to 11, 20 to 21 and 30 to 31, so a value left from an earlier run can't
    // pass for the new one.
    for (int run = 1; run <= 3; run++)
    {
        preferences.SetInt("Gone", 1);
        preferences.SetInt("UserLevel", 10 * run);
        Pass(1);
        EXPECT_EQ(Remote("UserLevel", 10 * run), Json(10 * run));
        // What others have written there meanwhile.
        Ended(userService.UpdateRemoteUserAsync(Json::Object({{"segments", "Payer"}, {"UserCoins", run}}), {}));

        auth.isKnown = run != 1;
        store.switches.isOffline = run == 2;
        // The record already says "Payer", and that has to survive this local value. UserCoins,
        // written to the record alone, must survive too, so a late save may not replace the whole
        // record with the local state.
        preferences.SetString("segments", "Non_Payer");
        preferences.SetInt("UserLevel", 10 * run + 1);
        preferences.DeleteKey("Gone");
        if (run < 3) // or it was killed at once
            Pass(1);
        auth.isKnown = true;
        store.switches.isOffline = false;
        // It may still be sending when the test ends.
        auto next = Make<UserRemotePropertiesSaver>(userService, auth, authModel, database, preferences);
        // A second saver over the same preferences plays the next start of the game. One tick
        // after Initialize() is all it gets directly before the record is checked.
        next->Initialize();
        next->Tick();
        EXPECT_EQ(Remote("UserLevel", 10 * run + 1), Json(10 * run + 1)) << run;
        auto record = Record();
        EXPECT_EQ(record["Gone"], Json()) << run;
        EXPECT_EQ(record["segments"], Json("Payer")) << run;
        EXPECT_EQ(record["UserCoins"], Json(run)) << run;
        // Gives requests that are still under way time to end before the next run changes the
        // switches.
        Pass(6);
    }
}

TEST_F(CloudSave, WaitsWhenThePlayerHasGoneOnElsewhere)
{
    // Returns what the cloud holds after the flush, not what was set, so a refused change shows as
    // the older level.
    auto change = [&](int level)
    {
        preferences.SetInt("UserLevel", level);
        Ended(saver.FlushAsync());
        return Record()["UserLevel"];
    };
    EXPECT_EQ(change(2), Json(2));
    EXPECT_EQ(change(3), Json(3));
    auto elsewhere = Json::Object({{"UserLevel", 9}, {"updated_at", "5"}, {"updated_by", "x"}, {"segments", "Payer"}});
    Ended(userService.UpdateRemoteUserAsync(elsewhere, {}));
    // The record now carries another writer's mark, so the flush leaves its 9 alone. It also sets
    // the two user ids apart, which holds back further changes, and brings the segments from the
    // record into the local state.
    EXPECT_EQ(change(4), Json(9));
    EXPECT_NE(authModel.UserId(), auth.UserId()) << "they are asked";
    EXPECT_EQ(userService.BuildLocalSnapshot()["segments"], Json("Payer")) << "whichever they keep";

    // Until they have taken it over.
    userService.UpdateLocalUser(Record());
    authModel.SetUserId(auth.UserId());
    EXPECT_EQ(change(10), Json(10));
    EXPECT_EQ(change(11), Json(11));
}

TEST_F(CloudSave, KnowsWhetherThePlayerHasPlayedHere)
{
    auto lastPlayed = [&] { return preferences.GetString(UserService::LastPlayedKey, ""); };
    preferences.SetInt("UserLevel", 2);
    preferences.SetFloat("Rooms.Kitchen.Table.Leg", 0.1f);
    EXPECT_TRUE(saver.HoldsProgress({}));
    EXPECT_NE(lastPlayed(), "");
    Ended(saver.FlushAsync());
    EXPECT_FALSE(saver.HoldsProgress({}));

    // They only look in.
    preferences.SetString(UserService::LastPlayedKey, "5");
    // A session count and earlier segments are written without any play, so they neither count as
    // progress nor move the time of the last play.
    preferences.SetLong("Session.SessionsCount", 7);
    preferences.SetString("PreviousSegments", "Payer");
    EXPECT_FALSE(saver.HoldsProgress({}));
    EXPECT_EQ(lastPlayed(), "5");
    // Goes through text and back, as a record from the cloud would. The 0.1f of the table leg must
    // still compare equal afterwards, or the pass with level 2 would report progress. Level 3
    // differs from the 2 in the record and does count.
    auto record = Json::Parse(userService.BuildLocalSnapshot().Write());
    for (int level : {3, 2})
    {
        preferences.SetInt("UserLevel", level);
        preferences.SetFloat("Rooms.Kitchen.Table.Leg", 0.1f);
        preferences.DeleteKey("Never.There");
        EXPECT_EQ(saver.HoldsProgress(record), level == 3) << "what the account has already is nothing new";
    }
    userService.UpdateLocalUser(record);
    EXPECT_EQ(lastPlayed(), "5") << "it came along";
}

TEST_F(CloudSave, TheRecordComesBackAsItWas)
{
    preferences.SetInt("UserLevel", 7);
    preferences.SetFloat("A.Half", 0.5f);
    preferences.SetString("Rooms.Kitchen.Table.Leg", "oak");
    preferences.SetString("FirebaseMessaging.Token", "this device");
    // The token isn't part of the snapshot, so bringing the record back on another device leaves
    // that device's own token in place.
    auto record = Json::Parse(userService.BuildLocalSnapshot().Write());
    preferences.DeleteAll();
    preferences.SetString("FirebaseMessaging.Token", "another device");
    int updates = 0;
    userService.UserUpdated.Add(this, [&] { updates++; });
    // Three members that don't come back: the first is skipped, while the boolean and the large
    // number are logged. Longs travel as strings, so 5'000'000'000 as a bare number has no
    // matching type.
    record.Set("EnableOfflineMode", "x").Set("Flag", true).Set("Huge", 5'000'000'000);
    userService.UpdateLocalUser(record);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(preferences.GetInt("UserLevel"), 7);
    EXPECT_EQ(preferences.GetFloat("A.Half", 0), 0.5f);
    EXPECT_EQ(preferences.GetString("Rooms.Kitchen.Table.Leg", ""), "oak");
    EXPECT_EQ(preferences.GetString("FirebaseMessaging.Token", ""), "another device");
    EXPECT_FALSE(preferences.HasKey("EnableOfflineMode"));
    EXPECT_THAT(log, testing::HasSubstr("Can't handle saved value, Flag=\"true\""));
    EXPECT_THAT(log, testing::HasSubstr("Can't handle saved value, Huge=\"5000000000\""));
}

TEST_F(CloudSave, NobodyReadsOrWritesAnothersRecord)
{
    auto first = auth.UserId();
    preferences.SetInt("UserLevel", 2);
    Pass(1);
    accounts.SignOut();
    // With nobody signed in this fails without reaching the failure counters. The three calls
    // after the new sign-in do reach them: the one whose last argument is false makes quiet 1, the
    // two with true make told 2.
    EXPECT_THROW(Ended(userService.UpdateRemoteUserAsync(Json::Object(), {})), std::runtime_error);
    Forget(accounts.SignInAsGuestAsync());
    EXPECT_THROW(Ended(userService.GetUserSnapshotAsync(first, {}, false)), std::exception);
    EXPECT_THROW(Ended(database.SetAsync("users", first, Json::Object(), {}, true)), std::exception);
    EXPECT_THROW(Ended(database.GetSnapshotAsync("..", auth.UserId(), {}, true)), std::exception);
    EXPECT_EQ(quiet, 1);
    EXPECT_EQ(told, 2);
    EXPECT_EQ(Record(), Json());
}

TEST(DeviceKeys, AreThoseOfTheirFeatures)
{
    // Most keys are taken from the features themselves, so renaming one there without updating the
    // list of device keys fails here.
    for (auto key : {AuthModel::UserIdKey, PushNotificationAnalyticsTracker::FirebaseMessagingTokenPlayerPrefsKey,
                     DebugAnalyticsLoggingConfiguration::EventsDebugLogEnabledPlayerPrefsKey,
                     EnvironmentsConfig::ActiveEnvironmentIndexPlayerPrefsKey, DravoLogger::PlayerPrefsKey,
                     SoundsManager::SoundsEnabledKey, SoundsManager::MusicEnabledKey, "LevelsMilestone.NotificationId",
                     "RaceEvent.EventStartNotificationIds"})
        EXPECT_TRUE(IsDeviceKey(key)) << key;
    EXPECT_FALSE(IsDeviceKey("UserLevel"));
}

TEST(Snapshots, OneKeyRunsThroughAnother)
{
    using Changes = OrderedMap<std::string, Json>;
    auto build = UserService::BuildNestedSnapshot;
    // A member can't be both a value and an object. The shorter key wins, whichever comes first,
    // and "A.B" is dropped.
    EXPECT_EQ(build({{"A.B", 1}, {"A", 2}}), Json::Parse(R"({"A": 2})"));
    EXPECT_EQ(build({{"A", 2}, {"A.B", 1}, {"C", 3}}), Json::Parse(R"({"A": 2, "C": 3})")) << "the others are saved";
    // A deleted "A" doesn't stand in the way of "A.B". No changes at all give an empty object, not
    // null.
    EXPECT_EQ(build({{"A", DeletedMember}, {"A.B", 1}}), Json::Parse(R"({"A": {"B": 1}})"));
    EXPECT_EQ(build(Changes()), Json::Object());
}
}
}
