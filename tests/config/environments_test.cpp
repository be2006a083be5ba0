#include "engine/base/assets.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "foundation/environments/environments_config.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
TEST(Environments, AreChosenByTheirSavedPlace)
{
    SetAssetsFolder(VELMORA_ASSETS);
    InMemoryPlayerPrefsRepository preferences;
    EnvironmentsConfig environments(preferences);
    EXPECT_TRUE(environments.IsDefaultEnvironment());
    EXPECT_EQ(environments.ActiveEnvironment().Name, "Production");
    EXPECT_TRUE(environments.ActiveEnvironment().AssetsServer.ends_with('/'));

    preferences.SetInt("EnvironmentsConfig.Active", 2);
    EXPECT_FALSE(environments.IsDefaultEnvironment());
    EXPECT_EQ(environments.ActiveEnvironment().Name, "Dev1");

    for (int nowhere : {-1, 99})
    {
        preferences.SetInt("EnvironmentsConfig.Active", nowhere);
        EXPECT_EQ(environments.ActiveEnvironment().Name, "Production");
    }
}

TEST(BuildInfo, KnowsTheBuild)
{
    EXPECT_EQ(EngineCloudBuildInfoConfig{.CommitId = std::string(40, 'a')}.ShortCommitId(), "aaaaaaa");
    EXPECT_EQ(EngineCloudBuildInfoConfig{.CommitId = "abcde"}.ShortCommitId(), "abcde");
    EXPECT_EQ(EngineCloudBuildInfoConfig{}.ShortCommitId(), std::nullopt);
    auto build = EngineCloudBuildInfoConfig::Current();
    EXPECT_FALSE(build.Version.empty());
    Env::SetBuildConfig(build);
    EXPECT_TRUE(Env::IsDevBuild()) << "tests are built for developers";
}
}
