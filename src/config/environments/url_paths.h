#pragma once

#include "game.h"

#include <string>

namespace velmora
{
// The configuration files by what they steer.
struct UrlPaths
{
    std::string LevelsOrderConfig = "levels_order.csv";
    std::string FeaturesConfig = "features.csv";
    std::string ActiveAppVersionsConfig = "active_versions.csv";
    std::string CommonConfig = "common.csv";
};
}
