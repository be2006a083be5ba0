#pragma once

#include "animation/effect.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"

namespace velmora
{
// What covers the screen while the player waits. It is the component at the root of its template.
class BaseLoadingView : public Component
{
public:
    // In how many seconds the shown progress follows the real one.
    virtual float ProgressAnimationSmoothTime() const = 0;
    virtual Task<> ShowAsync(CancellationToken token) = 0;
    virtual void Hide() = 0;
    virtual Task<> HideAsync(CancellationToken token) = 0;
    virtual void SetLoadingSliderValue(float value01) = 0;
    virtual void SetPercentLabelActive(bool isActive) = 0;
    virtual void SetLoadingSliderFinalPartActive(bool isActive) = 0;
};

// Something to read on a loading view, which stays until the player had the time.
class ILoadingViewText
{
public:
    virtual ~ILoadingViewText() = default;
    // How much of that time is over, from 0 to 1.
    virtual float ReadPart() const = 0;
};

// A whole picture with a bar. It is there at once, or fades in over what was there, and fades when all is ready. The
// bar isn't full before that, so that nobody wonders what they wait for.
class SimpleLoadingView : public BaseLoadingView
{
public:
    static void Describe(Fields<SimpleLoadingView>& fields);

    float ProgressAnimationSmoothTime() const override { return _progressAnimationSmoothTime; }
    Task<> ShowAsync(CancellationToken token) override;
    void Hide() override { Object().SetActive(_isShown = false); }
    Task<> HideAsync(CancellationToken token) override;
    void SetLoadingSliderValue(float value01) override;
    void SetPercentLabelActive(bool isActive) override { _percentLabel->Object().SetActive(isActive); }
    void SetLoadingSliderFinalPartActive(bool isActive) override
    {
        _sliderFinalPart->SetActive(isActive && ReadPart() >= 1);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float ReadPart() const;
    void ShowPercent(float value);

    Ref<Slider> _slider; // from 0 to 100: its value is what the label shows
    Ref<Label> _percentLabel;
    Ref<SceneObject> _sliderFinalPart; // lights up when the bar is full
    Ref<CanvasGroup> _canvasGroup;
    float _showDuration = 0;
    float _hideDuration = 0.3f;
    float _progressAnimationSmoothTime = 0.5f;
    bool _isShown = false;
};

// Comes and goes with effects, and tells no progress: clouds drift over the screen and away again.
class AnimatorLoadingView : public BaseLoadingView
{
public:
    static void Describe(Fields<AnimatorLoadingView>& fields);

    float ProgressAnimationSmoothTime() const override { return 1; }
    Task<> ShowAsync(CancellationToken token) override { return PlayAsync(_showEffect, std::move(token)); }
    void Hide() override { Forget(PlayAsync(_hideEffect, {})); }
    Task<> HideAsync(CancellationToken token) override { return PlayAsync(_hideEffect, std::move(token)); }
    void SetLoadingSliderValue(float) override {}
    void SetPercentLabelActive(bool) override {}
    void SetLoadingSliderFinalPartActive(bool) override {}

private:
    Task<> PlayAsync(Ref<Effect> effect, CancellationToken token);

    Ref<Effect> _showEffect;
    Ref<Effect> _hideEffect;
};
}
