#pragma once

#include "animation/effect.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/template.h"
#include "level/characters/i_vodid_character_view.h"
#include "round/characters/spine_animated_character.h"

namespace velmora
{
// Vodid on the top panel. She gathers power between her hands and lets go: once for all energy bubbles that pop
// together, and a ball flies for each.
class VodidCharacterView : public Component, public IVodidCharacterView
{
public:
    static constexpr const char* HelperChargeSoundName = "vodid_helper_charge";
    static constexpr const char* HelperLightningSoundName = "vodid_helper_lightning";

    static void Describe(Fields<VodidCharacterView>& fields);
    void Construct(SignalBus& signalBus) { _signalBus = &signalBus; }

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

    Ref<SpineAnimatedCharacter> _animatedCharacter;
    std::string _throwAnimationName;
    float _throwAnimationTimeScale = 1;
    std::string _commitPowerEventName;
    Template<Effect> _chargedEffect;
    SignalBus* _signalBus = nullptr;
    Task<> _throwAnimation;
};
}
