#include "actions/diagnostics/bubble_actions_state_diagnostics.h"

#include "engine/base/log.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace velmora
{
namespace
{
std::string ActionsText(const ActionList& actions)
{
    std::vector<std::string> lines;
    for (auto& action : actions)
        for (auto id : action->GridItemIds)
            lines.push_back(fmt::format("{} {}{} {}", ToString(action->TriggeredGridItemIds),
                                        std::ranges::count(action->TriggeredGridItemIds, id) ? "self_" : "",
                                        ToString(id), EnumName(action->ActionType)));
    return fmt::format("{}", fmt::join(lines, "\n"));
}
}

void BubbleActionsStateDiagnostics::OnFinished(const ActionList& actions)
{
    constexpr auto Name = TypeName<BubbleActionsStateDiagnostics>();
    LogInfo("{} Actions:\n{}", Name, ActionsText(actions));
    LogInfo("{} Grid State:\n{}", Name, GridText());
    LogInfo("{} Grid Types State:\n{}", Name, GridTypesText());
}

// The ids in each cell. Odd rows are indented, as they are on screen.
std::string BubbleActionsStateDiagnostics::GridText() const
{
    std::vector<std::vector<std::string>> rows;
    std::size_t width = 0;
    for (int y = 0; y <= _views.GetMaxGridY() && !_views.GlobalStorage().empty(); y++)
    {
        auto& row = rows.emplace_back();
        for (int x = 0; x < _level.GetRowWidth(y); x++)
        {
            GridItemIdList ids;
            for (auto* view : _views.Get(Vec2Int{x, y}))
                ids.push_back(view->Id());
            width = std::max(width, row.emplace_back(ToString(ids)).size());
        }
    }

    std::string text;
    for (std::size_t y = 0; y < rows.size(); y++)
    {
        text += fmt::format("{}{}: ", std::string(y % 2 ? width / 2 + (y > 10 ? 6 : 5) : 0, '_'), y);
        for (std::size_t x = 0; x < rows[y].size(); x++)
            text += fmt::format("{}:[{:-<{}}]{:{}}", x, rows[y][x], width, "", width);
        text += "\n";
    }
    return text;
}

std::string BubbleActionsStateDiagnostics::GridTypesText() const
{
    std::string text;
    for (auto& cell : _views.GlobalStorage())
        for (auto* view : cell.Views)
            if (view->Type() != GridItemType::Ceiling)
                text += fmt::format("{}:{}\n", ToString(view->Id()), EnumName(view->Type()));
    return text;
}
}
