#pragma once

#include "engine/events/signal_bus.h"
#include "engine/scene/template.h"
#include "grid/bubble_level.h"
#include "level/characters/level_character_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/characters/i_spine_animated_character.h"
#include "round/characters/reze/rat_animations_config.h"
#include "round/sink/water_model.h"
#include "round/sink/water_view.h"

namespace velmora
{
// Shows the water rise and drain. Reze lets it rise, and is angry when it drains.
class WaterPresenter : public ILevelInitializable
{
public:
    static constexpr const char* WaterUpSoundEffect = "reze_water_up";
    static constexpr const char* WaterDownSoundEffect = "reze_water_down";

    WaterPresenter(const IWaterModel& model, BubbleLevel& level, SignalBus& signalBus,
                   const RatAnimationsConfig& animations, WithId<Lazy<ISpineAnimatedCharacter>, CharacterId::Reze> reze)
        : _model(model)
        , _level(level)
        , _signalBus(signalBus)
        , _animations(animations)
        , _reze(std::move(reze))
    {
    }

    void InitializeLevel() override;
    // One step up.
    Task<> FillWaterAsync();
    // Back to the first step, from this part of its height.
    Task<> DrainWaterAsync(float progress);
    Task<> PlayStandWaterEffectAsync() { return _view->Stand().PlayAsync(_view->Token()); }

private:
    Task<> InitWaterAsync();
    // One after the other, the surface's heights lie so far apart.
    float StepHeight() const { return (_view->TopHeight() - _view->BottomHeight()) / WaterModel::MaxFill; }

    const IWaterModel& _model;
    BubbleLevel& _level;
    SignalBus& _signalBus;
    const RatAnimationsConfig& _animations;
    Lazy<ISpineAnimatedCharacter> _reze; // not every level with water has him
    Template<WaterView> _template{"WaterView"};
    Ref<WaterView> _view;
};
}
