#pragma once

#include "albums/cards/album_collections_cards_pack_view_config.h"
#include "albums/reveal/album_collections_reveal_popup_card_view.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// Opens a pack of cards: it comes, tears, its cards fly out and turn over one after the other. A tap hurries all that.
// Then they can be collected.
class AlbumCollectionsCardsRevealPopup : public BaseWindow
{
public:
    static void Describe(Fields<AlbumCollectionsCardsRevealPopup>& fields);

    Event<> CollectButtonClicked; // once

    SceneObject& CardsPackPlaceHolder() const { return *_cardsPackPlaceHolder; }
    AlbumCollectionsRevealPopupCardView& AddCard();
    // Begins when the window does.
    void SetPack(AlbumCollectionsCardsPackView& pack) { _pack = &pack; }
    Button& CollectButton() const { return *_collectButton; }
    // Ends when all have arrived, or take too long.
    Task<> HideCardsAsync(Vec2 target);

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    void OnCollectClicked();
    void Hurry();
    Task<> RevealAsync();
    Task<> ShowPackAsync(CancellationToken token);
    Task<> ShowCardsAsync(CancellationToken token);

    Ref<Button> _collectButton;
    Ref<Button> _hurryButton;
    Ref<SceneObject> _cardsPackPlaceHolder;
    Ref<SceneObject> _cardsContent;
    Ref<SceneObject> _shinesContent; // behind them
    Template<AlbumCollectionsRevealPopupCardView> _cardTemplate;
    Ref<Effect> _appearEffect;
    Ref<Effect> _cardsRevealEffect; // the button comes
    Ref<Effect> _disappearEffect;

    Ref<AlbumCollectionsCardsPackView> _pack;
    std::vector<Ref<AlbumCollectionsRevealPopupCardView>> _cardViews;
    bool _isHurried = false;
};
}
