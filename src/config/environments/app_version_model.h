#pragma once

#include "config/targeting/config_availability.h"

namespace velmora
{
class AppVersionModel : public IAppVersionModel
{
public:
    velmora::AppVersion AppVersion() const override { return {{1, 0, 0, -1}}; }
};
}
