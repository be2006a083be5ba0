/*
 * Flies an object to its place by hanging it into a moving container for the length of an effect.
 * ThrowAsync first puts this view at the destination, then lifts the target off the grid, unmasks
 * it and reparents it. Three local handles undo those steps when the coroutine ends, in reverse
 * order.
 */
#include "round/characters/diz/diz_throw_bubble_view.h"

#include "engine/visuals/renderer.h"
#include "grid/views/relocation.h"

namespace velmora
{
namespace
{
const RegisterComponent<DizThrowBubbleView> DizThrowBubbleViewRegistered;

// Until the handle is disposed the object is seen outside the grid, too.
Disposable Unmask(SceneObject& object)
{
    std::vector<Ref<Renderer>> masked;
    for (auto* renderer : object.GetAllInChildren<Renderer>(true))
        if (renderer->MaskInteraction() == Masking::VisibleInside)
        {
            // Only renderers changed here are remembered, so those with another mask setting are
            // not touched on the way back.
            renderer->SetMaskInteraction(Masking::None);
            masked.emplace_back(renderer);
        }
    return Disposable(
        [masked = std::move(masked)]
        {
            for (auto& renderer : masked)
                if (renderer)
                    renderer->SetMaskInteraction(Masking::VisibleInside);
        });
}
}

void DizThrowBubbleView::Describe(Fields<DizThrowBubbleView>& fields)
{
    fields("throwEffect", &DizThrowBubbleView::_throwEffect)("moveEffect", &DizThrowBubbleView::_moveEffect);
    fields("throwEffectContainer", &DizThrowBubbleView::_throwEffectContainer);
}

Task<> DizThrowBubbleView::ThrowAsync(Ref<SceneObject> target, Vec2 from, Vec2 to, CancellationToken token)
{
    // Must come before ToLocal, which depends on this position. With the view at (5, 8), unrotated
    // and unscaled, a hand at (2, 1) becomes (-3, -7), and the move ends at the local origin.
    Object().SetPosition(to);
    _moveEffect->SetFrom(Object().ToLocal(from));
    _moveEffect->SetTo({});

    // Parent and local position are captured before the target is moved. Declared first, this runs
    // last, after the mask and the lift are undone.
    Disposable back(
        [target, parent = Ref(target->Parent()), place = target->LocalPosition()]
        {
            if (!target || !parent)
                return;
            target->SetParent(parent.Get(), false);
            target->SetLocalPosition(place);
        });
    auto lifted = LiftOffGrid(*target);
    auto unmasked = Unmask(*target);
    target->SetParent(_throwEffectContainer.Get(), false);
    target->SetLocalPosition({});
    co_await _throwEffect->PlayAsync(std::move(token));
}
}
