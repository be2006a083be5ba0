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
    fields("charactersContainer", &LevelTopPanelView::_charactersContainer);
    fields("goalsContainer", &LevelTopPanelView::_goalsContainer);
    fields("goalsContainerLeft", &LevelTopPanelView::_goalsContainerLeft);
    fields("goalsContainerBottomCenter", &LevelTopPanelView::_goalsContainerBottomCenter);
    fields("backgroundRectTransform", &LevelTopPanelView::_backgroundRectTransform);
    fields("rootTransform", &LevelTopPanelView::_rootTransform);
    fields("regularBackground", &LevelTopPanelView::_regularBackground);
    fields("scoreBackground", &LevelTopPanelView::_scoreBackground);
    fields("elementsRectTransform", &LevelTopPanelView::_elementsRectTransform);
    fields("charactersOffsetY", &LevelTopPanelView::_charactersOffsetY);
    fields("levelLabel", &LevelTopPanelView::_levelLabel)("goalLabel", &LevelTopPanelView::_goalLabel);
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
