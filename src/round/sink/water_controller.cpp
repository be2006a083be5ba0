#include "round/sink/water_controller.h"

namespace velmora
{
void WaterController::OnReactionsFinished()
{
    float before = std::exchange(_gridTargetY, _target.GetTargetY());
    if (std::exchange(_hasPotionPopped, false))
        return;
    Forget(_gridTargetY >= before ? RiseAsync() : _presenter.PlayStandWaterEffectAsync());
}

// The level waits for the water: it rises even if that can't be seen.
Task<> WaterController::RiseAsync()
{
    _model.SetFillingUp(true);
    try
    {
        co_await _presenter.FillWaterAsync();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        LogFailure("Showing the water rise", std::current_exception());
    }
    _model.FillUp();
}

Task<> WaterController::TryDrainWaterAsync()
{
    float progress = _model.FillProgress();
    if (progress <= _model.ZeroProgress())
        co_return;
    _model.ResetFill();
    co_await _presenter.DrainWaterAsync(progress);
}
}
