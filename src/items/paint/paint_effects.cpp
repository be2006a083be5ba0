/*
 * Plays the two paint animations, whose trigger is chosen by the colour set beforehand. The
 * covering effect splits its play in two: the caller waits only for the recolour event, while a
 * second task runs to the end and destroys the object. The splash leaves destruction to its
 * caller.
 */
#include "items/paint/paint_effects.h"

#include "engine/tasks/waits.h"
#include "grid/views/tone_color_bubble.h"

namespace velmora
{
namespace
{
const RegisterComponent<PaintEffect> PaintEffectRegistered;
const RegisterComponent<PaintSplashEffect> PaintSplashEffectRegistered;

void SetColorOf(SceneObject& effect, TriggerAnimatorEffect& animation, std::string trigger, GridItemColor color)
{
    // Joins header and colour name into one trigger, so the animator needs a trigger for each
    // colour in use. No colour gets a trigger too, but no tone.
    animation.SetTriggerName(trigger.append(EnumName(color)));
    if (color != GridItemColor::None)
        ShowTone(effect, color);
}
}

// ---- PaintEffect

void PaintEffect::Describe(Fields<PaintEffect>& fields)
{
    fields("recolorEffect", &PaintEffect::_recolorEffect);
    fields("triggerAnimatorEffect", &PaintEffect::_triggerAnimatorEffect);
    fields("animationEventsDelegate", &PaintEffect::_animationEventsDelegate);
}

void PaintEffect::SetColor(GridItemColor color)
{
    SetColorOf(Object(), *_triggerAnimatorEffect, TriggerHeader, color);
}

Task<> PaintEffect::PlayAsync(CancellationToken token)
{
    Forget(PlayToTheEndAsync(token));
    return WaiForEventAsync(*_animationEventsDelegate, RecoloredStateEvent, std::move(token));
}

Task<> PaintEffect::PlayToTheEndAsync(CancellationToken token)
{
    co_await WasCancelled(_recolorEffect->PlayAsync(std::move(token)));
    Object().Destroy();
}

void PaintEffect::OnDestroy()
{
    // Ends an effect that still plays when the object goes early; the reference may be empty by
    // then.
    if (_recolorEffect)
        _recolorEffect->Complete();
}

// ---- PaintSplashEffect

void PaintSplashEffect::Describe(Fields<PaintSplashEffect>& fields)
{
    fields("recolorEffect", &PaintSplashEffect::_recolorEffect);
    fields("triggerAnimatorEffect", &PaintSplashEffect::_triggerAnimatorEffect);
}

void PaintSplashEffect::SetColor(GridItemColor color)
{
    SetColorOf(Object(), *_triggerAnimatorEffect, TriggerHeader, color);
}
}
