#include "config/common/common_remote_config.h"
#include "config/features/features_model.h"
#include "config/levels/levels_repository.h"
#include "config/remote/remote_configs_downloader.h"
#include "level/file/bubble_level_vo_factory.h"
#include "tests/startup/test_project.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
TEST(Project, StartsWithWhatItComesWithWhenNoServerAnswers)
{
    std::vector<std::string> badRows;
    LogListener log(
        [&](Severity, std::string_view line)
        {
            if (line.contains("ParseRow failed"))
                badRows.emplace_back(line);
        });
    TemporaryFolder data;
    TestProject project(data.Path());
    project.StartAndDownload();
    EXPECT_TRUE(badRows.empty()) << badRows[0];
    auto& services = *project.container;
    EXPECT_TRUE(services.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge));
    EXPECT_EQ(services.Resolve<ICommonRemoteConfig>().TryGetValue<int>("CompletionGrade.WinEasyShotsLeftCount"), 10);
    auto& levels = services.Resolve<ILevelsRepository>();
    EXPECT_GE(levels.All().size(), 11u);
    auto& factory = services.Resolve<BubbleLevelVoFactory>();
    for (auto& level : levels.All())
        EXPECT_NO_THROW(factory.ParseLevel(levels.GetConfig(level.ID), level.ConfigFilePath));
}
}
