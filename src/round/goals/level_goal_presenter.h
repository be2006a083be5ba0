#pragma once

#include "engine/scene/template.h"
#include "level/file/level_goal_type.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
// How a goal stands, as the player sees it on the top panel. The coins of a won level take its place.
class ILevelGoalView
{
public:
    virtual ~ILevelGoalView() = default;
    virtual SceneObject& Object() const = 0;
};

// Shows one kind of goal.
class ILevelGoalPresenter
{
public:
    virtual ~ILevelGoalPresenter() = default;
    virtual velmora::LevelGoalType LevelGoalType() const = 0;
    virtual void Init(const LevelGoalVO& goal) = 0;
};

// What they have in common: a view of their own among the panel's goals. It is the template with the view's name.
template <class T, LevelGoalType Type>
class LevelGoalPresenter : public ILevelGoalPresenter
{
public:
    velmora::LevelGoalType LevelGoalType() const final { return Type; }
    void Init(const LevelGoalVO&) override
    {
        _view = Template<T>(std::string(TypeName<T>())).Create(&_topPanel.GoalsContainer());
    }

protected:
    explicit LevelGoalPresenter(LevelTopPanelView& topPanel)
        : _topPanel(topPanel)
    {
    }
    LevelTopPanelView& TopPanel() const { return _topPanel; }
    T& View() const { return *_view; }

private:
    LevelTopPanelView& _topPanel;
    Ref<T> _view;
};
}
