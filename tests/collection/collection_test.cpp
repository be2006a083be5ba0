#include "collection/config/collection_event_configuration_initializer.h"
#include "collection/lobby/collection_event_notification_controller.h"
#include "engine/outside/files.h"
#include "tests/account/planned_reminders.h"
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

// A collection from 10 o'clock on the 1st, for three days.
class Collection : public Clocks
{
protected:
    Collection()
    {
        clock->now = {2026, 1, 1, 12};
        Schedule("2026-01-01 10:00,2026-01-04 10:00,3.00:00:00,0,1,10,AllBubbles,100,,,Coins,50,\n"
                 ",,,,2,20,,,,,Coins,60,\n"
                 ",,,,2,99,,,,,UnlimitedLives,600,\n"
                 ",,,,3,30,,,,,Coins,1000,\n");
        Join();
    }

    void Read(std::string text)
    {
        tables.texts[UrlPaths::CollectionEventConfig] = std::move(text);
        CollectionEventConfigurationInitializer(tables.files, schedule, event).Initialize();
    }
    void Schedule(const std::string& rows)
    {
        Read("start_date,end_date,duration,recurrence,stage,to_collect,type,gold_for_unfinished_stage,"
             "min_levels_per_day,max_levels_per_day,reward_type,reward_amount,reward_grid_item_type\n" +
             rows);
    }
    void Join() { event.JoinEvent(schedule.GetActiveConfig()->Id); }
    std::vector<int> Rewards(int total, int fromLevel)
    {
        std::vector<int> amounts;
        for (auto& goods : event.GetPossibleRewards(total, fromLevel))
            amounts.push_back(goods->Amount());
        return amounts;
    }
    std::string Problems() { return std::exchange(problems, ""); }

    std::string problems;
    LogListener listener = NoteLog(problems);
    WrittenTables tables;
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    SucceededLevelsModel succeeded{preferences};
    CommonRemoteConfig settings;
    SegmentationDaysCountConfig daysCount{settings};
    CollectionEventConfigService schedule{preferences};
    CollectionEventModel event{user, schedule, preferences, succeeded, daysCount};
};

TEST_F(Collection, FillsStageAfterStage)
{
    struct Case
    {
        int collected, stage, full, inStage;
    };
    for (auto [collected, stage, full, inStage] :
         {Case{0, 1, 0, 0}, Case{9, 1, 0, 9}, Case{10, 2, 1, 0}, Case{15, 2, 1, 5}, Case{30, 3, 2, 0},
          Case{35, 3, 2, 5}, Case{60, 3, 3, 30}, Case{100, 3, 3, 30}})
    {
        EXPECT_EQ(event.GetStageForCollected(collected), stage) << collected;
        EXPECT_EQ(event.GetPassedStagesForCollected(collected), full) << collected;
        EXPECT_EQ(event.GetCollectedForCurrentTarget(collected), inStage) << collected;
        EXPECT_EQ(event.IsEventPassedWithCollected(collected), collected >= 60);
    }
    event.SetCollectedTotal(25);
    event.SetCollectedFromLevel(10);
    int told = 0;
    event.ProgressCommitted.Add(this, [&] { told++; });
    event.CommitProgress();
    EXPECT_THAT((std::array{event.CollectedTotal(), event.CollectedFromLevel(), told}), ElementsAre(35, 0, 1));
    event.DeactivateCollectionEvent();
    EXPECT_FALSE(event.IsEventPassedWithCollected(1000000)) << "there is nothing to pass";
    EXPECT_EQ(event.GetStageForCollected(5), 0);
}

TEST_F(Collection, PaysEachStageOnceAndTheLastOneApart)
{
    EXPECT_THAT(Rewards(5, 30), ElementsAre(50, 60, 600));
    EXPECT_THAT(Rewards(5, 3), IsEmpty());
    EXPECT_THAT(Rewards(25, 40), ElementsAre(60, 600));
    EXPECT_THAT(Rewards(30, 40), IsEmpty());
    EXPECT_THAT(Rewards(70, 0), IsEmpty());
    EXPECT_EQ(event.GetLastStageReward().at(0)->Amount(), 1000);
    EXPECT_EQ(event.CoinsForSpareBubblesFromLastJoinedEvent(), 100);
}

