/*
 * Tests the progress through rooms and tasks, and the parser of the price table. The model works
 * on preferences held in memory and on three small rooms, so a test can write a saved value
 * directly and read through the model what becomes of it. The parser test listens to the log to
 * learn which rows were refused.
 */
#include "engine/base/log.h"
#include "rooms/prices/remote_tasks_config.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;

// Two rooms that can be played, and one that is coming soon.
class FewRooms : public IRoomsConfig
{
public:
    FewRooms()
    {
        for (int room = 0; room < 3; room++)
        {
            rooms.push_back({.RoomIndex = room, .IsProductionReady = room < 2});
            for (int task = 0; task < 3; task++)
                rooms.back().Tasks.push_back(Make<TaskConfig>(TaskConfig{.TaskIndex = task}));
            // Task 2 waits for both others, so it is offered only when 0 and 1 are done, in
            // whichever order.
            rooms.back().Tasks[2]->DependsOnTaskIndexes = {0, 1};
        }
    }
    const std::vector<RoomConfig>& RoomsConfigs() const override { return rooms; }
    void ReplaceTasks(int room, TaskConfigs tasks) override { rooms.at(room).Tasks = std::move(tasks); }
    const std::string& AreaView() const override { return none; }
    const std::string& ComingSoonAreaView() const override { return none; }

    std::vector<RoomConfig> rooms;
    std::string none;
};

struct RoomModelTest : testing::Test
{
    TaskConfigPtr Task(int index) { return model.Tasks().at(index); }
    void Finish()
    {
        // Works on the room that is active at the moment, so a second call after UnlockNextRoom
        // finishes the next room.
        for (auto& task : model.Tasks())
            model.SetTaskCompleted(task);
        model.SetRoomRewardsCollected(true);
    }

    // The preferences and the config stand before the model because members are initialised in
    // this order and the model is built from both.
    InMemoryPlayerPrefsRepository preferences;
    FewRooms config;
    RoomModel model{preferences, config};
};

TEST_F(RoomModelTest, OffersWhatIsPossibleNow)
{
    EXPECT_THAT(model.ActiveTasks(), ElementsAre(Task(0), Task(1)));
    model.SetTaskCompleted(Task(1));
    EXPECT_THAT(model.ActiveTasks(), ElementsAre(Task(0)));
    model.SetTaskCompleted(Task(0));
    EXPECT_THAT(model.ActiveTasks(), ElementsAre(Task(2)));
    // A second model on the same preferences knows the two tasks, so the progress has to be saved
    // there and not just kept in the first model.
    EXPECT_EQ(RoomModel(preferences, config).CompletedTasksCount(), 2) << "in the next lobby";
}

TEST_F(RoomModelTest, GoesFromRoomToRoomUntilAllAreFinished)
{
    Finish();
    EXPECT_TRUE(model.NewAreaUnlockConditionsMet());
    model.SetPendingCompletionTaskConfig(Task(0));
    model.UnlockNextRoom();
    EXPECT_EQ(model.ActiveRoomIndex(), 1);
    EXPECT_EQ(model.PendingCompletionTaskConfig(), nullptr) << "a receipt of the last room pays for nothing here";
    EXPECT_EQ(model.CompletedTasksCount(), 0);
    Finish();
    EXPECT_TRUE(model.IsAllRoomsFinished());
    EXPECT_FALSE(model.NewAreaUnlockConditionsMet());
    model.Reset();
    EXPECT_EQ(model.ActiveRoomIndex(), 0);
    EXPECT_FALSE(model.RoomRewardsCollected());
}

TEST_F(RoomModelTest, StaysWithinTheRoomsThereAre)
{
    // Room 2 exists but isn't ready, so 2 is brought down to 1 just as 7 is, and -3 is brought up
    // to 0.
    for (auto [saved, active] : {std::pair{7, 1}, {2, 1}, {-3, 0}})
    {
        preferences.SetInt("Rooms.ActiveRoomIndex", saved);
        EXPECT_EQ(model.ActiveRoomIndex(), active);
    }
    preferences.SetInt("Rooms.PendingCompletionTask", 9);
    EXPECT_EQ(model.PendingCompletionTaskConfig(), nullptr);
}

TEST(TasksConfigCSVParser, CostsABadRowOnlyItself)
{
    std::vector<std::string> errors;
    LogListener listener([&](const LogLine& line) { errors.push_back(line.text); });
    // Floor and Door get through: a space, a plus sign, a carriage return and a surplus column do
    // no harm, and the blank line causes no error. Wall has a letter as its task index, and Roof
    // ends before column 5.
    auto rows = TasksConfigCSVParser::Parse(
        "any,header\nFloor,1,2, 3,+4,5\r\n\nWall,1,x,3,4,5\nRoof,1,2,3,4\nDoor,2,1,1,2,3,more\n");
    ASSERT_EQ(rows.size(), 2);
    // Floor costs 3, 4 or 5. Group "b" pays the second price and "c" the third; no group, or the
    // unknown "B", pays the first.
    EXPECT_EQ(rows[0].PriceFor(std::nullopt), 3);
    EXPECT_EQ(rows[0].PriceFor("b"), 4);
    EXPECT_EQ(rows[0].PriceFor("B"), 3);
    EXPECT_EQ(rows[0].PriceFor("c"), 5);
    EXPECT_EQ(rows[1].RoomIndex, 2);
    EXPECT_THAT(errors,
                ElementsAre("Couldn't parse remote TasksConfig. Typed taskIndex (x) is not integer",
                            "Couldn't parse remote TasksConfig. There is no starsPriceGroupCColumn column [5]"));
}
}
}
