#pragma once

#include "economy/goods/goods_type.h"

namespace velmora
{
// What one of the boosters does that a level can be begun with.
class IPreLevelBoosterController
{
public:
    virtual ~IPreLevelBoosterController() = default;
    // The grid is there, and nobody has seen it yet.
    virtual void OnLevelStart() = 0;
    virtual PreLevelBooster BoosterType() const = 0;
};
}
