#pragma once

#include "engine/events/message_dispatcher.h"
#include "level/session/i_water_controller.h"
#include "round/layout/grid_target_provider.h"
#include "round/sink/water_presenter.h"

namespace velmora
{
// Lets the water rise after every shot, unless the grid scrolls on or a potion has let it drain. It hears of a shot's
// end before the level does, so that the level is judged by what the water does then.
class WaterController : public IWaterController, public IInitializable, public ILevelInitializable
{
public:
    WaterController(IWaterModel& model, WaterPresenter& presenter, const IGirdTargetProvider& target)
        : _model(model)
        , _presenter(presenter)
        , _target(target)
    {
    }

    void Initialize() override
    {
        MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &WaterController::OnReactionsFinished);
    }
    void InitializeLevel() override { _gridTargetY = _target.GetTargetY(); }
    Task<> TryDrainWaterAsync() override;
    void MarkPopped() override { _hasPotionPopped = true; }

private:
    void OnReactionsFinished();
    Task<> RiseAsync();

    IWaterModel& _model;
    WaterPresenter& _presenter;
    const IGirdTargetProvider& _target;
    float _gridTargetY = 0; // after the shot before
    bool _hasPotionPopped = false;
};
}
