/*
 * Replaces the fades of the base tutorial view with effects from the template. Each effect is
 * optional by itself, so a view may appear with its own effect and still fade out as the base
 * does. A close button, if there is one, only raises an event: hiding the view is up to whoever
 * listens.
 */
#include "tutorials/animation_framework_base_tutorial_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationFrameworkBaseTutorialView> AnimationFrameworkBaseTutorialViewRegistered;
}

void AnimationFrameworkBaseTutorialView::Describe(Fields<AnimationFrameworkBaseTutorialView>& fields)
{
    fields.Of<BaseTutorialView>();
    fields("appearEffect", &AnimationFrameworkBaseTutorialView::_appearEffect);
    fields("disappearEffect", &AnimationFrameworkBaseTutorialView::_disappearEffect);
    fields("closeButton", &AnimationFrameworkBaseTutorialView::_closeButton);
}

void AnimationFrameworkBaseTutorialView::Awake()
{
    // The base prepares the canvas group and the hole's picture, so overriding Awake without this
    // call would lose both.
    BaseTutorialView::Awake();
    if (_closeButton)
        _closeButton->Clicked.Add(this, [this] { CloseButtonClicked(); });
}

Task<> AnimationFrameworkBaseTutorialView::ShowAnimationAsync()
{
    // The task is handed on without being awaited here, so the caller waits for the effect or the
    // fade itself.
    return _appearEffect ? _appearEffect->PlayAsync(Token()) : BaseTutorialView::ShowAnimationAsync();
}

Task<> AnimationFrameworkBaseTutorialView::HideAnimationAsync()
{
    return _disappearEffect ? _disappearEffect->PlayAsync(Token()) : BaseTutorialView::HideAnimationAsync();
}
}
