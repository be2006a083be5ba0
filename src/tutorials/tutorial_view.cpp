#include "tutorials/tutorial_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationFrameworkBaseTutorialView> AnimationFrameworkBaseTutorialViewRegistered;
}

void AnimationFrameworkBaseTutorialView::Describe(Fields<AnimationFrameworkBaseTutorialView>& fields)
{
    fields("showEffect", &AnimationFrameworkBaseTutorialView::_showEffect);
    fields("hideEffect", &AnimationFrameworkBaseTutorialView::_hideEffect);
}

Task<> AnimationFrameworkBaseTutorialView::PlayAsync(Ref<Effect> effect)
{
    if (effect)
        co_await effect->PlayAsync(Token());
}
}
