/*
 * Throws balls of power from the character's hand, with one throw animation shared by the calls
 * that arrive while it runs. ThrowPowerBallAsync starts the charge effect and the animation if
 * none is under way, waits for the release and then flies its own ball. Construct must come before
 * any throw, since the sounds go through the signal bus it stores.
 */
#include "round/characters/vodid/vodid_character_view.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"
#include "items/energy/power_ball_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<VodidCharacterView> VodidCharacterViewRegistered;
}

void VodidCharacterView::Describe(Fields<VodidCharacterView>& fields)
{
    fields("animatedCharacter", &VodidCharacterView::_animatedCharacter);
    fields("throwAnimationName", &VodidCharacterView::_throwAnimationName);
    fields("throwAnimationTimeScale", &VodidCharacterView::_throwAnimationTimeScale);
    fields("commitPowerEventName", &VodidCharacterView::_commitPowerEventName);
    fields("cheerAnimationName", &VodidCharacterView::_cheerAnimationName);
    fields("chargedEffect", &VodidCharacterView::_chargedEffect);
}

void VodidCharacterView::Construct(SignalBus& signalBus, IBubbleLevelController& level)
{
    _signalBus = &signalBus;
    level.LevelSucceeding.Add(this, &VodidCharacterView::OnLevelSucceeding);
}

Task<> VodidCharacterView::ThrowPowerBallAsync(Vec2 target, SceneObject& parent)
{
    Ref<SceneObject> container = parent;
    // For three calls in a row, the first starts the throw and the other two only wait; three
    // balls fly.
    if (!IsCharacterThrowAnimating())
    {
        Forget(ShowChargeAsync());
        _throwAnimation = PlayCharacterThrowAnimationAsync();
    }
    co_await WaitUntil([this] { return !IsCharacterThrowAnimating(); }, Token());
    // The hand's position is read after the wait, because the animation may have moved it by then.
    co_await PowerBallView::ThrowAsync(*container, container->ToLocal(_animatedCharacter->HandThrowPosition()), target);
}

Task<> VodidCharacterView::ShowChargeAsync()
{
    PlaySoundSoundEffect(HelperChargeSoundName);
    Ref<Effect> charge = _chargedEffect.Create(&Object());
    co_await charge->PlayAsync(Token());
    charge->Object().Destroy();
}

Task<> VodidCharacterView::PlayCharacterThrowAnimationAsync()
{
    float timeScale = _animatedCharacter->TimeScale();
    _animatedCharacter->SetTimeScale(_throwAnimationTimeScale);
    // Goes on at the commit event. A cheer that begins mid-throw takes the track and ends this
    // wait too, so the waiting balls still fly.
    co_await PlayAnimationAsync(_throwAnimationName, _commitPowerEventName);
    PlaySoundSoundEffect(HelperLightningSoundName);
    _animatedCharacter->SetTimeScale(timeScale);
}

Task<> VodidCharacterView::PlayAnimationAsync(std::string animationName, std::string eventName)
{
    Tell("Vodid moves", AnimationPlayStarting, animationName);
    return _animatedCharacter->PlayAnimationAsync(std::move(animationName), std::move(eventName), -1);
}

void VodidCharacterView::PlaySoundSoundEffect(std::string soundEffect)
{
    PlaySound(*_signalBus, std::move(soundEffect), MixerGroups::FX);
}
}
