#include "round/sink/water_presenter.h"

#include "foundation/sound/play_sound.h"

namespace velmora
{
void WaterPresenter::InitializeLevel()
{
    _view = _template.Create(&_level.WaterPlaceholder());
    float bottom = _view->BottomHeight();
    _view->ClearMove().SetTo({0, bottom + StepHeight()});
    _view->MoveBy().SetFrom({0, bottom});
    _view->MoveBy().SetTo({0, StepHeight()});
    Forget(InitWaterAsync());
}

Task<> WaterPresenter::InitWaterAsync()
{
    co_await _view->FillUp().PlayAsync(_view->Token());
    PlaySound(_signalBus, WaterUpSoundEffect, MixerGroups::FX);
    _view->MoveBy().SetTo({0, StepHeight() * static_cast<float>(_model.MinimumFill())});
}

Task<> WaterPresenter::FillWaterAsync()
{
    if (auto* reze = _reze.TryGet())
    {
        Vec2 hand = reze->HandThrowPosition();
        _view->ThrowMove().SetFrom(hand);
        _view->ThrowInitMove().SetTo(hand);
        Forget(_view->Throw().PlayAsync(_view->Token()));
    }
    PlaySound(_signalBus, WaterUpSoundEffect, MixerGroups::FX);
    return _view->FillUp().PlayAsync(_view->Token());
}

Task<> WaterPresenter::DrainWaterAsync(float progress)
{
    if (auto* reze = _reze.TryGet())
        Forget(reze->PlayAnimationAsync(_animations.GumAngryAnimationName, std::string(), -1));
    float bottom = _view->BottomHeight();
    _view->ClearMove().SetFrom({0, bottom - progress * (bottom - _view->TopHeight())});
    _view->MoveBy().SetFrom({0, bottom + StepHeight()});
    PlaySound(_signalBus, WaterDownSoundEffect, MixerGroups::FX);
    return _view->Clear().PlayAsync(_view->Token());
}
}
