#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_level.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/lead_up/lead_up_pop_zone_presenter.h"
#include "round/lead_up/lead_up_presenter.h"

namespace velmora::BubbleSimulator
{
// The grid jumps to the rows that matter.
class BubbleLevelContainerController : public IBubbleLevelContainerController, public IInitializable, public IDisposable
{
public:
    BubbleLevelContainerController(IGirdTargetProvider& target, BubbleLevel& level)
        : _target(target)
        , _level(level)
    {
    }

    void Initialize() override { SetTargetEventHandlerActive(true); }
    void Dispose() override { SetTargetEventHandlerActive(false); }
    void SetTargetEventHandlerActive(bool isActive) override
    {
        for (auto& name : _target.GetEventNames())
            if (isActive)
                MessageDispatcher::AddListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
            else
                MessageDispatcher::RemoveListener(name, this, &BubbleLevelContainerController::OnTargetChanged);
    }
    Task<> TryAnimateAsync(bool) override
    {
        SetIsAnimating(true);
        auto& container = _level.BubbleContainer();
        container.SetLocalPosition({container.LocalPosition().x, _target.GetTargetY()});
        SetIsAnimating(false);
        return DoneTask();
    }

private:
    void OnTargetChanged() { Forget(TryAnimateAsync(true)); }

    IGirdTargetProvider& _target;
    BubbleLevel& _level;
};

// The grid is there at once, with its last rows in view.
class BubbleLevelIntroPresenter : public IBubbleLevelIntroPresenter
{
public:
    explicit BubbleLevelIntroPresenter(IBubbleLevelContainerController& container)
        : _container(container)
    {
    }
    void Init() override {}
    Task<> Show() override { return _container.TryAnimateAsync(true); }

private:
    IBubbleLevelContainerController& _container;
};

// Who is led up isn't seen, and arrives at once.
class LeadUpPresenter : public ILeadUpPresenter
{
public:
    void SetPosition(Vec2) override {}
    Task<> MoveToAsync(std::vector<Vec2Int>) override { return DoneTask(); }
};

class LeadUpPopZonePresenter : public ILeadUpPopZonePresenter
{
public:
    void SetTopYPosition(float) override {}
};
}
