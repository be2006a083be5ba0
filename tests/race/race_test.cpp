/*
 * Runs the models of the race and its competition controller without the game, on a clock that the
 * tests move and with tables written as text. The fixture fills the tables, Join() enters the
 * active race, and GetCompetitors() brings everybody to where they stand at the clock's time.
 * Ranks are therefore read after such a call, as RankNow() does. ComeBack() replaces the
 * controller but keeps the models, which shows what survives a return to the lobby.
 */
#include "engine/outside/files.h"
#include "level/records/level_vo.h"
#include "race/competition/race_event_competition_controller.h"
#include "race/level/race_event_finish_controller.h"
#include "race/reports/race_event_analytics.h"
#include "tests/config/written_tables.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// A race from 10 o'clock on the 2nd, for two days. The player stands before level 50.
class Race : public Clocks
{
protected:
    Race()
    {
        clock->now = {2026, 1, 2, 12};
        user.SetUserLevel(50);
        // Rows without a start, and the last one that repeats it, add prizes to the race of the
        // first row. It lasts 2 days and comes again every 7.
        Schedule("2026-01-02 10:00,2026-02-01 00:00,2.00:00:00,7.00:00:00,1,Coins,500,\n"
                 ",,,,1,UnlimitedLives,60,\n"
                 ",,,,2,Coins,200,\n"
                 "2026-01-02 10:00,,,,3,Coins,100,\n");
        levelsToBeat.SetConfigurations({Length(5)});
        types.UpdateConfig({Type("Hard", 1)});
        // The hours count from joining, not from midnight. Who joins at 12:00 has rivals that pass
        // 2 levels before 13:00 and 3 more between 14:00 and 15:00, which makes the 5 of the whole
        // race.
        days.UpdateConfig({Day("Hard", {{0, 2}, {2, 3}})});
        // Comes last, so that the controller starts with all tables filled.
        ComeBack();
    }
    ~Race() override { competition->Dispose(); }

    // A pace without a bound is left empty and excludes nobody, so Length(5) suits any pace from
    // level 1 to 1000.
    static RaceEventLevelsToBeatConfiguration Length(int levels, int from = 1, int to = 1000,
                                                     std::optional<float> slowest = {},
                                                     std::optional<float> fastest = {})
    {
        RaceEventLevelsToBeatConfiguration row;
        row.LevelsToBeat = levels;
        row.MinLevel = from;
        row.MaxLevel = to;
        row.MinLevelsPerDay = slowest;
        row.MaxLevelsPerDay = fastest;
        return row;
    }
    static BotTypeEntry Type(const std::string& name, float weight)
    {
        BotTypeEntry entry;
        entry.BotType = name;
        entry.Weight = weight;
        return entry;
    }
    // Written as a table and parsed, so the row takes the same way as those of the game. Hours
    // that aren't named get 0 levels.
    static BotCSVConfiguration Day(const std::string& kind, const std::map<int, int>& levels)
    {
        std::string titles = "bot_level", cells = kind;
        for (int hour = 0; hour < 24; hour++)
        {
            titles += "," + std::to_string(hour);
            cells += "," + std::to_string(levels.contains(hour) ? levels.at(hour) : 0);
        }
        return CSVParser::Parse<BotCSVConfiguration>(titles + "\n" + cells, "bots").at(0);
    }
    // Replaces the whole table, not just adds to it. The titles are put in here, so callers give
    // rows alone.
    void Schedule(const std::string& rows)
    {
        tables.texts[UrlPaths::RaceEventConfig] =
            "start_date,end_date,duration,recurrence,rank,reward_type,reward_amount,reward_grid_item_type\n" + rows;
        RaceEventConfigInitializer(tables.files, schedule).Initialize();
    }
    // Needs a race at the clock's time, as the configuration is used without asking whether there
    // is one.
    void Join() { race.JoinEvent(schedule.GetActiveConfiguration()->Id); }
    // The lobby is left and entered again.
    void ComeBack()
    {
        if (competition)
            competition->Dispose();
        // What the old controller knew by itself is gone now; rivals have to come back from what
        // was saved.
        competition = Make<RaceEventCompetitionController>(race, user, bots, saved);
        competition->Initialize();
    }
    // The player comes first, then the rivals, all counted from the level where the race started.
    // Without a joined race the list is empty.
    std::vector<int> LevelsPassed()
    {
        std::vector<int> levels;
        for (auto& one : competition->GetCompetitors())
            levels.push_back(one->Progress() - race.EventStartLevel());
        return levels;
    }
    // Counts from 0, so 0 is the winner and 4 the last of five. The competitors are asked for
    // first because that is what brings the ranks up to date.
    int RankNow()
    {
        competition->GetCompetitors();
        return race.UserRank();
    }
    // Hands out the notes and empties them, so each check sees what was logged since the one
    // before.
    std::string Problems() { return std::exchange(problems, ""); }

