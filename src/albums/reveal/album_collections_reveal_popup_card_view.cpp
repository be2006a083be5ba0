/*
 * Moves one card through its stages: hidden in the pack, flying to its place, turning over, and
 * flying off to the album. The calls have to come in that order, because appearing moves the shine
 * out of the card and disappearing destroys it. Cancelled effects don't stop a stage; each one
 * still brings the card into its final state if its objects are there.
 */
#include "albums/reveal/album_collections_reveal_popup_card_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsRevealPopupCardView> AlbumCollectionsRevealPopupCardViewRegistered;
}

void AlbumCollectionsRevealPopupCardView::Describe(Fields<AlbumCollectionsRevealPopupCardView>& fields)
{
    using View = AlbumCollectionsRevealPopupCardView;
    fields("icon", &View::_icon)("slot", &View::_slot)("card", &View::_card)("flight", &View::_flight);
    fields("concealedContent", &View::_concealedContent)("revealedContent", &View::_revealedContent);
    fields("revealEffect", &View::_revealEffect)("shine", &View::_shine)("shines", &View::_shines);
}

void AlbumCollectionsRevealPopupCardView::Init(AlbumCollectionsCardType cardType)
{
    _card->SetActive(false); // still in the pack
    _concealedContent->SetActive(true);
    _revealedContent->SetActive(false);
    // Rarities count from 1 and the list from 0: a type with the number 3 lights the third shine,
    // at index 2, and 0 lights none.
    for (std::size_t i = 0; i < _shines.size(); i++)
        _shines[i]->SetActive(i + 1 == static_cast<std::size_t>(cardType));
}

Task<> AlbumCollectionsRevealPopupCardView::AppearAsync(Ref<SceneObject> pack, Ref<SceneObject> behindCards,
                                                        float delay)
{
    _card->SetActive(true);
    _flight->SetFrom(pack->Position());
    _flight->SetTo(Object().Position());
    _slot->AppearEffect().SetStartDelaySeconds(delay);
    co_await WasCancelled(_slot->AppearAsync(_card));
    // Also when it was hurried, or fell off its way.
    if (!_card)
        co_return;
    // Sets the resting pose by hand, since an effect that was cut short can leave the card
    // anywhere on its way.
    _flight->Target()->SetLocalPosition({});
    _card->Parent()->SetLocalScale(1);
    _card->Parent()->SetLocalAngle(0);
    // Moved only now, so that during the flight it travels with the card.
    _shine->SetParent(behindCards.Get());
}

Task<> AlbumCollectionsRevealPopupCardView::RevealAsync()
{
    auto token = Token();
    _shine->SetActive(true);
    // Runs when the coroutine ends, however it ends, and so the face shows even if the effect was
    // cancelled. It holds its own references and not the view, and checks them because the objects
    // may be gone by then.
    Disposable turned(
        [concealed = _concealedContent, revealed = _revealedContent]
        {
            if (concealed && revealed)
            {
                concealed->SetActive(false);
                revealed->SetActive(true);
            }
        });
    co_await WasCancelled(_revealEffect->PlayAsync(token));
}

Task<> AlbumCollectionsRevealPopupCardView::DisappearAsync(Vec2 target, float delay) const
{
    _slot->DisappearEffect().SetStartDelaySeconds(delay);
    // A copy in the coroutine, so that nothing of the view is needed after the wait.
    Ref<SceneObject> card = _card;
    // It no longer hangs on the card and wouldn't go with it.
    _shine->Destroy();
    co_await WasCancelled(_slot->DisappearAsync(target));
    if (card)
        card->Destroy();
}

void AlbumCollectionsRevealPopupCardView::Hurry() const
{
    // Shortens only the flight; a turn that has begun plays to its end.
    if (_slot->AppearEffect().IsPlaying())
        _slot->AppearEffect().Complete();
}
}
