/*
 * Turns a goods name into its enum value for the lobby's targets, and throws std::invalid_argument
 * when the name is unknown.
 */
#include "economy/rewards/reward_targets.h"

#include <fmt/format.h>

namespace velmora
{
Vec2 TasksProgressionCheckpointReachedPopupTargetsProvider::GetTargetPosition(const std::string& goodsType)
{
    auto type = EnumValue<GoodsType>(goodsType);
    if (!type)
        throw std::invalid_argument(fmt::format("There are no goods \"{}\"", goodsType));
    return _targets->GetTargetPosition(*type);
}
}
