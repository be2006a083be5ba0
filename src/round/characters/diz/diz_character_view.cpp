/*
 * Drives Diz's picture switches, his needle meter and his throws. Init shows up to two sprites;
 * SetProgressAsync then turns the needle, ThrowBubbleAsync sends objects out of his hand, and
 * ConsumeAsync changes both pictures. A new progress value cancels the meter effect that is still
 * running, through a cancellation source kept between calls. The mood animations are started with
 * Forget, so the returned tasks follow the meter or the flights and not the body.
 */
#include "round/characters/diz/diz_character_view.h"

#include "engine/scene/destroy_at_end.h"
#include "engine/tasks/waits.h"

#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<DizCharacterView> DizCharacterViewRegistered;
}

// ---- DizSwitch

void DizSwitch::Describe(Fields<DizSwitch>& fields)
{
    fields("sceneObject", &DizSwitch::SceneObject)("effect", &DizSwitch::Effect);
    fields("currentImage", &DizSwitch::CurrentImage)("nextImage", &DizSwitch::NextImage);
}

void DizSwitch::Show(const Sprite& sprite) const
{
    CurrentImage->SetSprite(sprite);
    SceneObject->SetActive(true);
}

Task<> DizSwitch::SwitchAsync(Sprite sprite, CancellationToken token) const
{
    // Copies the four references into the coroutine, so nothing is read through this once the
    // effect has been awaited.
    auto [object, effect, current, next] = *this;
    next->SetSprite(sprite);
    co_await effect->PlayAsync(std::move(token));
    // Only now does the lasting image take the new sprite; until the effect is over it keeps the
    // old one.
    current->SetSprite(sprite);
}

// ---- DizCharacterView

void DizCharacterView::Describe(Fields<DizCharacterView>& fields)
{
    fields("spineAnimatedCharacter", &DizCharacterView::_spineAnimatedCharacter);
    fields("appearEffect", &DizCharacterView::_appearEffect);
    fields("progressEffect", &DizCharacterView::_progressEffect);
    fields("progressRotationEffect", &DizCharacterView::_progressRotationEffect);
    fields("clearEffect", &DizCharacterView::_clearEffect);
    fields("clearRotationEffect", &DizCharacterView::_clearRotationEffect);
    fields("progressStartRotation", &DizCharacterView::_progressStartRotation);
    fields("progressEndRotation", &DizCharacterView::_progressEndRotation);
    fields("meterTransform", &DizCharacterView::_meterTransform);
    fields("bigSwitch", &DizCharacterView::_bigSwitch)("smallSwitch", &DizCharacterView::_smallSwitch);
    fields("throwEffectTemplate", &DizCharacterView::_throwEffectTemplate);
    fields("throwAnimationName", &DizCharacterView::_throwAnimationName);
    fields("sadAnimationName", &DizCharacterView::_sadAnimationName);
    fields("happyAnimationName", &DizCharacterView::_happyAnimationName);
}

void DizCharacterView::Init(const std::vector<Sprite>& sprites)
{
    // Checked before anything is shown, so a list that is too long changes nothing. With one
    // sprite the small switch is left untouched, with none both are.
    if (sprites.size() > 2)
        throw std::out_of_range("Diz shows two pictures at most");
    if (!sprites.empty())
        _bigSwitch.Show(sprites[0]);
    if (sprites.size() > 1)
        _smallSwitch.Show(sprites[1]);
    Forget(_appearEffect->PlayAsync(Token()));
}

Task<> DizCharacterView::SetProgressAsync(float progress)
{
    // Read before Cancel(), or the new turn would start from the old effect's end angle and the
    // needle would jump.
    float needle = _meterTransform->LocalAngle(); // an effect that is cancelled brings it to its end
    if (_activeEffect)
        _activeEffect->Cancel();
    auto token = _activeEffect.emplace(CancellationSource{Token()}).Token();
    float previous = std::exchange(_previousProgress, progress);
    if (progress > previous)
    {
        _progressRotationEffect->SetFrom(needle);
        // The target depends on progress alone: from 90 to -90 degrees, progress 0.25 gives 45,
        // wherever the needle is now.
        _progressRotationEffect->SetTo(std::lerp(_progressStartRotation, _progressEndRotation, progress));
        Forget(ShowHappyEmotionAsync());
        return _progressEffect->PlayAsync(std::move(token));
    }
    // An unchanged value, or a drop of no more than 0.001, turns nothing and changes no mood.
    if (previous - progress <= 0.001f)
        return DoneTask();
    _clearRotationEffect->SetFrom(needle);
    // Any real drop sends the needle right back to the start angle, not to the angle of the new
    // progress.
    _clearRotationEffect->SetTo(_progressStartRotation);
    if (previous < 1) // after a throw nothing is lost
        Forget(ShowSadEmotionAsync());
    return _clearEffect->PlayAsync(std::move(token));
}

Task<> DizCharacterView::ConsumeAsync(std::vector<Sprite> sprites)
{
    // Needs at least one sprite. With exactly one, front() and back() are the same and both
    // switches turn to it.
    return WhenEveryOne(_bigSwitch.SwitchAsync(sprites.front(), Token()),
                        _smallSwitch.SwitchAsync(sprites.back(), Token()));
}

Task<> DizCharacterView::ThrowBubbleAsync(std::vector<Ref<SceneObject>> targets, std::vector<Vec2> to,
                                          CancellationToken token)
{
    Forget(PlayAsync(_throwAnimationName));
    std::vector<AnyTask> flights;
    // Targets and places pair up by index; at() throws if there are fewer places than targets. The
    // flights share one token.
    for (std::size_t i = 0; i < targets.size(); i++)
        flights.push_back(ThrowAsync(targets[i], to.at(i), token));
    return WhenEveryOne(std::move(flights));
}

Task<> DizCharacterView::ThrowAsync(Ref<SceneObject> target, Vec2 to, CancellationToken token)
{
    Ref<DizThrowBubbleView> flight = _throwEffectTemplate.Create(target->Parent());
    // Removes the flight however the coroutine ends. By then the inner ThrowAsync has finished and
    // handed the target back to its parent, so the target is no longer beneath the flight.
    auto landed = DestroyAtEnd(flight);
    co_await flight->ThrowAsync(target, _spineAnimatedCharacter->HandThrowPosition(), to, std::move(token));
}
}
