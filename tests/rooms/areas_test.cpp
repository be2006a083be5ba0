/*
 * Holds the rooms marked as production ready against their views and the config tables. One test
 * turns the look of a room into text and compares the texts after different ways there: set at
 * once, played as a show, and reset. The other walks the same configs and checks them against
 * templates, rewards, prices and the number of levels. Both use the room list that the fixture's
 * constructor fills.
 */
#include "engine/animation/clip_player.h"
#include "engine/outside/files.h"
#include "engine/scene/blueprint.h"
#include "engine/text/text.h"
#include "engine/visuals/sprite_renderer.h"
#include "level/records/level_vo.h"
#include "rooms/prices/remote_tasks_config.h"
#include "rooms/view/room_view.h"
#include "tests/ui/stage.h"

#include <fmt/format.h>

#include <cmath>
#include <fstream>
#include <sstream>

namespace velmora
{
namespace
{
// The areas that come with the game.
class Areas : public Stage
{
protected:
    Areas()
    {
        FrameLoop::Drawing.Remove(this); // which takes most of the time
        for (auto& room : RoomsConfig::Load()->RoomsConfigs())
            if (room.IsProductionReady)
                rooms.push_back(room);
    }

    // Where everything lies that one sees, and how it looks. What moves by itself is another at every moment.
    static void Describe(const SceneObject& object, const std::string& path, std::string& text)
    {
        // An inactive object adds nothing, not even its path, so switching a part on or off is
        // enough to change the text.
        if (!object.IsActiveSelf())
            return;
        text += path;
        // An object with a ClipPlayer is still listed by its path, but its transform and its
        // children are left out, as they would differ between two moments of the same look.
        if (!object.Get<ClipPlayer>())
        {
            // Whole hundredths hide the small errors of an animated end value: 0.999 and 1 both
            // become 100.
            auto hundredths = [](float value) { return static_cast<int>(std::lround(value * 100)); };
            auto position = object.LocalPosition(), scale = object.LocalScale();
            text += fmt::format(" at {} {}, size {} {}, angle {}", hundredths(position.x), hundredths(position.y),
                                hundredths(scale.x), hundredths(scale.y), hundredths(object.LocalAngle()));
            if (auto* picture = object.Get<SpriteRenderer>())
                text += fmt::format(", colour {} {}", hundredths(picture->Tint().r), hundredths(picture->Tint().a));
            for (auto* child : object.Children())
                Describe(*child, path + "/" + child->Name(), text);
        }
    }
    static std::string Describe(const RoomView& room)
    {
        std::string text;
        // Each task's object needs a child named Old and one named New, since the result of Find
        // is dereferenced at once.
        for (auto& task : room.Tasks())
            for (auto* part : {"Old", "New"})
                Describe(*task->Object().Find(part), "\n" + task->Object().Name() + "/" + part, text);
        return text;
    }

    std::vector<RoomConfig> rooms;
};

TEST_F(Areas, LookAfterTheirShowsAsTheyDoWhenOneComesBack)
{
    for (auto& config : rooms)
    {
        auto& room = Instantiate(config.View).Require<RoomView>();
        ASSERT_EQ(room.Tasks().size(), config.Tasks.size()) << config.RoomName;
        room.ActivateRoom({});
        auto ruin = Describe(room);
        room.ActivateRoom(config.Tasks);
        auto done = Describe(room);
        // Without a difference here the comparisons below would pass even if the show changed
        // nothing.
        EXPECT_NE(ruin, done);

        room.ActivateRoom({});
        auto show = room.ActivateRoomAsync({});
        // This is also the limit for a show: one that takes longer isn't successful yet at the
        // next line.
        FrameLoop::Play(15);
        EXPECT_TRUE(show.IsSuccessful()) << config.RoomName;
        EXPECT_EQ(Describe(room), done) << config.RoomName;
        room.ActivateRoom({});
        EXPECT_EQ(Describe(room), ruin) << config.RoomName << ", when its show is watched again";
        room.Object().Destroy();
    }
    EXPECT_EQ(Problems(), "");
}

TEST_F(Areas, HaveAllThatBelongsToThem)
{
    std::stringstream table;
    table << std::ifstream(VELMORA_ASSETS "/config/tasks.csv").rdbuf();
    std::stringstream gifts;
    gifts << std::ifstream(VELMORA_ASSETS "/config/achievements.csv").rdbuf();
    RemoteTasksConfigRepository prices;
    prices.SetConfigs(TasksConfigCSVParser::Parse(table.str()));
    std::size_t stars = 0;
    for (auto& room : rooms)
    {
        EXPECT_TRUE(FindTemplate("AreaCompletePopup_" + ReplaceAll(room.RoomName, " ", ""))) << room.RoomName;
        EXPECT_TRUE(gifts.str().contains(fmt::format(",RoomsDayProgressReached,,{},", room.RoomIndex + 1)))
            << room.RoomName;
        for (auto& task : room.Tasks)
        {
            // Indexes start at 0 in the room configs and at 1 in the table, so room 0, task 2 is
            // looked up as 1, 3.
            auto* row = prices.GetRemoteTaskByRoomAndTaskIndexes(room.RoomIndex + 1, task->TaskIndex + 1);
            ASSERT_TRUE(row) << task->TaskName;
            EXPECT_EQ(row->Name, task->TaskName);
            EXPECT_EQ(row->StarsPrice, task->StarPrice) << task->TaskName;
            stars += row->StarsPrice;
            // Waiting only for smaller indexes rules out circles: task 2 may name 0 and 1, but not
            // itself or 3.
            for (int before : task->DependsOnTaskIndexes)
                EXPECT_LT(before, task->TaskIndex) << task->TaskName << " could wait for itself";
        }
    }
    auto levels =
        CSVParser::Parse<LevelVo>(ReadText(VELMORA_ASSETS "/config/levels_order.csv"), "levels_order.csv").size();
    // Together the two checks allow a total from levels - 10 to levels: with 100 levels, 90 to 100
    // stars.
    EXPECT_LE(stars, levels) << "a level brings one, and the town can be finished";
    EXPECT_GE(stars + 10, levels) << "and there is something to build until then";
}
}
}
