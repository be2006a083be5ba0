/*
 * Two kinds of loading view. The simple one fades a canvas group and moves a slider, and the texts
 * among its children hold both back: the bar can't pass their read part, and HideAsync waits for
 * it before fading out and switching the object off. The other view only plays an effect each way.
 */
#include "ui/loading/loading_view.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<SimpleLoadingView> SimpleLoadingViewRegistered;
const RegisterComponent<AnimatorLoadingView> AnimatorLoadingViewRegistered;
}

void SimpleLoadingView::Describe(Fields<SimpleLoadingView>& fields)
{
    fields("slider", &SimpleLoadingView::_slider);
    fields("percentLabel", &SimpleLoadingView::_percentLabel);
    fields("sliderFinalPart", &SimpleLoadingView::_sliderFinalPart);
    fields("canvasGroup", &SimpleLoadingView::_canvasGroup);
    fields("showDuration", &SimpleLoadingView::_showDuration);
    fields("hideDuration", &SimpleLoadingView::_hideDuration);
    fields("progressAnimationSmoothTime", &SimpleLoadingView::_progressAnimationSmoothTime);
}

void SimpleLoadingView::OnEnable()
{
    _slider->ValueChanged.Add(this, &SimpleLoadingView::ShowPercent);
}

void SimpleLoadingView::OnDisable()
{
    _slider->ValueChanged.Remove(this, &SimpleLoadingView::ShowPercent);
    // The next show starts without the label and the final part, until somebody switches them on
    // again.
    SetPercentLabelActive(false);
    SetLoadingSliderFinalPartActive(false);
}

Task<> SimpleLoadingView::ShowAsync(CancellationToken token)
{
    Object().SetActive(true);
    // Only the first show after a Hide fades in. A repeated call goes straight to full alpha, as
    // does a duration of 0.
    bool fadesIn = !std::exchange(_isShown, true) && _showDuration > 0;
    _canvasGroup->SetAlpha(fadesIn ? 0 : 1);
    if (fadesIn)
        co_await Fade(*_canvasGroup, 1, _showDuration).AsTask(std::move(token));
}

Task<> SimpleLoadingView::HideAsync(CancellationToken token)
{
    // When the texts are read already, the loop below never runs and so checks no token.
    token.ThrowIfCancelled();
    while (ReadPart() < 1)
        co_await NextFrame(token);
    co_await Fade(*_canvasGroup, 0, _hideDuration).Ease(Ease::OutQuad).AsTask(token);
    Hide();
}

void SimpleLoadingView::SetLoadingSliderValue(float value01)
{
    // With a slider from 0 to 100, a value of 0.8 while ReadPart is 0.5 gives 50. ReadPart must
    // not be negative, as std::clamp needs its bounds in order.
    _slider->SetValue(Lerp(_slider->Min(), _slider->Max(), std::clamp(value01, 0.f, ReadPart())));
}

float SimpleLoadingView::ReadPart() const
{
    // The slowest text decides: 0.4 and 0.9 give 0.4. Without texts it stays 1 and holds nothing
    // back.
    float part = 1;
    for (auto* text : Object().GetAllInChildren<ILoadingViewText>())
        part = std::min(part, text->ReadPart());
    return part;
}

void SimpleLoadingView::ShowPercent(float value)
{
    _percentLabel->SetText(fmt::format("{:.0f}%", value));
}

void AnimatorLoadingView::Describe(Fields<AnimatorLoadingView>& fields)
{
    fields("showEffect", &AnimatorLoadingView::_showEffect);
    fields("hideEffect", &AnimatorLoadingView::_hideEffect);
}

Task<> AnimatorLoadingView::PlayAsync(Ref<Effect> effect, CancellationToken token)
{
    // Ends with the caller's token or the component's own, whichever is cancelled first. Hide
    // passes an empty one, so there only the second counts.
    CancellationSource either{token, Token()};
    co_await effect->PlayAsync(either.Token());
}
}
