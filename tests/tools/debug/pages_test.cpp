/*
 * Works the pages of the debug console by the names of their options and checks what happens in
 * the running game. Find fetches an option from a page, Read and Press use it, and the tests call
 * set themselves where a value is to change. The last test leaves the pages aside and goes through
 * the keyboard, where the order of presses, releases and frames decides whether a hotkey counts.
 */
#include "analytics/sessions/sessions_analytics_model.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "foundation/loading/loading_controller.h"
#include "grid/bubble_level.h"
#include "level/records/succeeded_levels_model.h"
#include "level/session/bubble_level_model.h"
#include "shooting/aim/aim_line_debug_util.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"
#include "tools/debug/debug_options_model.h"
#include "tools/debug/level_debug_options_model.h"
#include "tools/debug/player_prefs_debug_options_model.h"
#include "tools/debug/succeeded_levels_debug_options_model.h"
#include "tools/debug/system_debug_options_model.h"
#include "tools/debug/time_debug_options_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class DebugPages : public testing::Test
{
protected:
    DebugPages()
        : player(5)
    {
        player.WaitForTurn();
    }

    template <class Page>
    ConsoleOption Find(std::string_view name)
    {
        for (auto& option : player.Get<Page>().ConsoleOptions())
            if (option.name == name)
                return option;
        // An option that was renamed fails the test here, with the name that was sought.
        throw std::invalid_argument(std::string(name));
    }
    template <class Page>
    std::string Read(std::string_view name)
    {
        // Throws if the option holds something other than text.
        return std::get<std::string>(Find<Page>(name).get());
    }
    template <class Page>
    void Press(std::string_view name)
    {
        Find<Page>(name).press();
    }
    // Init has to appear before its end means anything. With the second wait alone, the scene that
    // is still open would pass for a finished start.
    void WaitForStart()
    {
        player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::Init; });
        player.WaitFor([] { return SceneManager::ActiveName() != SceneNames::Init; });
    }

    // Declared before the player, so it is in use before the game starts and until the player is
    // gone.
    ClockInUse<EngineDateTimeProvider> clock;
    Player player;
};

TEST_F(DebugPages, ChangeThePlayerAndTheLevel)
{
    auto& user = player.Get<IUserModel>();
    // Any number is taken, even one without a level; only the name below tells that it doesn't
    // exist.
    Find<DebugOptionsModel>("Level").set(std::int64_t{999});
    EXPECT_EQ(user.UserLevel(), 999);
    EXPECT_EQ(Read<DebugOptionsModel>("Level Name"), "Level 999 is not available");
    Find<DebugOptionsModel>("Level").set(std::int64_t{7});
    EXPECT_EQ(Read<DebugOptionsModel>("Level Name"), "level_7");
    Find<DebugOptionsModel>("Coins").set(std::int64_t{123});
    EXPECT_EQ(user.UserCoins(), 123);

    // Two shots left make the retry visible: more than two can only mean that the level has begun
    // anew.
    Find<LevelDebugOptionsModel>("ShotsLeft").set(std::int64_t{2});
    EXPECT_EQ(player.ShotsLeft(), 2);
    Press<LevelDebugOptionsModel>("RetryLevel");
    player.WaitFor([&] { return player.IsInLevel() && player.ShotsLeft() > 2; });
    // The retry follows the level set above, not level 5, in which the fixture began.
    EXPECT_EQ(player.Get<LevelsModel>().LevelId, 7);
    player.WaitForTurn();
    Press<LevelDebugOptionsModel>("ShowLevelSuccess");
    player.WaitFor([&] { return player.Sees("Continue"); });
}

TEST_F(DebugPages, CountDaysAcrossNewYear)
{
    struct Fixed : EngineDateTimeProvider
    {
        DateTime Now() const override { return {2027, 1, 2, 12}; }
        DateTime UtcNow() const override { return Now(); }
    };
    ClockInUse<Fixed> fixed;
    player.Get<ISessionsAnalyticsModel>().SetFirstSessionDate(DateTime(2026, 12, 30, 12, 0, 0, DateTimeKind::Utc));
    auto days = Find<DebugOptionsModel>("FirstSessionDateForAnalytics");
    // From noon on 30 December to noon on 2 January are three days. Subtracting the days of the
    // year would give 2 - 364 = -362.
    EXPECT_EQ(std::get<std::int64_t>(days.get()), 3);
    // Setting the days moves the stored date back, and reading counts from it again.
    days.set(std::int64_t{40});
    EXPECT_EQ(std::get<std::int64_t>(days.get()), 40);
}

