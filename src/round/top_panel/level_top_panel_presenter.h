#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/levels_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_collect_bubbles_level_goal_presenter.h"
#include "round/goals/level_goal_analyzer.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
class LevelTopPanelPresenter : public IInitializable,
                               public ILevelInitializable,
                               public ICollectBubblesLevelGoalPresenter
{
public:
    LevelTopPanelPresenter(LevelTopPanelView& view, LevelsModel& record, ILevelGoalsAnalyzer& goals)
        : _view(view)
        , _record(record)
        , _goals(goals)
    {
    }

    void Initialize() override { _view.CharactersContainer().SetActive(false); }
    // A helper character takes its place on the panel.
    void AddCharacterView(SceneObject& character)
    {
        character.SetParent(&_view.CharactersContainer(), false);
        _view.CharactersContainer().SetActive(true);
    }
    // Makes room for them above it.
    void ChangePanelPosition()
    {
        auto& elements = _view.ElementsRectTransform();
        elements.SetAnchoredPosition(elements.AnchoredPosition() - Vec2{0, _view.CharactersOffsetY()});
    }

    void InitializeLevel() override
    {
        _view.SetLevel(_record.LevelId);
        MessageDispatcher::AddListener(BubbleEvents::BubbleTypesAmountChanged, this, &LevelTopPanelPresenter::ShowGoal);
        ShowGoal();
    }

    Vec2 StatusPosition() const override
    {
        SceneObject& goal = _view.GoalsContainer();
        return goal.ToWorld(goal.LocalRect().Center());
    }
    void UpdateState() override { ShowGoal(); }

private:
    void ShowGoal() { _view.SetGoalItemsLeft(_goals.CalculateGoalItemsLeft()); }

    LevelTopPanelView& _view;
    LevelsModel& _record;
    ILevelGoalsAnalyzer& _goals;
};
}
