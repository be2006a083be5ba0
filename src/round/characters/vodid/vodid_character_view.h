#pragma once

#include "animation/effect.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/template.h"
#include "level/characters/i_vodid_character_view.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/characters/spine_animated_character.h"

namespace velmora
{
// Vodid on the top panel. She gathers power between her hands and lets go: once for all energy bubbles that pop
// together, and a ball flies for each. A won level makes her jump for joy.
class VodidCharacterView : public Component, public IVodidCharacterView
{
public:
    static constexpr const char* HelperChargeSoundName = "vodid_helper_charge";
    static constexpr const char* HelperLightningSoundName = "vodid_helper_lightning";

    static void Describe(Fields<VodidCharacterView>& fields);
    void Construct(SignalBus& signalBus, IBubbleLevelController& level);

    Event<const std::string&> AnimationPlayStarting;

    const std::string& ActivateAnimationName() const { return _throwAnimationName; }
    bool IsCharacterThrowAnimating() const { return _throwAnimation && !_throwAnimation.IsDone(); }

    Task<> ThrowPowerBallAsync(Vec2 target, SceneObject& parent) override;
    // Until she lets go.
    Task<> PlayCharacterThrowAnimationAsync();
    Task<> PlayAnimationAsync(std::string animationName, std::string eventName);
    void PlaySoundSoundEffect(std::string soundEffect);

private:
    Task<> ShowChargeAsync();
    void OnLevelSucceeding() { Forget(_animatedCharacter->PlayAnimationAsync(_cheerAnimationName)); }

    Ref<SpineAnimatedCharacter> _animatedCharacter;
    std::string _throwAnimationName;
    float _throwAnimationTimeScale = 1;
    std::string _commitPowerEventName;
    std::string _cheerAnimationName;
    Template<Effect> _chargedEffect;
    SignalBus* _signalBus = nullptr;
    Task<> _throwAnimation;
};
}