    // Several members are built from ones above them, such as the listener from this text and the
    // race from user and schedule, so their order has to stay.
    std::string problems;
    LogListener listener = NoteLog(problems);
    WrittenTables tables;
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    SucceededLevelsModel succeeded{preferences};
    CommonRemoteConfig settings;
    SegmentationDaysCountConfig daysCount{settings};
    RaceEventConfigService schedule{preferences};
    RaceEventLevelsToBeatConfigurationService levelsToBeat;
    BotTypeConfigurationService types;
    BotsConfigurationService days;
    RaceEventModel race{user, schedule, preferences, levelsToBeat, succeeded, daysCount};
    RaceEventCompetitorsModel saved{preferences};
    CompetitorProvider bots{race, saved, types, days};
    std::shared_ptr<RaceEventCompetitionController> competition;
};

// ---- Tables

TEST_F(Race, HasAPrizeForEachOfThreePlaces)
{
    auto config = schedule.GetActiveConfiguration();
    ASSERT_TRUE(config && config->IsActive());
    // Places are 1 to 3 in the table and 0 to 2 here. A place outside of these has no prizes and
    // is no error.
    auto amounts = [&](int rank)
    {
        std::vector<int> found;
        for (auto& goods : config->GoodsOf(rank))
            found.push_back(goods->Amount());
        return found;
    };
    EXPECT_THAT(amounts(0), ElementsAre(500, 60));
    EXPECT_THAT(amounts(1), ElementsAre(200));
    EXPECT_THAT(amounts(2), ElementsAre(100));
    EXPECT_THAT(amounts(3), IsEmpty());
    EXPECT_THAT(amounts(-1), IsEmpty());
}

TEST_F(Race, IsAsLongAsSuitsThePlayer)
{
    // At a pace of 1.5 the row bounded on both sides, 0 to 2, goes before the one without bounds.
    // A pace of 3 is outside of it, which leaves the 15. A pace of exactly 2 still belongs to the
    // bounded row.
    levelsToBeat.SetConfigurations(
        {Length(7, 1, 50, 1), Length(10, 1, 50, 0, 2), Length(15, 1, 50), Length(0, 60, 70)});
    struct Case
    {
        int level;
        float pace;
        int levels;
    };
    for (auto [level, pace, levels] : {Case{50, 1.5f, 10}, Case{50, 3, 15}, Case{1, 2, 10}})
        EXPECT_EQ(levelsToBeat.GetLevelsToBeat(level, pace), levels) << level << " " << pace;
    // This also empties the notes, so the message found at the end comes from the questions below.
    EXPECT_EQ(Problems(), "");
    EXPECT_EQ(levelsToBeat.GetLevelsToBeat(52, 3), 7) << "the nearest row";
    EXPECT_EQ(levelsToBeat.GetLevelsToBeat(65, 3), 10) << "a race without levels is none";
    // Without any rows the answer is 10 as well, so a race can still be held.
    levelsToBeat.SetConfigurations({});
    EXPECT_EQ(levelsToBeat.GetLevelsToBeat(5, 3), 10);
    EXPECT_THAT(Problems(), HasSubstr("No race is meant for level 52"));
}

