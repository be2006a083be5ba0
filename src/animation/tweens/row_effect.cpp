/*
 * Starts a tween on one element after another, waits until all are done and repeats this when
 * looped. PlayAsync() remembers the looks in _before and calls PlayOnceAsync(), which starts a
 * PlayElementAsync() per element; these share one token and list their tweens in _tweeners.
 * Complete() brings the listed tweens to their ends, Cancel() cancels the token, and Reset() also
 * puts the remembered looks back. Derived classes say how a look is read, written and changed.
 */
#include "animation/tweens/row_effect.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<AdvancedScaleEffect> AdvancedScaleEffectRegistered;
const RegisterComponent<AdvancedSpriteFadeEffect> AdvancedSpriteFadeEffectRegistered;

// The two overloads let ShowAt() find a position whether T is an object or a component.
const SceneObject& ObjectOf(const SceneObject& object)
{
    return object;
}
const SceneObject& ObjectOf(const Component& component)
{
    return component.Object();
}
}

template <class T, class Look>
void RowEffect<T, Look>::Describe(Fields<RowEffect>& fields)
{
    fields.template Of<Effect>()("elements", &RowEffect::_elements).Call("Reset", &RowEffect::Reset);
    fields("consecutiveElementStartingDelay", &RowEffect::_consecutiveElementStartingDelay);
    fields("elementDurationSeconds", &RowEffect::_elementDurationSeconds);
    fields("onElementPlayEndedFXTemplate", &RowEffect::_onElementPlayEndedFXTemplate);
    fields("easingType", &RowEffect::_easingType)("useEasingCurve", &RowEffect::_useEasingCurve);
    fields("easingCurve", &RowEffect::_easingCurve);
    fields("isLooped", &RowEffect::_isLooped)("loopsCount", &RowEffect::_loopsCount);
}

template <class T, class Look>
float RowEffect<T, Look>::LoopDurationSeconds() const
{
    // The last element starts after all the delays and then needs its full time: 3 elements of 0.5
    // seconds with a delay of 0.2 take 0.5 + 0.2 * 2 = 0.9.
    return _elementDurationSeconds + _consecutiveElementStartingDelay * (static_cast<float>(_elements.size()) - 1);
}

template <class T, class Look>
void RowEffect<T, Look>::Play()
{
    Forget(PlayAsync(CancellationTokenOnDestroy()));
}

template <class T, class Look>
Task<> RowEffect<T, Look>::PlayAsync(CancellationToken cancellationToken)
{
    if (IsPlaying())
    {
        Report(Severity::Error, Type().name + " is playing now! You must complete it before starting new.");
        co_return;
    }
    SetIsPlaying(true);
    // Taken anew for each play and before the start delay, so Reset() goes back to the latest
    // start, not to the first one.
    _before.clear();
    for (auto& element : _elements)
        if (element)
            _before.emplace_back(element, Get(*element));
    auto token = _playCts.emplace({cancellationToken, CancellationTokenOnDestroy()}).Token();
    co_await Delay(StartDelaySeconds(), token);
    int loops = 0;
    // A loop count of 3 plays three times. Without looping, or with a count of 0 or 1, the row
    // plays once.
    do
        co_await PlayOnceAsync(token);
    while (_isLooped && ++loops < _loopsCount);
    Complete();
}

template <class T, class Look>
Task<> RowEffect<T, Look>::PlayOnceAsync(CancellationToken cancellationToken)
{
    std::vector<AnyTask> plays;
    // Walks a copy, because the waits between elements give others time to change the list.
    for (auto& element : std::vector(_elements))
    {
        if (!plays.empty())
            co_await Delay(_consecutiveElementStartingDelay, cancellationToken);
        plays.push_back(PlayElementAsync(element, cancellationToken));
        // Lets it run on while the next one starts; the kept handle tells the wait below when it
        // is done.
        Forget(plays.back());
    }
    co_await WaitUntil([plays] { return std::ranges::all_of(plays, &AnyTask::IsDone); }, cancellationToken);
}

template <class T, class Look>
Task<> RowEffect<T, Look>::PlayElementAsync(Ref<T> element, CancellationToken cancellationToken)
{
    Tween tween = Begin(*element, _elementDurationSeconds);
    if (_useEasingCurve)
        tween.Ease(_easingCurve);
    else
        tween.Ease(_easingType);
    _tweeners.push_back(tween);
    // A cancelled token stops the tween where it is without throwing, so the lines below run then
    // too.
    co_await tween.AsTask(cancellationToken, OnCancel::StopAndGoOn);
    // What belongs to a scene that is gone must not show up in the next one.
    if (element && !CancellationTokenOnDestroy().IsCancelled())
        ShowAt(*element, _onElementPlayEndedFXTemplate);
    std::erase_if(_tweeners, [](const Tween& tween) { return !tween.IsRunning(); });
}

template <class T, class Look>
void RowEffect<T, Look>::ShowAt(const T& element, const Template<>& effect)
{
    if (effect)
        effect.Create().SetPosition(ObjectOf(element).Position());
}

template <class T, class Look>
void RowEffect<T, Look>::Complete()
{
    // The list is taken out first: an element that ends here erases from _tweeners, which would
    // disturb a loop over it.
    for (auto& tween : std::exchange(_tweeners, {}))
        tween.Complete();
    // Elements still waiting for their turn have no tween yet; cancelling keeps them from
    // starting.
    Cancel();
    SetIsPlaying(false);
}

template <class T, class Look>
void RowEffect<T, Look>::Cancel()
{
    // Leaves the playing flag set. A second call finds no source and does nothing.
    if (auto source = std::exchange(_playCts, std::nullopt))
        source->Cancel();
}

template <class T, class Look>
void RowEffect<T, Look>::Reset()
{
    // Cancelled before the looks are put back, so that no running tween overwrites them.
    Cancel();
    SetIsPlaying(false);
    for (auto& [element, look] : _before)
        if (element)
            Put(*element, look);
}

// The template's bodies are in this file, so another pair of T and Look needs its own line here.
template class RowEffect<SceneObject, Vec2>;
template class RowEffect<SpriteRenderer, Color>;

// ---- AdvancedScaleEffect

void AdvancedScaleEffect::Describe(Fields<AdvancedScaleEffect>& fields)
{
    fields.Of<RowEffect<SceneObject, Vec2>>()("useScaleFrom", &AdvancedScaleEffect::_useScaleFrom);
    fields("scaleFrom", &AdvancedScaleEffect::_scaleFrom)("scaleTo", &AdvancedScaleEffect::_scaleTo);
    fields("onElementPlayStartedFXTemplate", &AdvancedScaleEffect::_onElementPlayStartedFXTemplate);
}

Tween AdvancedScaleEffect::Begin(SceneObject& element, float seconds)
{
    ShowAt(element, _onElementPlayStartedFXTemplate);
    // Without it, a later loop begins at the scale the previous one reached.
    if (_useScaleFrom)
        element.SetLocalScale(_scaleFrom);
    return Scale(element, _scaleTo, seconds);
}

// ---- AdvancedSpriteFadeEffect

void AdvancedSpriteFadeEffect::Describe(Fields<AdvancedSpriteFadeEffect>& fields)
{
    fields.Of<RowEffect<SpriteRenderer, Color>>()("fadeAlphaTo", &AdvancedSpriteFadeEffect::_fadeAlphaTo);
}
}
