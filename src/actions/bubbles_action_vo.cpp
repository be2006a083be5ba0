#include "actions/bubbles_action_vo.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
std::string Joined(const GridItemIdList& ids)
{
    std::string text;
    for (auto id : ids)
        text += (text.empty() ? "" : ",") + ToString(id);
    return text;
}
}

std::string BubblesActionVo::ToString() const
{
    return fmt::format("ActionType: {}, Order: {}, TriggeredGridItemIds: {}, GridItemIds: {}, IsMatch: {}",
                       EnumName(ActionType), _order, Joined(TriggeredGridItemIds), Joined(GridItemIds),
                       IsMatch ? "True" : "False");
}
}
