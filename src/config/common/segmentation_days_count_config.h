#pragma once

#include "config/common/common_remote_config.h"

namespace velmora
{
// Over how many days live events measure how fast the player goes on.
class SegmentationDaysCountConfig
{
public:
    explicit SegmentationDaysCountConfig(ICommonRemoteConfig& commonRemoteConfig)
        : _commonRemoteConfig(commonRemoteConfig)
    {
    }

    float SegmentationDaysCount() const
    {
        float days = _commonRemoteConfig.GetValue("SegmentationDaysCount", 0.f);
        return days == 0 ? UsualDays : days;
    }

private:
    static constexpr float UsualDays = 30;
    ICommonRemoteConfig& _commonRemoteConfig;
};
}
