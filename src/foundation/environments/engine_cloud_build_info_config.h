#pragma once

#include "game.h"

#include <optional>
#include <string>

namespace velmora
{
// Which build this is: whoever reads a report of it wants to know.
struct EngineCloudBuildInfoConfig
{
    std::string BranchName;
    std::string CommitId;
    std::string BuildNumber;
    std::string BuildStartTime;
    std::string CloudBuildTargetName;
    bool IsDebug = false;
    std::string Version; // of the game: "1.2"

    std::optional<std::string> ShortCommitId() const
    {
        return CommitId.empty() ? std::nullopt : std::optional(CommitId.substr(0, 7));
    }

    // As the build noted it.
    static EngineCloudBuildInfoConfig Current();
};

struct Env
{
    // There are tools for developers only in their own builds.
    static bool IsDevBuild() { return IsDebug; }
    static void SetBuildConfig(const EngineCloudBuildInfoConfig& buildConfig) { IsDebug = buildConfig.IsDebug; }

private:
    static inline bool IsDebug = false;
};
}
