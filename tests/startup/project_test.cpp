#include "engine/base/assets.h"
#include "config/common/common_remote_config.h"
#include "config/features/features_model.h"
#include "config/levels/levels_repository.h"
#include "engine/container/container.h"
#include "level/file/bubble_level_vo_factory.h"
#include "startup/project_installer.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
TEST(Project, StartsWithThePackagedConfiguration)
{
    SetAssetsFolder(VELMORA_ASSETS);
    auto container = Container::Create("Project");
    container->Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>();
    ProjectInstaller().InstallBindings(*container);
    container->Run();
    EXPECT_TRUE(container->Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge));
    EXPECT_EQ(container->Resolve<ICommonRemoteConfig>().TryGetValue<int>("CompletionGrade.WinEasyShotsLeftCount"), 10);
    auto& levels = container->Resolve<ILevelsRepository>();
    EXPECT_GE(levels.All().size(), 11u);
    for (auto& level : levels.All())
        EXPECT_NO_THROW(container->Resolve<BubbleLevelVoFactory>().ParseLevel(levels.GetConfig(level.ID), level.ConfigFilePath));
    container->Dispose();
}
}
