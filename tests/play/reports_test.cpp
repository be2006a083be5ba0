/*
 * Plays levels and the lobby, then checks what the game told about them. Most tests read
 * reports.jsonl in the data folder: the fixture keeps how far it has read, so a test can drop what
 * came before, act, and then look at the new records alone. Records are searched by their message,
 * and the newest one counts. Other tests go round that file: they listen to the log itself, count
 * changed preferences, or watch the player's list of errors.
 */
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/features/features_model.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "round/settings/level_game_settings_popup_controller.h"
#include "services/service_switches.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <map>
#include <ranges>
#include <thread>

namespace velmora
{
namespace
{
using testing::Contains;
using testing::IsEmpty;
using testing::Not;

// Reads what a developer reads: the log of all that the game reports.
class Reports : public testing::Test
{
protected:
    // What the logs server got since the last time.
    std::vector<Json> Take()
    {
        std::vector<Json> records;
        auto text = ReadText(DataFolder() / "reports.jsonl");
        // The exchange hands out the old offset and stores the new end in one go: after a first
        // read of 500 characters the next call starts at 500. The file may only grow within a
        // test, because substr throws if the offset lies beyond the end.
        for (auto line : Split(std::string_view(text).substr(std::exchange(_read, text.size())), '\n'))
            if (!line.empty())
                if (auto report = Json::Parse(line); report.Get<std::string>("to") == "logs")
                    records.push_back(report["record"]);
        return records;
    }
    static std::vector<std::string> Names(const std::vector<Json>& records)
    {
        std::vector<std::string> names;
        for (auto& record : records)
            names.push_back(record.Get<std::string>("message"));
        return names;
    }
    // The latest.
    static Json Find(const std::vector<Json>& records, const std::string& name)
    {
        for (auto& record : records | std::views::reverse)
            if (record.Get<std::string>("message") == name)
                return record;
        // Throwing ends the test with the missing name, so callers can read fields from the result
        // without checking it first.
        throw std::runtime_error("No " + name);
    }

private:
    std::size_t _read = 0;
};

TEST_F(Reports, TellAWonLevelFromItsStartToItsWindow)
{
    Player player(2);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Wait(2);
    auto records = Take();
    std::vector<std::string> story;
    // Shots and swaps depend on how the level is played, so they are left out. The matcher below
    // asks only that the named reports are there; it looks neither at their order nor at further
    // ones.
    for (auto& name : Names(records))
        if (name != "FiringBubble" && name != "FiredBubble" && name != "ShooterBubbleSwapped")
            story.push_back(name);
    EXPECT_THAT(story, testing::IsSupersetOf({"LevelStart", "SceneLoaded", "IntroFinished", "LevelSuccess",
                                              "GoodsEarned", "PopupOpened"}));
    auto won = Find(records, "LevelSuccess");
    EXPECT_EQ(won.Get<int>("level_id"), 2);
    EXPECT_EQ(won.Get<std::string>("scene_name"), "Level");
    EXPECT_GT(won.Get<int>("shots_used"), 0);
    EXPECT_EQ(Find(records, "GoodsEarned").Get<std::string>("sub_reason"), "level_success");
    EXPECT_EQ(Find(records, "PopupOpened").Get<std::string>("popup_name"), "level_complete_popup");
    EXPECT_THAT(player.errors, IsEmpty());
}

// So that a developer sees at once when something is wrong. That no server offers tables is told, too.
TEST(Log, AUsualSittingWarnsOfNothing)
{
    std::vector<std::string> problems;
    // Listening starts before the player exists, so that warnings from the first start are caught
    // as well.
    auto listener = NoteLog(problems);
    Player player(1);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.GoHome();
    player.RestartGame();
    player.WaitForLobby();
    player.Wait(12);
    player.GoHome();
    player.Wait(1);
    // These two kinds of lines are expected in a sitting like this one; whatever else is left over
    // fails the test.
    std::erase_if(problems, [](auto& line)
                  { return line.contains("embedded version will be used") || line.contains("in dev mode"); });
    EXPECT_THAT(problems, IsEmpty());
}

TEST_F(Reports, TellOfALevelThatIsGivenUpInTheSettings)
{
    Player player(2);
    player.WaitForTurn();
    player.Press("LevelSettingsButton(Clone)");
    player.Wait(1);
    // The result is thrown away on purpose: this moves the read position, so that the reports
    // below come from the settings window and not from opening the level.
    Take();
    player.Press(*player.Get<LevelGameSettingsPopupController>().ViewSceneObject().Find("Frame/Music/Switch"));
    player.Press("Leave level");
    player.Wait(1);
    auto records = Take();
    EXPECT_EQ(Find(records, "PopupClicked").Get<std::string>("button_clicked"), "disable_music_button");
    auto quit = Find(records, "LevelQuit");
    EXPECT_EQ(quit.Get<int>("level_id"), 2);
    EXPECT_EQ(quit.Get<int>("streak_number"), 0);
    EXPECT_THAT(player.errors, IsEmpty());
}

// Somebody in the lobby.
class ReportsOfTheLobby : public Reports
{
protected:
    ReportsOfTheLobby()
    {
        player.WaitForTurn();
        player.GoHome();
        player.Wait(2);
        // Starting the game and going home leave reports of their own. They are skipped here, so
        // each test begins with an empty list.
        Take();
    }
    Player player{5};
};

TEST_F(ReportsOfTheLobby, TellWhatWasBoughtAndWhere)
{
    player.Press("Plus");
    player.Press("4.99 USD");
    player.Press("Approve");
    player.Press("Great!");
    auto records = Take();
    auto paid = Find(records, "PaymentSuccess");
    EXPECT_EQ(paid.Get<std::string>("package_id"), "bundle_sunny");
    EXPECT_TRUE(paid["purchased_product"].IsNull()) << "this is for the attribution service alone";
    // Only reports of the payment window stay. A record without a popup_name reads as an empty
    // string and goes too, which is why the payment was looked up before this.
    std::erase_if(records, [](auto& record) { return record.Get("popup_name", "") != "payment_page_window"; });
    EXPECT_THAT(Names(records), testing::ElementsAre("PopupOpened", "PopupClicked"));
    EXPECT_EQ(records[0].Get<std::string>("trigger"), "coins_button");
    EXPECT_EQ(records[1].Get<std::string>("button_clicked"), "buy_button");
    EXPECT_EQ(records[1].Get<std::string>("package_id"), paid.Get<std::string>("package_id"));
}

TEST_F(ReportsOfTheLobby, TellOfTapsThatNothingAnswers)
{
    auto nothing = "No event sent but user made activity";
    auto tap = [&](Vec2 place)
    {
        player.Tap(place);
        // Two kinds of time pass here: 750 ms on the machine, then half a second through the
        // player. The reports are taken only afterwards, so that a late one still belongs to this
        // tap.
        std::this_thread::sleep_for(std::chrono::milliseconds(750));
        player.Wait(0.5);
        return Names(Take());
    };
    EXPECT_THAT(tap({0, 5}), Contains(nothing));
    auto& tasks = player.Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object();
    // The counterpart: a tap in the middle of a real button is answered, so the complaint must not
    // appear.
    EXPECT_THAT(tap(tasks.ToWorld(tasks.LocalRect().Center())), Not(Contains(nothing)));
}

TEST_F(ReportsOfTheLobby, TellEveryTapWhenThatIsWanted)
{
    player.Get<IFeaturesModel>().SetFeatureEnabled(FeatureType::TrackInput, true);
    player.Tap({0, 0});
    auto records = Take();
    std::erase_if(records, [](auto& record) { return record.Get("message", "") != "ScreenTap"; });
    ASSERT_EQ(records.size(), 2u);
    EXPECT_EQ(records[0].Get<std::string>("state"), "Began");
    EXPECT_EQ(records[1].Get<std::string>("state"), "Ended");
    // The tap went to 0, 0 and is reported as 5, 8, so reports don't use the coordinates that Tap
    // takes.
    EXPECT_EQ(records[1]["coordinate"].Write(), R"({"x":5,"y":8})");
}

// The disk has a rest while nothing happens, though the time runs on.
TEST_F(ReportsOfTheLobby, LittleIsSavedWhileNothingHappens)
{
    std::map<std::string, int> saved;
    auto& changed = player.Get<IPlayerPrefsRepository>().PreferenceChanged;
    // The address of the map serves as the key for removing the listener. That has to happen
    // before the test ends, because the player outlives the map that the listener writes to.
    changed.Add(&saved, [&](auto& key, auto&) { saved[key]++; });
    player.Wait(10);
    changed.Remove(&saved);
    for (auto& [key, times] : saved)
        EXPECT_LE(times, 10) << key;
}

// One that leads to the next would fill the log for ever.
TEST_F(ReportsOfTheLobby, AnErrorIsToldOnceWhenNobodyCanBeReached)
{
    for (auto* service : services::ServiceSwitches::All())
        service->isOffline = true;
    LogError("Something broke");
    player.Wait(1);
    // The first second may bring errors that follow from the services being away. After that the
    // count has to stand still: if failing to send an error were itself told as an error, it would
    // go on growing.
    auto soon = player.errors.size();
    player.Wait(10);
    EXPECT_EQ(player.errors.size(), soon);
}
}
}
