#include "engine/base/assets.h"
#include "engine/drawing/screen.h"
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "engine/time/clock.h"
#include "services/notification_center.h"
#include "tests/engine/fake_program.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace services;
using testing::HasSubstr;
using enum services::NotificationStatus;

namespace
{
// Time stands still here until Pass moves it, so notifications come due exactly when a test wants
// them to.
struct HandClock : IClock
{
    DateTime now{2024, 3, 1, 12, 0, 0, DateTimeKind::Utc};
    DateTime UtcNow() const override { return now; }
    double SecondsSinceStart() const override { return 0; }
};

class Notifications : public testing::Test
{
protected:
    Notifications() { SetAssetsFolder(VELMORA_ASSETS); }
    ~Notifications() override
    {
        Clock::Instance = _usual;
        Screen::IsSeen = false;
    }
    // With 0 minutes it is due at the next Update. The text holds characters that need escaping on
    // their way to the desktop.
    Notification In(int minutes, bool goesWhenOpened = true) const
    {
        return {.channel = "Lives",
                .title = "Full",
                .text = "5 < 6 & \\n",
                .icon = "small_icon_0",
                .time = clock->now.ToLocal() + TimeSpan::FromMinutes(minutes),
                .goesWhenOpened = goesWhenOpened,
                .data = "{\"MessageID\":1}"};
    }
    void Pass(int minutes) { clock->now += TimeSpan::FromMinutes(minutes); }
    // The desktop's answers take their time.
    void UpdateUntil(const std::function<bool()>& moment)
    {
        // This waits in real time, at least five seconds before it gives up, because the hand
        // clock doesn't move on its own.
        for (int i = 0; i < 5000 && !moment(); i++)
        {
            center->Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(moment());
    }

    TemporaryFolder folder;
    std::shared_ptr<HandClock> clock = std::make_shared<HandClock>();
    std::optional<NotificationCenter> center{std::in_place, folder.Path() / "notifications.json"};

private:
    // The exchange needs clock, so it has to be declared below it. What it gives back is kept for
    // the destructor.
    std::shared_ptr<IClock> _usual = std::exchange(Clock::Instance, clock);
};

TEST_F(Notifications, AreKeptAndComeDueAlsoWhereNobodySeesThem)
{
    FakeProgram desktop("notify-send");
    center->AddChannel({"Lives", "Lives", "old"});
    // The channel is known by its id, so this second one changes nothing and "old" stays.
    center->AddChannel({"Lives", "Other", "new"});
    int soon = center->Schedule(In(5)), later = center->Schedule(In(60));
    center->Update();
    // The first center is destroyed before the second reads the same file, so what is found from
    // here on came from the disk. Listeners don't survive this, which is why Arrived is joined
    // afterwards.
    center.emplace(folder.Path() / "notifications.json");
    ASSERT_EQ(center->Channels().size(), 1u);
    EXPECT_EQ(center->Channels()[0].description, "old");
    EXPECT_EQ(center->StatusOf(soon), Scheduled);

    std::vector<int> arrived;
    center->Arrived.Add(&arrived, [&](int id) { arrived.push_back(id); });
    Pass(5);
    // Update isn't called here: being put away is enough to bring the due one in.
    Application::PutAway.Raise();
    EXPECT_THAT(arrived, testing::ElementsAre(soon));
    EXPECT_EQ(center->StatusOf(soon), Delivered);
    EXPECT_EQ(center->StatusOf(later), Scheduled);
    center->Cancel(later);
    center->Cancel(12345);
    EXPECT_EQ(center->StatusOf(later), Unknown);
    center->CancelAll();
    EXPECT_EQ(center->StatusOf(soon), Unknown);
    EXPECT_GT(center->Schedule(In(5)), later) << "numbers don't come again";
    EXPECT_FALSE(desktop.WasCalled());
}

TEST_F(Notifications, AreShownByTheDesktopAndBringTheGameBack)
{
    Screen::IsSeen = true;
    FakeProgram desktop("notify-send", "7\\ndefault\\n");
    int id = center->Schedule(In(0));
    center->Update();
    auto words = desktop.WaitForWords();
    // The signs < and & become entities and the backslash is doubled, so the text arrives as it
    // was written.
    EXPECT_THAT(words, HasSubstr("|--|Full|5 &lt; 6 &amp; \\\\n|"));
    EXPECT_THAT(words, HasSubstr("/small_icon_0.svg|"));
    UpdateUntil([&] { return center->LastOpened().has_value(); });
    EXPECT_EQ(center->LastOpened()->data, "{\"MessageID\":1}");
    EXPECT_EQ(center->StatusOf(id), Unknown);
}

TEST_F(Notifications, DismissedOnesGoAndThoseThatCouldNotBeShownStay)
{
    Screen::IsSeen = true;
    int shown = 0;
    {
        FakeProgram desktop("notify-send", "7\\n");
        shown = center->Schedule(In(0, false));
        center->Update();
        UpdateUntil([&] { return center->StatusOf(shown) == Unknown; });
    }
    FakeProgram noDaemon("notify-send", "0\\n");
    int unseen = center->Schedule(In(0));
    center->Update();
    noDaemon.WaitForWords();
    // An answer of 0 changes nothing that could be waited for, so it gets a fixed pause to arrive
    // before Update collects it.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    center->Update();
    EXPECT_EQ(center->StatusOf(unseen), Delivered);
    EXPECT_FALSE(center->LastOpened());
}

TEST_F(Notifications, OfThoseThatCameDueInTheMachinesSleepTheLatestIsShown)
{
    Screen::IsSeen = true;
    FakeProgram desktop("notify-send", "7\\n");
    // They are scheduled for minutes 1, 3 and 2, so the latest isn't the last one added. After
    // five minutes all are due in one Update, and the dismissal may remove only the one of minute
    // 3.
    int friday = center->Schedule(In(1)), sunday = center->Schedule(In(3)), saturday = center->Schedule(In(2));
    Pass(5);
    UpdateUntil([&] { return center->StatusOf(sunday) == Unknown; }); // the player has dismissed it
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    center->Update();
    EXPECT_EQ(center->StatusOf(friday), Delivered);
    EXPECT_EQ(center->StatusOf(saturday), Delivered);
}

TEST_F(Notifications, CancelledAsItArrivesOneIsNeverShown)
{
    Screen::IsSeen = true;
    FakeProgram desktop("notify-send");
    // The listener cancels from within Update, so Arrived must come before the desktop is called,
    // and the center must bear losing an entry at that point.
    center->Arrived.Add(this, [&](int id) { center->Cancel(id); });
    center->Schedule(In(0));
    center->Update();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_FALSE(desktop.WasCalled());
}

TEST_F(Notifications, ABrokenFileCostsOnlyWhatItHeld)
{
    std::string problems;
    // The listener has to be there before the center is built, since that is when the file is read
    // and the loss is logged.
    auto listener = NoteLog(problems);
    WriteFile(folder.Path() / "broken.json", "{\"lastId\": 3, \"notifications\": [{}]}");
    center.emplace(folder.Path() / "broken.json");
    EXPECT_THAT(problems, HasSubstr("notifications of before are lost"));
    EXPECT_EQ(center->StatusOf(center->Schedule(In(1))), Scheduled);
}
}