TEST_F(Collection, IsForPlayersOfOnePace)
{
    const std::string From = "2026-01-01 10:00,2026-01-04 10:00,3.00:00:00,0,1,10,Red,100,";
    for (auto& [band, isFor] : std::map<std::string, bool>{
             {",", true}, {"2,5", true}, {"1,3", true}, {"3,3", true}, {"4,9", false}, {"1,", false}, {",9", false}})
    {
        preferences.SetFloat("Debug.AverageLevelsPerDay", 3);
        Schedule(From + band + ",Coins,50,\n");
        EXPECT_EQ(schedule.GetActiveConfig().has_value(), isFor) << band;
    }
    EXPECT_EQ(Problems(), "");
    Schedule(From + ",,Coins,50,\n,,,,3,10,,,,,Coins,50,\n");
    EXPECT_FALSE(schedule.GetActiveConfig());
    EXPECT_THAT(Problems(), HasSubstr("its stages have gaps"));
    Schedule("2026-01-01 10:00,2026-01-04 10:00,3.00:00:00,0,1,10,Green,100,,,Coins,50,\n");
    EXPECT_FALSE(schedule.GetActiveConfig());
    EXPECT_THAT(Problems(), HasSubstr("its colour has no windows"));
}

// The table that comes with the game.
TEST_F(Collection, TakesTurnsWithTheRoses)
{
    Read(ReadText(std::string(VELMORA_ASSETS "/config/") + UrlPaths::CollectionEventConfig));
    std::map<CollectionEventType, int> days;
    for (int day = 0; day < 364; day++)
    {
        clock->now = DateTime(2027, 1, 4, 18) + TimeSpan::FromDays(day);
        auto config = schedule.GetActiveConfig();
        if (!config || !config->IsActive())
            continue;
        days[config->EventType]++;
        EXPECT_EQ(schedule.GetConfig(config->Id).EventType, config->EventType);
        for (auto& [stage, entry] : config->Entries)
            EXPECT_FALSE(entry.Goods.empty()) << stage;
        EXPECT_EQ(config->Entries.rbegin()->second.Goods.at(0)->GoodsType(), GoodsType::Coins);
    }
    EXPECT_THAT(days, ElementsAre(testing::Pair(CollectionEventType::AllBubbles, 130),
                                  testing::Pair(CollectionEventType::Red, 130)));
    EXPECT_EQ(Problems(), "");
}

TEST_F(Collection, GivesWayToOneThatBeganBeforeItsEnd)
{
    Schedule("2026-01-01 10:00,2026-12-31 10:00,3.00:00:00,14.00:00:00,1,10,AllBubbles,100,,,Coins,50,\n"
             "2026-01-03 10:00,2026-12-31 10:00,3.00:00:00,14.00:00:00,1,20,Red,100,,,Coins,50,\n");
    for (auto& [day, type] : std::map<int, CollectionEventType>{{3, CollectionEventType::AllBubbles},
                                                                {5, CollectionEventType::Red},
                                                                {17, CollectionEventType::AllBubbles},
                                                                {19, CollectionEventType::Red}})
    {
        clock->now = {2026, 1, day, 12};
        Join();
        EXPECT_EQ(event.LastJoinedEventConfig().EventType, type) << day;
        EXPECT_EQ(event.TotalToCollect(), type == CollectionEventType::Red ? 20 : 10) << day;
    }
}

TEST_F(Collection, IsLeftWhenThereIsNothingToWin)
{
    EXPECT_FALSE(event.TryResetActiveEvent()) << "it goes on";
    event.SetCollectedFromLevel(1);
    clock->now = {2026, 1, 5};
    EXPECT_FALSE(event.TryResetActiveEvent()) << "coins wait";
    event.FinishEvent();
    EXPECT_TRUE(event.TryResetActiveEvent());
    EXPECT_FALSE(event.IsJoinedEvent());

    clock->now = {2026, 1, 2};
    Join();
    EXPECT_FALSE(event.EventFinishedAndRewardsCollected());
    clock->now = {2026, 1, 5};
    EXPECT_TRUE(event.TryResetActiveEvent()) << "nothing was collected";

    clock->now = {2026, 1, 2};
    Join();
    event.SetCollectedTotal(30);
    preferences.DeleteKey(JoinedCollection::Key);
    Schedule("");
    EXPECT_FALSE(event.TryResetActiveEvent()) << "half a table was read";
    Schedule("2026-02-01 10:00,2026-02-04 10:00,3.00:00:00,0,1,10,Red,100,,,Coins,50,\n");
    EXPECT_FALSE(event.TryResetActiveEvent()) << "the table has forgotten it, and may be mended";
    clock->now = {2026, 2, 2};
    EXPECT_TRUE(event.TryResetActiveEvent()) << "another one has begun";
}

