#include "actions/bubbles_action_vo.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

namespace velmora
{
std::string ToString(const GridItemIdList& ids)
{
    std::string text;
    for (auto id : ids)
        text += (text.empty() ? "" : ",") + ToString(id);
    return text;
}

std::string BubblesActionVo::ToString() const
{
    return fmt::format("ActionType: {}, Order: {}, TriggeredGridItemIds: {}, GridItemIds: {}, IsMatch: {}",
                       EnumName(ActionType), _order, velmora::ToString(TriggeredGridItemIds),
                       velmora::ToString(GridItemIds), IsMatch ? "True" : "False");
}
}
