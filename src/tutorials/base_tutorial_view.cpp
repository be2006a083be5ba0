/*
 * Keeps a tutorial's hole, hand and words on the thing they explain. The place comes from a
 * target, a function or a fixed point, and is worked out anew on enabling and in every late
 * update. It is then carried from the camera that sees it to the camera of this sheet's canvas.
 * The order matters: the hole is placed first, the hand goes by the hole, and the words go by
 * both. ShowUntilAsync wraps a whole lesson, from appearing to removal.
 */
#include "tutorials/base_tutorial_view.h"

#include "engine/scene/destroy_at_end.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas.h"

namespace velmora
{
namespace
{
const RegisterComponent<BaseTutorialView> BaseTutorialViewRegistered;

constexpr float HandReach = 170; // from its finger's tip to the wrist
constexpr float RoomForWords = 260;
}

void BaseTutorialView::Describe(Fields<BaseTutorialView>& fields)
{
    fields("canvasGroup", &BaseTutorialView::_canvasGroup);
    fields("animationTransitionTime", &BaseTutorialView::_animationTransitionTime);
    fields("cutOutImage", &BaseTutorialView::_cutOutImage);
    fields("cutOut", &BaseTutorialView::_cutOut);
    fields("margin", &BaseTutorialView::_margin);
    fields("offset", &BaseTutorialView::_offset);
    fields("hand", &BaseTutorialView::_hand);
    fields("words", &BaseTutorialView::_words);
    fields("wordsStay", &BaseTutorialView::_wordsStay);
}

void BaseTutorialView::Awake()
{
    // Starts out invisible, so that the first fade to 1 has something to do.
    if (_canvasGroup)
        _canvasGroup->SetAlpha(0);
    if (_cutOutImage && !_cutOutImage->GetSprite())
        _cutOutImage->SetSprite(Sprite("effects/dot"));
}

void BaseTutorialView::SetCutOutPosition(Vec2 world, const Camera& camera)
{
    _place = world;
    _camera = camera;
    UpdateCutoutPosition();
}

void BaseTutorialView::Follow(std::function<Vec2()> place, const Camera& camera)
{
    _movingPlace = std::move(place);
    SetCutOutPosition(_movingPlace(), camera);
}

void BaseTutorialView::PointAt(SceneObject& target, SceneObject* hand)
{
    _target = target;
    _handTarget = hand;
    // Stays true when the target is destroyed and its reference turns empty. That is how
    // IsTargetThere tells a lost target from one that was never set.
    _hadTarget = true;
    UpdateCutoutPosition();
}

void BaseTutorialView::SetMessageText(const std::string& text)
{
    if (!_words)
        return;
    _words->Label().SetText(text);
    _words->Object().SetActive(!text.empty());
}

// ---- Coming and going

Task<> BaseTutorialView::ShowAsync()
{
    Object().SetActive(true);
    co_await ShowAnimationAsync();
    // Set only after the animation, so IsHidden still answers true while the sheet is appearing,
    // and also if the animation throws.
    _isHidden = false;
}

Task<> BaseTutorialView::HideAsync()
{
    co_await HideAnimationAsync();
    Object().SetActive(false);
    _isHidden = true;
}

Task<> BaseTutorialView::FadeAsync(float alpha)
{
    if (!_canvasGroup)
        co_return;
    // Stops a fade still under way, or showing and hiding would both drive the same alpha.
    Tweens::Kill(*_canvasGroup);
    co_await Fade(*_canvasGroup, alpha, _animationTransitionTime).AsTask(Token());
}

Task<bool> ShowUntilAsync(Ref<BaseTutorialView> view, AnyTask done, CancellationToken token)
{
    auto removing = DestroyAtEnd(view);
    // Not awaited, so that a task that ends, or a target that vanishes, during the appearing is
    // noticed at once.
    Forget(view->ShowAsync());
    // Whoever looks at something that isn't there any more would wait in vain.
    int ended = co_await WhenAny({done, WaitUntil([view] { return !view || !view->IsTargetThere(); }, token)});
    // The view may have been destroyed while this waited, so it is checked again before use.
    if (view)
        co_await WasCancelled(view->HideAsync());
    // WhenAny gives the index of what ended first: 0 is the task, 1 the wait for a lost target.
    co_return ended == 0;
}

// ---- Where things are

void BaseTutorialView::UpdateCutoutPosition()
{
    // A target takes precedence over a moving place. With neither, the last place stays, so a
    // fixed point is simply projected again.
    if (_target)
        FollowTarget();
    else if (_movingPlace)
        _place = _movingPlace();
    auto* canvas = Canvas::Of(Object());
    // OnThisSheet needs both cameras, so nothing is placed until the place's camera and the
    // canvas's own are known.
    if (!_cutOut || !_camera || !canvas || !canvas->GetCamera())
        return;
    // The offset is in canvas units and positions are in world units, hence the division.
    _cutOut->SetPosition(OnThisSheet(_place) + _offset / Canvas::UnitsPerWorldUnit);
    if (_hand)
        PlaceHand();
    if (_words && !_wordsStay)
        PlaceWords();
}

// Where the place of the lesson's camera lies here.
Vec2 BaseTutorialView::OnThisSheet(Vec2 world) const
{
    // Screen coordinates are what the two cameras have in common, so the point goes through them.
    return Canvas::Of(Object())->GetCamera()->ScreenToWorld(_camera->WorldToScreen(world));
}

void BaseTutorialView::FollowTarget()
{
    auto* canvas = Canvas::Of(*_target);
    // A widget is seen by its canvas's camera, anything outside a canvas by the main one.
    _camera = canvas ? canvas->GetCamera() : Camera::Main();
    _place = _target->Position();
    // Without a rect there is nothing to measure: the hole keeps its size and only its position
    // follows.
    if (!_target->HasRect() || !_cutOut)
        return;
    Rect rect = _target->LocalRect();
    _place = _target->ToWorld(rect.Center());
    Vec2 scale = _target->WorldScale() * Canvas::UnitsPerWorldUnit;
    // The margin counts on both sides: a target 100 canvas units wide gets a hole of 140 with the
    // default margin of 20.
    _cutOut->SetSize(Vec2{rect.width * scale.x, rect.height * scale.y} + Vec2{2 * _margin, 2 * _margin});
}

Rect BaseTutorialView::CutOutRect() const
{
    return Rect::Around(Object().ToLocal(_cutOut->Position()), _cutOut->Size());
}

void BaseTutorialView::PlaceHand()
{
    Rect view = Object().LocalRect();
    _hand->SetPosition(_handTarget ? OnThisSheet(_handTarget->ToWorld(_handTarget->LocalRect().Center()))
                                   : _cutOut->Position());
    Vec2 at = Object().ToLocal(_hand->Position());
    // Mirrors the hand where it would leave the view. With the right edge at 500, a finger at 400
    // would need room up to 570, so x turns to -1; y turns likewise near the lower edge.
    _hand->SetLocalScale({at.x + HandReach > view.Right() ? -1.0f : 1.0f, at.y - HandReach < view.y ? -1.0f : 1.0f});
}

void BaseTutorialView::PlaceWords()
{
    Rect view = Object().LocalRect();
    Rect hole = CutOutRect();
    // Reads the scale that PlaceHand has just set, so the hand must be placed before the words.
    bool isHandAbove = _hand && _hand->LocalScale().y < 0;
    // With the view's top at 600, a hole that ends at 300 leaves room (560) and the words go
    // above; one that ends at 400 does not (660), and they go below.
    bool isAbove = hole.Top() + RoomForWords < view.Top();
    float y = isAbove ? hole.Top() : hole.y;
    // Hand and words ended up on the same side, so the words start beyond the wrist, a hand's
    // reach from the hole's centre, instead of at the hole's edge.
    if (_hand && isHandAbove == isAbove)
        y = hole.Center().y + (isAbove ? HandReach : -HandReach);
    _words->PointAt(Object().ToWorld({hole.Center().x, y}), isAbove ? TooltipSide::Above : TooltipSide::Below);
}
}
