/*
 * Chooses a template by the kind of goal and creates the view from it. The goal decides which
 * template is taken and isn't passed on to the view. A kind without a template throws before
 * anything is created.
 */
#include "round/goal_info/level_info_view.h"

#include "engine/base/enum_names.h"
#include "grid/grid_item_types.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<LevelInfoView> LevelInfoViewRegistered;

std::string TemplateFor(const LevelGoalVO& goal)
{
    switch (goal.LevelGoalType)
    {
    case LevelGoalType::CleaAllBubbles:
        return "ClearAllBubblesInfo";
    // A set named "Hats" would give "CollectHatsInfo"; coins and sets without a name take
    // "CollectInfo".
    case LevelGoalType::CollectBubbles:
        // Whatever else there is to collect, or several kinds at once, has a plain picture.
        if (auto name = GridItemTypes::TryGetGridItemTypesName(goal.GridItemTypes); name && *name != "Coins")
            return fmt::format("Collect{}Info", *name);
        return "CollectInfo";
    case LevelGoalType::LeadUp:
        return "LeadUpInfo";
    case LevelGoalType::MaxScore:
        return "MaxScoreInfo";
    case LevelGoalType::BonusLevel:
        return "BonusLevelInfo";
    }
    // Reached by a value that none of the cases covers.
    throw std::invalid_argument(
        fmt::format("Level info goal UI do not exists, type=\"{}\"", EnumName(goal.LevelGoalType)));
}
}

void LevelInfoView::Describe(Fields<LevelInfoView>& fields)
{
    fields("text", &LevelInfoView::_text);
}

LevelInfoView& LevelInfoView::Factory::Create(const LevelGoalVO& goal) const
{
    return Template<LevelInfoView>(TemplateFor(goal)).Create();
}
}