TEST_F(Collection, StaysAsItWasWhenThePlayerJoined)
{
    event.SetCollectedTotal(35);
    for (auto* rows : {"2026-01-01 10:00,2026-01-02 10:00,1.00:00:00,0,1,5,Red,7,,,Coins,1,\n",
                       "2026-02-01 10:00,2026-02-04 10:00,3.00:00:00,0,1,5,Red,7,,,Coins,1,\n"})
    {
        Schedule(rows);
        clock->now = {2026, 1, 3};
        EXPECT_TRUE(event.IsLastJoinedEventActive());
        EXPECT_EQ(event.LastJoinedEventConfig().EventType, CollectionEventType::AllBubbles);
        EXPECT_EQ(event.TotalToCollect(), 60);
        EXPECT_THAT(Rewards(5, 30), ElementsAre(50, 60, 600));
        clock->now = {2026, 2, 2};
        EXPECT_FALSE(event.TryResetActiveEvent()) << "coins wait";
        EXPECT_EQ(event.CoinsForSpareBubblesFromLastJoinedEvent(), 100);
    }
    clock->now = {2026, 1, 5};
    EXPECT_TRUE(event.IsOver());
    const std::string Longer = "2026-01-01 10:00,2026-01-06 10:00,5.00:00:00,0,1,5,Red,7,,,Coins,1,\n";
    for (auto& rows : {Longer, std::string()})
    {
        Schedule(rows);
        EXPECT_FALSE(event.IsOver()) << "it was given two more days";
        EXPECT_EQ(event.TotalToCollect(), 60);
    }
    Schedule(Longer);
    Join();
    EXPECT_EQ(event.TotalToCollect(), 5);
    EXPECT_EQ(Problems(), "");
}

TEST_F(Collection, TakesNoRowsOfAnother)
{
    const std::string Start = "2026-01-01 10:00,2026-01-04 10:00,3.00:00:00,0,1,10,AllBubbles,100,,,Coins,50,\n";
    const std::string Second = ",,,,2,20,,,,,Coins,60,\n", Third = ",,,,3,30,,,,,Coins,1000,\n";
    const std::string Others = ",,,,1,10,,,,,Coins,7,\n,,,,2,20,,,,,Coins,7,\n,,,,4,40,,,,,Coins,7,\n";
    const std::string CantBeRead = "2026-01-08 1o:00,2026-01-11 10:00,3.00:00:00,0,1,10,Red,100,,,Coins,50,\n";
    const std::string ForTheFast = "2026-01-08 10:00,2026-01-11 10:00,3.00:00:00,0,1,10,Red,100,7,9,Coins,50,\n";
    for (auto& rows : {Start + Second + Third + CantBeRead + Others, Start + Third + Second + ForTheFast + Others})
    {
        Schedule(rows);
        Join();
        EXPECT_EQ(event.StageCount(), 3) << rows;
        EXPECT_THAT(Rewards(0, 40), ElementsAre(50, 60)) << rows;
    }
}

TEST_F(Collection, RemindsThePlayer)
{
    PlannedReminders planned;
    ActiveCollectionEventModel active{schedule};
    active.Show(event.LastJoinedEventId());
    auto reminders = Make<CollectionEventNotificationController>(planned, preferences, event, active, schedule);
    reminders->Initialize();
    const std::string Daily = "🎈 Celebrate with Roreru RaRodo! 🎈 ", Prize = "🎁 Your prize is WAITING! 🎁 04T22:00";
    EXPECT_THAT(planned.Texts(), ElementsAre(Daily + "02T15:00", Daily + "03T15:00"));
    event.SetCollectedFromLevel(5);
    event.CommitProgress();
    EXPECT_THAT(planned.Texts(), ElementsAre(Daily + "02T15:00", Daily + "03T15:00",
                                             "Don't miss out the FUN at the Rezu'v Ovidu! 🥳 04T06:00", Prize));
    event.SetCollectedFromLevel(10);
    event.CommitProgress();
    EXPECT_THAT(planned.Texts(), ElementsAre(Daily + "02T15:00", Daily + "03T15:00",
                                             "🪙 The GRAND PRIZE is SO CLOSE! 🪙 04T06:00", Prize));
    event.FinishEvent();
    EXPECT_THAT(planned.Texts(), IsEmpty()) << "the player has it";
}
}
}
