#include "ui/canvas/fade_effect.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<FadeEffectView> FadeEffectViewRegistered;
}

void FadeEffectView::Describe(Fields<FadeEffectView>& fields)
{
    fields("fillImage", &FadeEffectView::_fillImage)("duration", &FadeEffectView::_duration);
}

Task<> FadeEffectPresenter::FadeInAsync()
{
    return Tint(_view->FillImage(), {0, 0, 0, 1}, _view->Duration()).Ease(Ease::InQuad).AsTask();
}

Task<> FadeEffectPresenter::FadeOutAsync()
{
    return Tint(_view->FillImage(), {0, 0, 0, 0}, _view->Duration()).Ease(Ease::OutQuad).AsTask();
}
}
