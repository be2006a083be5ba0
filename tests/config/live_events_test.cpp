#include "config/live_events/active_time_limited_event_controller.h"
#include "config/live_events/time_limited_event_config_initializer.h"
#include "tests/config/written_tables.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;

namespace
{
// A live event with nothing of its own.
class Schedule : public TimeLimitedEventConfigService<EventRawConfig, EventConfig>
{
public:
    explicit Schedule(IPlayerPrefsRepository& preferences)
        : TimeLimitedEventConfigService("Test.ForceEventActive", preferences)
    {
    }
    EventConfig ProduceConfigFromRaw(DateTime startDate, const EventRawConfig& rawConfig) const override
    {
        return {false, startDate.Ticks(), startDate, *rawConfig.Duration};
    }
    EventConfig ProduceDefaultConfig(std::int64_t eventId) const override { return {false, eventId}; }
};

class Joined : public TimeLimitedEventModel<EventRawConfig, EventConfig>
{
public:
    using TimeLimitedEventModel::TimeLimitedEventModel;
    std::string ActiveEventIdPlayerPrefsKey() const override { return "Test.ActiveEventId"; }
    void ResetData() override { SetLastJoinedEventId(InActiveEventId); }
    void InitDefaultData() override {}
};

class Controller : public ActiveTimeLimitedEventController<EventRawConfig, EventConfig>
{
public:
    using ActiveTimeLimitedEventController::ActiveTimeLimitedEventController;
    bool IsAutoJoin() const override { return autoJoin; }
    bool autoJoin = false;
};

class LiveEvents : public Clocks
{
protected:
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    Schedule schedule{preferences};