TEST_F(DebugPages, ShiftTheClockForEverybody)
{
    auto before = DateTimeProvider::Instance->Now();
    Press<TimeDebugOptionsModel>("+1d");
    Press<TimeDebugOptionsModel>("+1d");
    Press<TimeDebugOptionsModel>("-1h");
    auto shift = DateTimeProvider::Instance->Now() - before;
    // Twice 24 hours less one is 47. The tolerance of six minutes covers the time the test itself
    // takes.
    EXPECT_NEAR(shift.TotalHours(), 47, 0.1);

    // The same label on another page: this one moves the day on which level 5 was completed and
    // leaves the clock alone. The expected day is counted from the clock as already shifted.
    Press<SucceededLevelsModelDebugOptionsModel>("+1d");
    EXPECT_EQ(player.Get<IPlayerPrefsRepository>().TryGetDateTime(SucceededLevelsModelPrefsKeys::GetCompletionDate(5)),
              DateTimeProvider::Instance->Now().Date() + TimeSpan::FromDays(1));
}

TEST_F(DebugPages, WriteAnySavedValue)
{
    auto set = [this](PlayerPrefsType type, const std::string& text)
    {
        // Key and type come first, because writing the value uses both.
        Find<PlayerPrefsDebugOptionsModel>("Key").set(std::string("Test.Value"));
        Find<PlayerPrefsDebugOptionsModel>("Type").set(static_cast<std::int64_t>(type));
        Find<PlayerPrefsDebugOptionsModel>("Value").set(text);
    };
    auto& preferences = player.Get<IPlayerPrefsRepository>();
    set(PlayerPrefsType::Float, "2.5");
    EXPECT_EQ(preferences.GetFloat("Test.Value", 0), 2.5f);
    EXPECT_EQ(Read<PlayerPrefsDebugOptionsModel>("Value"), "2.5");
    // The text doesn't fit the type, so nothing is written and the float from before stays.
    EXPECT_THROW(set(PlayerPrefsType::Int, "2.5"), std::invalid_argument);
    EXPECT_EQ(preferences.GetFloat("Test.Value", 0), 2.5f);
}

TEST_F(DebugPages, LetTheGameStartAnew)
{
    Press<SystemDebugOptionsModel>("Dev1");
    EXPECT_EQ(Read<SystemDebugOptionsModel>("Active"), "Dev1");
    WaitForStart();
    Press<DebugOptionsModel>("c");
    WaitForStart();
    EXPECT_EQ(player.Get<IUserModel>().UserABGroup(), "c");
    Press<SystemDebugOptionsModel>("ClearSaves");
    // The agreement went with the saves, so the start stops to ask for it again.
    player.Press("Agree");
    WaitForStart();
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 1);
}

TEST_F(DebugPages, HaveHotkeysThatNeedAHeldKey)
{
    // A frame passes after the press and another after the release, so the game sees both.
    auto type = [](Key key)
    {
        Input::PressKey(key);
        FrameLoop::Step();
        Input::ReleaseKey(key);
        FrameLoop::Step();
    };
    type(Key::L);
    type(Key::A);
    // Time for a change of scene to show, had the bare L begun one.
    player.Wait(1);
    EXPECT_TRUE(player.IsInLevel());
    EXPECT_FALSE(AimLineDebugUtil::DebugEnabled);

    Input::PressKey(Key::LeftControl);
    FrameLoop::Step();
    // The press of A and the release of Control fall into the same frame, yet Control was down
    // when A was pressed, so the hotkey counts.
    Input::PressKey(Key::A);
    Input::ReleaseKey(Key::LeftControl);
    FrameLoop::Step();
    Input::ReleaseKey(Key::A);
    // Reads the flag and clears it in one go, so the next check starts from false.
    EXPECT_TRUE(std::exchange(AimLineDebugUtil::DebugEnabled, false))
        << "whichever key is let go first, however quickly";
    Input::PressKey(Key::LeftControl);
    FrameLoop::Step();
    // No frame passes between this release and the press of A, so only the order of the two events
    // tells that Control was up.
    Input::ReleaseKey(Key::LeftControl);
    type(Key::A);
    EXPECT_FALSE(AimLineDebugUtil::DebugEnabled) << "it was let go before";
    Input::PressKey(Key::LeftControl);
    type(Key::G);
    EXPECT_TRUE(player.Get<BubbleLevel>().BubbleContainer().Find("DebugGrid"));
    player.KeepPicture("grid_numbers");
    // L sets off for the lobby and E follows right behind. The editor has to win, and the loading
    // begun for the lobby must not stay open.
    type(Key::L);
    type(Key::E); // meant at first
    player.WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    EXPECT_FALSE(player.Get<LoadingController>().IsLoading()) << "nobody waits for a lobby that was left";
    Input::ReleaseKey(Key::LeftControl);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}
}
}
