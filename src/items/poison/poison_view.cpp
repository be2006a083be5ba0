/*
 * Animates poison from its throw to its end. To appear, it hides the base, shows the drop and
 * moves the whole item along a random curve to its cell. To pop, it plays a clip and waits until
 * that clip calls back.
 */
#include "items/poison/poison_view.h"

#include "engine/visuals/sprite_renderer.h"
#include "foundation/animators/animation_events_delegate.h"
#include "foundation/random/visual_random.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
const RegisterComponent<PoisonView> PoisonViewRegistered;
}

void PoisonView::Describe(Fields<PoisonView>& fields)
{
    fields("curves", &PoisonView::_curves);
    fields("tweenPathProjectileView", &PoisonView::_tweenPathProjectileView);
    fields("appearEffect", &PoisonView::_appearEffect)("poisonBase", &PoisonView::_poisonBase);
    fields("animation", &PoisonView::_animation)("disappearClip", &PoisonView::_disappearClip);
    fields.Call("CommitDisappear", &PoisonView::CommitDisappear);
}

Task<> PoisonView::AppearAsync(Vec2 fromPosition)
{
    _poisonBase->SetActive(false);
    SceneObject& drop = _tweenPathProjectileView->Object();
    // Looks through the children before the drop is activated, and frees its pictures from masks
    // for the flight.
    for (auto* picture : drop.GetAllInChildren<SpriteRenderer>(true))
        picture->SetMaskInteraction(Masking::None);
    drop.SetActive(true);
    // Not awaited, so that it plays during the flight.
    Forget(_appearEffect->PlayAsync(Token()));
    PlaySound(*_signalBus, PoisonBlowsSoundName, MixerGroups::FX);
    co_await ShowSpecialAsync(fromPosition);
}

// The whole item flies to its place.
Task<> PoisonView::ShowSpecialAsync(Vec2 fromPosition)
{
    SceneObject& item = *Object().Parent();
    // Has to be read before the item is moved to the hand, or the way back to its cell would be
    // lost.
    Vec2 home = item.LocalPosition();
    item.SetPosition(fromPosition);
    // Needs at least one curve. Four of them give 0 to 3.99, cut to an index from 0 to 3.
    auto curve = _curves.at(static_cast<std::size_t>(VisualRandom(0, static_cast<float>(_curves.size()) - 0.01f)));
    _tweenPathProjectileView->Effect()->SetTweenPath(curve);
    // Start and end are both local to the item's parent. With an unscaled parent at (10, 0), a
    // hand at (15, 4) and a home of (2, 3), it flies from (5, 4) to (2, 3).
    co_await _tweenPathProjectileView->PlayPowerEffectAsync(curve->Path().points, item.LocalPosition(), home);
    PlaySound(*_signalBus, PoisonSurroundsSoundName, MixerGroups::FX);
    _tweenPathProjectileView->Object().Destroy();
}

Task<> PoisonView::AnimatePopAsync()
{
    _animation->SetClip(_disappearClip);
    _animation->Play();
    // Each pop gets a fresh source, so an earlier result can't end this wait.
    auto disappeared = _disappearCompletionSource.emplace();
    co_await WaitForMomentAsync([=] { return disappeared.IsDone(); }, Token());
}

void PoisonView::CommitDisappear()
{
    // The clip's call does nothing if no pop has begun.
    if (_disappearCompletionSource)
        _disappearCompletionSource->SetResult();
}
}