// The tables that come with the game.
TEST_F(Race, IsOnEachWeekForWhoHasItsLevelsLeft)
{
    // Puts the real tables in place of the short ones above; each takes effect when its
    // initializer runs.
    for (auto* name : {UrlPaths::RaceEventConfig, UrlPaths::RaceEventLevelsToBeatConfig,
                       UrlPaths::RaceEventBotTypesConfig, UrlPaths::RaceEventBotsConfig})
        tables.texts[name] = ReadText(std::string(VELMORA_ASSETS "/config/") + name);
    RaceEventConfigInitializer(tables.files, schedule).Initialize();
    int daysWithRace = 0;
    for (int day = 0; day < 365; day++)
    {
        clock->now = DateTime(2027, 1, 1, 12) + TimeSpan::FromDays(day);
        // There is a configuration on days without a race too, so the days are counted by
        // IsActive().
        auto config = schedule.GetActiveConfiguration();
        ASSERT_TRUE(config);
        ASSERT_EQ(config->Goods.size(), 3u);
        ASSERT_LT(config->EndDate().Hour(), 19) << "they can see the same evening how it ended";
        daysWithRace += config->IsActive();
    }
    EXPECT_GT(daysWithRace, 150);

    RaceEventConfigLevelsToBeatInitializer(tables.files, levelsToBeat).Initialize();
    // The highest level at which somebody is still invited, and so the one closest to running out
    // of levels.
    int last = schedule.RawConfigs().front().ToLevel.value();
    auto levels = CSVParser::Parse<LevelVo>(ReadText(VELMORA_ASSETS "/config/levels_order.csv"), "levels_order.csv");
    auto released = std::ranges::count_if(levels, &LevelVo::Released);
    for (int level : {1, 14, last})
        for (float pace : {0.f, 3.7f, 25.f, 5000.f})
        {
            int length = levelsToBeat.GetLevelsToBeat(level, pace);
            EXPECT_GT(length, 0);
            // Who stands before a level has won one less: before level 14, a race of 10 needs 23
            // released levels.
            EXPECT_LE(level - 1 + length, released) << "there is a finish";
        }
    EXPECT_EQ(Problems(), "") << "a row for everybody";

    RaceEventBotTypeConfigurationInitializer(tables.files, types).Initialize();
    RaceEventBotsConfigurationInitializer(tables.files, days).Initialize();
    // This kind has no row of hours, because it follows the player instead of a timetable, so it
    // is added by hand.
    std::set<std::string> kinds{"Overtake"};
    for (auto& row : days.GetConfigurations())
        kinds.insert(row.BotLevel);
    std::set<std::string> drawn;
    // Each kind may stand in the table once, and needs hours to race by unless it is the one added
    // above.
    for (auto& type : types.GetConfigurations())
        EXPECT_TRUE(drawn.insert(type.BotType).second && kinds.contains(type.BotType)) << type.BotType;
    EXPECT_EQ(drawn.size(), 5u);
}

// ---- What was joined

TEST_F(Race, StaysAsItWasWhenThePlayerJoined)
{
    Join();
    // The tables change under a race that is going on: the joined one keeps its 5 levels and both
    // first prizes, and the new values count for the next.
    Schedule("2027-01-02 10:00,2027-02-01 00:00,2.00:00:00,7.00:00:00,1,Coins,1,\n");
    levelsToBeat.SetConfigurations({Length(50)});
    EXPECT_EQ(race.LevelsToBeat(), 5);
    EXPECT_EQ(race.LevelsToBeatFrom(user.UserLevel()), 50) << "the next race, which reminders tell of";
    EXPECT_TRUE(race.IsLastJoinedEventActive());
    EXPECT_EQ(race.LastJoinedEventConfig().GoodsOf(0).size(), 2u);
    preferences.DeleteKey("RaceEvent.LastSeenProgressLevel");
    EXPECT_EQ(race.LastSeenProgress(), 50) << "nobody sees less than nothing";
    clock->now = {2026, 1, 2, 9};
    EXPECT_FALSE(race.IsRaceEventEnded()) << "the clock was set back before its start";
    // Exactly two days after the start; the moment of the end already counts as over.
    clock->now = {2026, 1, 4, 10};
    EXPECT_TRUE(race.IsRaceEventEnded());
    race.FinishEvent();
    EXPECT_FALSE(race.IsJoinedRaceEvent());
    EXPECT_EQ(race.LevelsToBeat(), 50);
    EXPECT_FALSE(schedule.GetActiveConfiguration());
}

// ---- Rivals

