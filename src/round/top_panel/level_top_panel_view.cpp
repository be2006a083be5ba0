#include "round/top_panel/level_top_panel_view.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelTopPanelView> LevelTopPanelViewRegistered;
}

void LevelTopPanelView::Describe(Fields<LevelTopPanelView>& fields)
{
    fields("background", &LevelTopPanelView::_background)("goalsContainer", &LevelTopPanelView::_goalsContainer)(
        "levelLabel", &LevelTopPanelView::_levelLabel)("goalLabel", &LevelTopPanelView::_goalLabel);
}

void LevelTopPanelView::SetLevel(int level)
{
    _levelLabel->SetText("Level " + std::to_string(level));
}

void LevelTopPanelView::SetGoalItemsLeft(int count)
{
    if (_goalItemsLeft == count)
        return;
    bool isFirst = !std::exchange(_goalItemsLeft, count);
    _goalLabel->SetText(std::to_string(count));
    if (isFirst)
        return;
    Tweens::Complete(_goalLabel->Object());
    PunchScale(_goalLabel->Object(), {0.2f, 0.2f}, 0.25f, 1, 0);
}
}
