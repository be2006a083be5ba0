#pragma once

#include "economy/goods/goods_type.h"
#include "engine/base/math.h"
#include "engine/container/container.h"

#include <string>

namespace velmora
{
// Where on screen the player finds each kind of goods: coins at their counter, boosters at the play button. The lobby
// knows.
class IGoodsTargetsProvider
{
public:
    virtual ~IGoodsTargetsProvider() = default;
    // In the world. An error when it is shown nowhere.
    virtual Vec2 GetTargetPosition(GoodsType goodsType) = 0;
};

// Where the rewards of a popup fly to.
class ITasksProgressionCheckpointReachedPopupTargetsProvider
{
public:
    virtual ~ITasksProgressionCheckpointReachedPopupTargetsProvider() = default;
    virtual Vec2 GetTargetPosition(const std::string& goodsType) = 0;
};

class TasksProgressionCheckpointReachedPopupTargetsProvider final
    : public ITasksProgressionCheckpointReachedPopupTargetsProvider
{
public:
    // Its counters are there only once the lobby runs.
    explicit TasksProgressionCheckpointReachedPopupTargetsProvider(Lazy<IGoodsTargetsProvider> targets)
        : _targets(std::move(targets))
    {
    }
    Vec2 GetTargetPosition(const std::string& goodsType) override;

private:
    Lazy<IGoodsTargetsProvider> _targets;
};
}