TEST_F(Race, RivalsSailOnByTheirOwnClock)
{
    // Each entry is an hour and the minutes in it at which a level is passed. The levels of hour 2
    // thus come at 125, 140 and 170 minutes, so at 139 there are 3 and at 170 all 5.
    BotTimeline timeline({{0, {10, 40}}, {2, {5, 20, 50}}});
    struct Case
    {
        double minutes;
        int levels;
    };
    for (auto [minutes, levels] :
         {Case{-60, 0}, Case{0, 0}, Case{10, 1}, Case{119, 2}, Case{139, 3}, Case{170, 5}, Case{60 * 24 * 3 + 1, 5}})
        EXPECT_EQ(timeline.GetProgress(TimeSpan::FromMinutes(minutes)), levels) << minutes;
    EXPECT_EQ(timeline.CalculateTimeToPass(5), TimeSpan::FromMinutes(170));
    EXPECT_FALSE(timeline.CalculateTimeToPass(6)) << "they never get there";

    // The minutes are drawn by chance, so what must hold for each draw is tried many times.
    for (int i = 0; i < 50; i++)
    {
        auto drawn = BotTimeline::Generate({3, 0, 70});
        // The hour with 0 levels gets no entry. The last has 70 levels in 60 minutes, so some must
        // share a minute and just their number is checked.
        ASSERT_EQ(drawn.Entries().size(), 2u);
        auto& first = drawn.Entries()[0].MinuteLevelPassed;
        EXPECT_EQ(std::set(first.begin(), first.end()).size(), 3u);
        EXPECT_GE(first[0], 1) << "nobody wins in the very first minute";
        EXPECT_EQ(drawn.Entries()[1].MinuteLevelPassed.size(), 70u);
        EXPECT_EQ(ToJson(drawn).As<BotTimeline>().Entries(), drawn.Entries());
    }
}

TEST_F(Race, StandsTheSameAtTheSameMoment)
{
    Join();
    EXPECT_THAT(LevelsPassed(), ElementsAre(0, 0, 0, 0, 0));
    EXPECT_EQ(race.UserRank(), 0) << "who is level with the player is behind them";
    auto at = [&](double hours)
    {
        clock->now = DateTime(2026, 1, 2, 12) + TimeSpan::FromHours(hours);
        return LevelsPassed();
    };
    // How far they are after half an hour depends on the drawn minutes, so the result is kept for
    // comparison. After an hour and a half it is sure to be 2.
    auto early = at(0.5);
    EXPECT_THAT(at(1.5), ElementsAre(0, 2, 2, 2, 2));
    EXPECT_EQ(race.UserRank(), 4);
    EXPECT_EQ(at(0.5), early) << "the clock was set back";
    ComeBack();
    EXPECT_EQ(at(0.5), early);
    std::set<std::string> names;
    for (auto& one : competition->GetCompetitors())
        names.insert(one->Name());
    EXPECT_EQ(names.size(), 5u);

    // That is 18:00 on the 3rd, while the race could run until 10:00 on the 4th: it is over
    // because of who has arrived, not because of the time.
    at(30);
    EXPECT_TRUE(race.IsRanksFinalised()) << "three are at the finish";
    EXPECT_TRUE(race.IsRaceEventEnded());
    user.SetUserLevel(60);
    EXPECT_EQ(RankNow(), 4) << "who goes on afterwards is too late";
    race.FinishEvent();
    EXPECT_THAT(LevelsPassed(), IsEmpty());
    EXPECT_FALSE(saved.IsBotExist(1));
}

TEST_F(Race, IsWonByWhoIsFirstAtTheFinish)
{
    Join();
    clock->now += TimeSpan::FromHours(1);
    user.SetUserLevel(55);
    EXPECT_EQ(RankNow(), 0);
    EXPECT_TRUE(race.IsRaceEventEnded());
    clock->now += TimeSpan::FromHours(20);
    EXPECT_EQ(RankNow(), 0) << "the others come later";
    ComeBack();
    EXPECT_EQ(RankNow(), 0) << "and still do after a restart";

    race.FinishEvent();
    user.SetUserLevel(60);
    Join();
    // After three hours the rivals have passed their 2 and 3 levels, so a player who arrives now
    // is last.
    clock->now += TimeSpan::FromHours(3);
    user.SetUserLevel(65);
    EXPECT_EQ(RankNow(), 4) << "all four were faster";
}

TEST_F(Race, IsWonInTheLevelAlsoByWhoEndsTheGameThere)
{
    Join();
    // The lobby's controller is gone during a level, so the finish has to be noted by the one made
    // here.
    competition->Dispose();
    RaceEventFinishController level(race, user);
    level.Initialize();
    clock->now += TimeSpan::FromHours(1);
    user.SetUserLevel(55);
    clock->now += TimeSpan::FromHours(20);
    ComeBack();
    EXPECT_EQ(RankNow(), 0);
    // The local controller goes before the user model does, so no handler may stay behind.
    user.UserLevelChanged.Clear();
}

