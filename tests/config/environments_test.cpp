#include "config/environments/environments_config.h"
#include "engine/base/assets.h"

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
}
