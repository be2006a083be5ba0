#pragma once

#include "grid/bubble_level.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/lead_up/lead_up_settings.h"

namespace velmora
{
class ILeadUpPresenter
{
public:
    virtual ~ILeadUpPresenter() = default;
    Event<> VictoryCelebrating;
    // In the world.
    virtual void SetPosition(Vec2 position) = 0;
    virtual Task<> MoveToAsync(std::vector<Vec2Int> path) = 0;
};

// Puts the character on the grid, which it scrolls with. It is glad when the level is won.
class LeadUpPresenter : public ILeadUpPresenter, public ILevelInitializable
{
public:
    LeadUpPresenter(const LeadUpSettings& settings, BubbleLevel& bubbleLevel, IBubbleLevelController& level)
        : _settings(settings)
        , _bubbleLevel(bubbleLevel)
        , _level(level)
    {
    }

    void InitializeLevel() override
    {
        _view = _settings.LeadUpViewTemplate.Create(&_bubbleLevel.BubbleContainer());
        _level.LevelSucceeding.Add(this, &LeadUpPresenter::OnLevelSucceeding);
    }
    // The level goes on even if the character can't be seen.
    void SetPosition(Vec2 position) override
    {
        if (_view)
            _view->Object().SetPosition(position);
    }
    Task<> MoveToAsync(std::vector<Vec2Int> path) override
    {
        return _view ? _view->MoveTo(std::move(path)) : DoneTask();
    }

private:
    void OnLevelSucceeding()
    {
        VictoryCelebrating();
        if (_view)
            _view->PlayVictoryAnimation();
    }

    const LeadUpSettings& _settings;
    BubbleLevel& _bubbleLevel;
    IBubbleLevelController& _level;
    Ref<LeadUpView> _view;
};
}
