#pragma once

#include "engine/animation/ease.h"
#include "engine/scene/component_type.h"
#include "engine/screens/screen_transition.h"
#include "game.h"

namespace velmora
{
// Screens may become opaque or transparent while they move: the part that all such transitions share.
class FadingScreenTransition : public ScreenTransition
{
public:
    static void Describe(Fields<FadingScreenTransition>& fields);

protected:
    // Fades the screen's canvas group, if it is to fade.
    void Fade(SceneObject& target) const;
    void EndFade(SceneObject& target) const;

    bool _isOutAnimation = false; // the screen goes
    float _duration = 0.5f;
    Ease _ease = Ease::Linear;

private:
    bool _doFade = false;
    float _fadeDurationPercent = 0.5f; // of the duration, from 0 to 1
};
}