    void Read(const std::string& rows)
    {
        schedule.SetConfigurations(
            CSVParser::Parse<EventRawConfig>("start_date,end_date,duration,recurrence\n" + rows, "event.csv"));
    }
    void Weekly() { Read("2024-01-01 00:00,2024-02-01 00:00,2.00:00:00,7.00:00:00"); }
    std::vector<int> NextDays(int count) const
    {
        std::vector<int> days;
        for (auto& config : schedule.GetNextConfig(count))
            days.push_back(config.StartDate.Day());
        return days;
    }
};

TEST_F(LiveEvents, ComeAgainUntilTheirSeriesEnds)
{
    Weekly();
    struct Case
    {
        DateTime now;
        std::optional<int> day; // of the present occurrence's start
        bool isActive;
    };
    for (auto [now, day, isActive] :
         {Case{{2023, 12, 31, 23, 59}, {}, false}, Case{{2024, 1, 1}, 1, true}, Case{{2024, 1, 3}, 1, false},
          Case{{2024, 1, 3, 12}, 1, false}, Case{{2024, 1, 8}, 8, true}, Case{{2024, 1, 30, 12}, 29, true},
          Case{{2024, 1, 31}, {}, false}})
    {
        clock->now = now;
        auto config = schedule.GetActiveConfig();
        ASSERT_EQ(config.has_value(), day.has_value()) << now.ToIso();
        if (!config)
            continue;
        EXPECT_EQ(config->StartDate.Day(), day) << now.ToIso();
        EXPECT_EQ(config->IsActive(), isActive) << now.ToIso();
        EXPECT_EQ(schedule.GetConfig(config->Id).StartDate, config->StartDate);
    }
    clock->now = {2024, 1, 30, 12};
    EXPECT_EQ(schedule.GetActiveConfig()->TimeLeftToEndEvent(), TimeSpan::FromHours(12));
    EXPECT_EQ(schedule.GetConfig(5).Duration, TimeSpan()) << "an id that the schedule forgot";
    EXPECT_EQ(schedule.GetConfig(-1).Id, -1);
}

TEST_F(LiveEvents, AreKnownAheadOfTime)
{
    Weekly();
    clock->now = {2024, 1, 10};
    EXPECT_THAT(NextDays(3), ElementsAre(15, 22, 29));
    EXPECT_THAT(NextDays(0), ElementsAre(15));
    clock->now = {2024, 1, 15};
    EXPECT_THAT(NextDays(9), ElementsAre(22, 29)) << "one that starts now isn't next";
    clock->now = {2023, 1, 1};
    EXPECT_THAT(NextDays(2), ElementsAre(1, 8));

    Read("2024-01-05 00:00,2024-01-06 00:00,2.00:00:00,0\n" // once, and longer than its series
         "2024-01-02 00:00,,1.00:00:00,1.00:00:00\n"        // no end: no series
         "2024-01-03 00:00,2024-01-05 00:00,1.00:00:00,1.00:00:00");
    EXPECT_THAT(NextDays(9), ElementsAre(5, 3, 4)) << "row by row";
    clock->now = {2024, 1, 6, 12};
    EXPECT_TRUE(schedule.GetActiveConfig()->IsActive());
}

TEST_F(LiveEvents, ShowWhileTheyAreOnAndLongerWhenJoined)
{
    Weekly();
    Joined joined(user, schedule, preferences);
    ActiveTimeLimitedEventModel<EventRawConfig, EventConfig> active(schedule);
    auto container = Container::Create("Lobby");
    SignalBus::Install(*container);
    auto& signals = container->Resolve<SignalBus>();
    signals.Declare<LobbyInitializedSignal>();
    TimeTicker ticker;
    auto owner = Make<Controller>(active, joined, signals, ticker);
    auto& controller = *owner;
    std::string log;
    active.Activated.Add(this, [&] { log += "on "; });
    active.Deactivated.Add(this, [&] { log += "off "; });
    active.Finished.Add(this, [&] { log += "finished "; });
    auto at = [&](DateTime now)
    {
        clock->now = now;
        ticker.Tick();
        return std::exchange(log, "");
    };

    clock->now = {2024, 1, 1, 1};
    controller.Initialize();
    signals.Fire(LobbyInitializedSignal{});
    EXPECT_EQ(at({2024, 1, 2}), "on ");
    EXPECT_EQ(at({2024, 1, 3}), "off ") << "its time is over, and nobody joined";
    EXPECT_EQ(at({2024, 1, 4}), "");
    EXPECT_EQ(at({2024, 1, 8}), "on ");

    joined.JoinEvent(*active.ActiveEventId());
    EXPECT_EQ(at({2024, 1, 10}), "finished ");
    EXPECT_EQ(at({2024, 1, 16}), "") << "it stays until the player has seen the end";
    joined.FinishEvent();
    EXPECT_EQ(at({2024, 1, 16, 1}), "off on ");

    controller.autoJoin = true;
    EXPECT_EQ(at({2024, 1, 22}), "off on ");
    joined.JoinEvent(*active.ActiveEventId());
    Read("");
    EXPECT_EQ(at({2024, 1, 22, 1}), "") << "who has joined goes on, whatever becomes of the schedule";
    joined.FinishEvent();
    EXPECT_EQ(log, "off ") << "but can't join again what is no longer meant for them";
    log.clear();
    owner.reset();
    EXPECT_EQ(at({2024, 1, 25}), "");
    container->Dispose();
}

TEST_F(LiveEvents, CanBeForced)
{
    Weekly();
    preferences.SetInt("Test.ForceEventActive", 0);
    clock->now = {2024, 1, 5};
    EXPECT_TRUE(schedule.GetActiveConfig()->IsActive());
    clock->now = {2024, 3, 1};
    EXPECT_FALSE(schedule.GetActiveConfig());
}

// ---- From the table to the schedule

class Initializer : public TimeLimitedEventConfigInitializer<EventRawConfig>
{
public:
    using TimeLimitedEventConfigInitializer::TimeLimitedEventConfigInitializer;
    std::vector<EventRawConfig> BuildEventConfiguration(std::vector<EventRawConfig> rows) const override
    {
        return rows;
    }
    bool EventCustomValidation(const EventRawConfig& row) const override { return row.Duration != TimeSpan(); }
};

TEST_F(LiveEvents, TakeTheRowsThatMakeSense)
{
    WrittenTables tables;
    tables.texts["event.csv"] = "start_date,end_date,duration,recurrence\n"
                                "2024-01-01 00:00,2024-02-01 00:00,1.00:00:00,-1.00:00:00\n"
                                "2024-01-02 00:00,2024-02-01 00:00,0,1.00:00:00\n"
                                "2024-01-02 00:00,2024-02-01 00:00,3000000,1.00:00:00\n" // ends after the year 9999
                                "2024-01-03 00:00,2024-02-01 00:00,1.00:00:00,3000000\n";
    Initializer initializer("event.csv", tables.files, schedule);
    initializer.Initialize();
    ASSERT_EQ(schedule.RawConfigs().size(), 1u);
    clock->now = {2024, 1, 3, 12};
    EXPECT_EQ(schedule.GetActiveConfig()->StartDate.Day(), 3);
    EXPECT_THAT(NextDays(9), ElementsAre()) << "the one after it is beyond the calendar";
}
}
