/*
 * Fades a screen's canvas group beside the motion of a derived transition. Derived classes call
 * Fade when they start and EndFade when they put the screen to rest. Both do nothing while the
 * fade is switched off.
 */
#include "ui/transitions/fading_screen_transition.h"

#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas_group.h"

namespace velmora
{
void FadingScreenTransition::Describe(Fields<FadingScreenTransition>& fields)
{
    fields("isOutAnimation", &FadingScreenTransition::_isOutAnimation);
    fields("duration", &FadingScreenTransition::_duration)("ease", &FadingScreenTransition::_ease);
    fields("doFade", &FadingScreenTransition::_doFade);
    fields("fadeDurationPercent", &FadingScreenTransition::_fadeDurationPercent);
}

void FadingScreenTransition::Fade(SceneObject& target) const
{
    if (!_doFade)
        return;
    auto* group = target.Get<CanvasGroup>();
    if (!group)
        group = &target.Add<CanvasGroup>();
    Tweens::Kill(*group);
    // With the defaults the fade takes 0.5 * 0.5 = 0.25 seconds, the half of the motion.
    engine::Fade(*group, _isOutAnimation ? 0 : 1, _duration * _fadeDurationPercent);
}

void FadingScreenTransition::EndFade(SceneObject& target) const
{
    auto* group = _doFade ? target.Get<CanvasGroup>() : nullptr;
    if (!group)
        return;
    Tweens::Kill(*group);
    // Also after a fade to 0, or the screen would stay invisible when it is next shown.
    group->SetAlpha(1);
}
}
