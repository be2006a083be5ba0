#include "ui/loading/loading_presenter.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "engine/widgets/button.h"

namespace velmora
{
namespace
{
constexpr float FinalPart = 0.99f;
constexpr float FinishingVelocity = 10; // so that a bar whose work is done is full soon

// Follows the target fast while it is far away and slowly when it is near, without ever swinging over.
float Follow(float current, float target, float& velocity, float smoothTime, float seconds)
{
    float omega = 2 / std::max(smoothTime, 0.0001f);
    float x = omega * seconds;
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float change = current - target;
    float shift = (velocity + omega * change) * seconds;
    velocity = (velocity - omega * shift) * decay;
    float result = target + (change + shift) * decay;
    if ((target > current) != (result > target))
        return result;
    velocity = 0;
    return target;
}
}

void LoadingPresenter::Initialize()
{
    _loading.LoadingStarting.Add(this, &LoadingPresenter::OnLoadingStarting);
    _loading.LoadingFinishing.Add(this, &LoadingPresenter::OnLoadingFinishing);
}

void LoadingPresenter::OnLoadingStarting(IDeferredInvocation& starting, const std::string& taskName)
{
    PrepareView();
    _view->SetPercentLabelActive(ShowLoadingProgressLabel);
    _progress = _velocity = 0;
    ShowProgress(_progress);
    Tell("A loading view is there", LoadingViewInstantiated, *_view, taskName);
    Forget(ShowAsync(starting.Lock()));
}

// One that a failed run has left there is used again.
void LoadingPresenter::PrepareView()
{
    auto& chosen = LoadingViewTemplate ? LoadingViewTemplate : _config.DefaultViewTemplate;
    if (!_view)
    {
        _view = chosen.Create(&_uiFrame->Object());
        _viewTemplate = chosen;
    }
    else if (_viewTemplate != chosen)
        LogError("Previous loading view was not cleared properly, previousTemplate=\"{}\", currentTemplate=\"{}\"",
                 _viewTemplate.Name(), chosen.Name());
}

// The hold is given back however this ends: a view that can't be shown keeps nobody from loading.
Task<> LoadingPresenter::ShowAsync(Disposable)
{
    co_await _view->ShowAsync(_lifetimeToken);
}

void LoadingPresenter::Tick()
{
    if (!_loading.IsLoading() || !_view)
        return;
    float target = _loading.Progress01();
    if (target >= 1)
        _velocity = FinishingVelocity;
    _progress = Follow(_progress, target, _velocity, _view->ProgressAnimationSmoothTime(), Time::Delta);
    ShowProgress(_progress);
}

void LoadingPresenter::ShowProgress(float progress)
{
    _view->SetLoadingSliderValue(progress);
    _view->SetLoadingSliderFinalPartActive(progress >= FinalPart);
}

void LoadingPresenter::OnLoadingFinishing(IDeferredInvocation& finishing, bool isSuccessful)
{
    if (_view && (ShouldHideOnFailedLoading || isSuccessful))
        Forget(HideAsync(finishing.Lock()));
}

Task<> LoadingPresenter::HideAsync(Disposable)
{
    Disposable gone(
        [this]
        {
            if (_view)
                _view->Object().Destroy();
            _view = nullptr;
        });
    ShowProgress(_progress = 1);
    co_await _view->HideAsync(_lifetimeToken);
    Button::UncoverAll();
}
}