TEST_F(Race, EndsForAllWhenItsTimeIsOver)
{
    // The 3 levels of the 24th hour lie beyond the nine hours that are left, so each rival stops
    // at 1 and must not reach 4 however late the player looks.
    days.UpdateConfig({Day("Hard", {{1, 1}, {23, 3}})});
    clock->now = {2026, 1, 4, 1}; // nine hours are left
    Join();
    user.SetUserLevel(52);
    clock->now += TimeSpan::FromHours(5);
    EXPECT_EQ(RankNow(), 0);
    clock->now += TimeSpan::FromDays(3);
    EXPECT_THAT(LevelsPassed(), ElementsAre(2, 1, 1, 1, 1));
    EXPECT_EQ(race.UserRank(), 0) << "who comes back days later has lost nothing";
    user.SetUserLevel(60);
    ComeBack();
    EXPECT_THAT(LevelsPassed(), ElementsAre(2, 1, 1, 1, 1)) << "nor can they win more";
}

TEST_F(Race, HasARivalAtThePlayersHeels)
{
    // This kind outweighs the other a thousand to one, so the first rival is practically sure to
    // be of it.
    types.UpdateConfig({Type("Overtake", 1), Type("Hard", 0.001f)});
    levelsToBeat.SetConfigurations({Length(20)});
    Join();
    user.SetUserLevel(60);
    std::vector<int> steps;
    auto rival = competition->GetCompetitors().at(1);
    EXPECT_EQ(rival->Progress(), 54) << "four at a time while far behind";
    // The clock stands still here: this rival moves when the competitors are asked for, not as
    // time passes.
    for (int i = 0; i < 500; i++)
    {
        competition->GetCompetitors();
        ASSERT_LE(rival->Progress(), 60) << "they don't pass the player";
    }
    EXPECT_EQ(rival->Progress(), 60);
    // The finish is at 70. The rival takes one more step of four, from 60 to 64, and then stays
    // there through all further calls.
    user.SetUserLevel(73);
    for (int i = 0; i < 500; i++)
        competition->GetCompetitors();
    EXPECT_EQ(rival->Progress(), 64) << "with the player at the finish, the race is over";
    EXPECT_EQ(race.UserRank(), 0);
}

TEST_F(Race, GoesOnWithoutARivalWhoCannotBeRead)
{
    Join();
    competition->GetCompetitors();
    saved.SetName(2, "Nobody");
    // The JSON breaks off, so this rival can't be restored from what was saved.
    saved.SetTimeline(2, "{\"entries\": 5");
    ComeBack();
    EXPECT_EQ(competition->GetCompetitors().size(), 5u);
    EXPECT_NE(saved.GetName(2), "Nobody") << "another took their lane";
    EXPECT_THAT(Problems(), HasSubstr("A rival can't race, index=2"));

    // With no saved rivals and no kinds to draw new ones from, the player is left to race alone.
    saved.Flush();
    types.UpdateConfig({});
    ComeBack();
    EXPECT_EQ(competition->GetCompetitors().size(), 1u);
    EXPECT_EQ(race.UserRank(), 0);
}

// ---- What others are told

struct Reports : ISendAnalyticsController
{
    // One text for each event: its name, then the parameters in the order they are handed over,
    // which the expected texts rely on.
    std::vector<std::string> told;
    void TrackEvent(AnalyticsEvent event, AnalyticsEventParametersBuilder parameters) override
    {
        std::string text(EnumName(event));
        for (auto& [key, value] : parameters.Parameters())
            text += " " + key + "=" + value.ToText();
        told.push_back(text);
    }
};

TEST_F(Race, IsReportedWhenItBeginsAndWhenItEnds)
{
    Reports reports;
    auto analytics = Make<RaceEventAnalytics>(race, reports);
    // Has to listen before Join(), or the first two events would be missed.
    analytics->Initialize();
    Join();
    // Works out the rank before the race is closed; rank 0 is reported as place 1.
    RankNow();
    race.FinishEvent();
    EXPECT_THAT(reports.told,
                ElementsAre("LiveEvent live_event_name=rev_uzaz live_event_state=joined", "JoinedRace",
                            "FinishedRace joined_race_time=01/02/2026 12:00:00 joined_race_level=50 place_finished=1",
                            "LiveEvent joined_race_time=01/02/2026 12:00:00 joined_race_level=50 place_finished=1 "
                            "live_event_name=rev_uzaz live_event_state=finished"));
}
}
}
