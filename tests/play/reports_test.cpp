#include "analytics/send_analytics_controller.h"
#include "analytics/server_log_controller.h"
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/features/features_model.h"
#include "services/report_log.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::Contains;
using testing::HasSubstr;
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
    static Json Find(const std::vector<Json>& records, const std::string& name)
    {
        for (auto& record : records)
            if (record.Get<std::string>("message") == name)
                return record;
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
    for (auto& name : Names(records))
        if (name != "FiringBubble" && name != "FiredBubble" && name != "ShooterBubbleSwapped")
            story.push_back(name);
    EXPECT_THAT(story, testing::IsSupersetOf({"SceneLoaded", "LevelStart", "IntroFinished", "LevelSuccess",
                                              "GoodsEarned", "PopupOpened"}));
    auto won = Find(records, "LevelSuccess");
    EXPECT_EQ(won.Get<int>("level_id"), 2);
    EXPECT_EQ(won.Get<std::string>("scene_name"), "Level");
    EXPECT_GT(won.Get<int>("shots_used"), 0);
    EXPECT_EQ(Find(records, "PopupOpened").Get<std::string>("popup_name"), "level_complete_popup");
    EXPECT_THAT(player.errors, IsEmpty());
    std::filesystem::copy(DataFolder() / "reports.jsonl", "/tmp/story.jsonl", std::filesystem::copy_options::overwrite_existing);
}

TEST_F(Reports, Story)
{
    Player player(1);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Wait(2);
    player.GoHome();
    player.Wait(3);
    player.Press("Close");
    player.Wait(2);
    player.Press("LEVEL 2");
    player.Wait(2);
    player.Press("Close");
    player.Wait(2);
    player.KeepPicture("story");
    std::filesystem::copy(DataFolder() / "reports.jsonl", "/tmp/story1.jsonl", std::filesystem::copy_options::overwrite_existing);
}
}
}
