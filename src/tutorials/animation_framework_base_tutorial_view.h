#pragma once

#include "animation/effect.h"
#include "engine/widgets/button.h"
#include "tutorials/base_tutorial_view.h"

namespace velmora
{
// Comes and goes with effects of its own, if it has some, and may have a button that ends it.
class AnimationFrameworkBaseTutorialView : public BaseTutorialView
{
public:
    static void Describe(Fields<AnimationFrameworkBaseTutorialView>& fields);

    Event<> CloseButtonClicked;

protected:
    void Awake() override;
    Task<> ShowAnimationAsync() override;
    Task<> HideAnimationAsync() override;

private:
    Ref<Effect> _appearEffect;
    Ref<Effect> _disappearEffect;
    Ref<Button> _closeButton;
};
}
