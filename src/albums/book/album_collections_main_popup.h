/*
 * Declares the album window as a passive view: it holds no album data and decides nothing about
 * which page comes next. The presenter listens to its buttons, chooses a page and fills it with
 * the icons that AddSet and AddCard return.
 */
#pragma once

#include "albums/cards/album_collections_card_icon_view.h"
#include "albums/cards/album_collections_set_icon_view.h"
#include "live_events/rules/event_rules.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// The album: a page with all its sets, and one for each set with its cards.
class AlbumCollectionsMainPopup : public BaseWindow
{
public:
    static void Describe(Fields<AlbumCollectionsMainPopup>& fields);

    Button& NextPageButton() const { return *_nextPageButton; }
    Button& PrevPageButton() const { return *_prevPageButton; }
    Button& InfoButton() const { return *_infoButton; }
    SceneObject& RewardPlaceholder() const { return *_rewardPlaceholder; }

    // Both take away what was shown before.
    void ShowAlbum(const std::string& albumName, bool isAlbumCompleted);
    // The reward placeholder is emptied as well, so the reward is to be added after this call.
    void ShowSet(const std::string& setName, int completedCount, int totalCount);
    void ActivatePageButtons(bool hasPrevious, bool hasNext);
    AlbumCollectionsSetIconView& AddSet();
    // Unlike a set, a card isn't remembered: the caller sets it up at once, and the next ShowSet
    // destroys it.
    AlbumCollectionsCardIconView& AddCard() const { return _cardTemplate.Create(_cardItemsContent.Get()); }
    // Those on the page with all sets.
    const std::vector<Ref<AlbumCollectionsSetIconView>>& Sets() const { return _sets; }

protected:
    void AddListeners() override;

private:
    Ref<Label> _nameTextField;
    Ref<SceneObject> _setsPage;
    Ref<SceneObject> _setItemsContent;
    Ref<SceneObject> _albumCompletedPanel;
    Ref<SceneObject> _cardsPage;
    Ref<SceneObject> _cardItemsContent;
    Ref<SceneObject> _progressPanel;
    Ref<SceneObject> _setCompletedPanel;
    Ref<LabeledSliderProgressEffect> _progress;
    Ref<SceneObject> _rewardPlaceholder;
    Ref<Button> _nextPageButton;
    Ref<Button> _prevPageButton;
    Ref<Button> _infoButton;
    Ref<EventRules> _rules;
    // Templates are copied into the content of their page, one copy for each set or card.
    Template<AlbumCollectionsSetIconView> _setTemplate;
    Template<AlbumCollectionsCardIconView> _cardTemplate;
    // Valid until the next ShowAlbum, which destroys these icons and clears the list.
    std::vector<Ref<AlbumCollectionsSetIconView>> _sets;
};
}
