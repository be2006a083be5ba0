/*
 * Describes the running build with values that are fixed when this file is compiled.
 */
#include "foundation/environments/engine_cloud_build_info_config.h"

namespace velmora
{
// The definitions are this file's own, from CMakeLists.txt.
EngineCloudBuildInfoConfig EngineCloudBuildInfoConfig::Current()
{
    // The std::string makes IsDebug compare characters; two bare literals would compare addresses.
    return {.BranchName = VELMORA_BRANCH,
            .CommitId = VELMORA_COMMIT,
            .BuildNumber = VELMORA_BUILD_NUMBER,
            .BuildStartTime = VELMORA_BUILD_TIME,
            .CloudBuildTargetName = VELMORA_BUILD_TYPE,
            .IsDebug = VELMORA_BUILD_TYPE == std::string("Debug"),
            .Version = VELMORA_VERSION};
}
}
