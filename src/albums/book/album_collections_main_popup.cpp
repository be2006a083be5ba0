/*
 * Draws the album window, which has two pages in one: the sets of the album, and the cards of one
 * set. ShowAlbum and ShowSet each switch to their page and empty it, after which the caller fills
 * it through AddSet or AddCard. The order matters, since whatever is added before such a call is
 * destroyed by it.
 */
#include "albums/book/album_collections_main_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsMainPopup> AlbumCollectionsMainPopupRegistered;

// The page is laid out anew at once, so nothing of the old one is counted any more.
void RemoveChildren(const SceneObject& object)
{
    for (auto* child : object.Children())
    {
        child->SetActive(false);
        child->Destroy();
    }
}
}

void AlbumCollectionsMainPopup::Describe(Fields<AlbumCollectionsMainPopup>& fields)
{
    using Popup = AlbumCollectionsMainPopup;
    fields.Of<BaseWindow>()("nameTextField", &Popup::_nameTextField);
    fields("setsPage", &Popup::_setsPage)("setItemsContent", &Popup::_setItemsContent);
    fields("albumCompletedPanel", &Popup::_albumCompletedPanel);
    fields("cardsPage", &Popup::_cardsPage)("cardItemsContent", &Popup::_cardItemsContent);
    fields("progressPanel", &Popup::_progressPanel)("setCompletedPanel", &Popup::_setCompletedPanel);
    fields("progress", &Popup::_progress)("rewardPlaceholder", &Popup::_rewardPlaceholder);
    fields("nextPageButton", &Popup::_nextPageButton)("prevPageButton", &Popup::_prevPageButton);
    fields("infoButton", &Popup::_infoButton)("rules", &Popup::_rules);
    fields("setTemplate", &Popup::_setTemplate)("cardTemplate", &Popup::_cardTemplate);
}

void AlbumCollectionsMainPopup::AddListeners()
{
    BaseWindow::AddListeners();
    // The rules open on their own; nobody waits for them to end, hence Forget.
    _infoButton->Clicked.Add(this, [this] { Forget(_rules->OpenAsync()); });
}

void AlbumCollectionsMainPopup::ShowAlbum(const std::string& albumName, bool isAlbumCompleted)
{
    _nameTextField->SetText(albumName);
    _setsPage->SetActive(true);
    _cardsPage->SetActive(false);
    _albumCompletedPanel->SetActive(isAlbumCompleted);
    RemoveChildren(*_setItemsContent);
    // The icons were just destroyed, so their references must go too, or Sets() would still hand
    // them out. ShowSet leaves the list alone, because the page with the sets is merely hidden
    // then.
    _sets.clear();
}

void AlbumCollectionsMainPopup::ShowSet(const std::string& setName, int completedCount, int totalCount)
{
    _nameTextField->SetText(setName);
    _setsPage->SetActive(false);
    _cardsPage->SetActive(true);
    // A set without cards counts as completed, since 0 equals 0.
    bool isCompleted = completedCount == totalCount;
    _setCompletedPanel->SetActive(isCompleted);
    _progressPanel->SetActive(!isCompleted);
    // A completed set shows its own panel in place of the progress, so there is no bar to fill.
    if (!isCompleted)
        ShowAlbumProgress(*_progress, completedCount, totalCount);
    RemoveChildren(*_cardItemsContent);
    // The placeholder is part of the window and outlives the page; without this the reward of the
    // previous set would stay beside the new one.
    RemoveChildren(*_rewardPlaceholder);
}

void AlbumCollectionsMainPopup::ActivatePageButtons(bool hasPrevious, bool hasNext)
{
    _prevPageButton->Object().SetActive(hasPrevious);
    _nextPageButton->Object().SetActive(hasNext);
}

AlbumCollectionsSetIconView& AlbumCollectionsMainPopup::AddSet()
{
    auto& set = _setTemplate.Create(_setItemsContent.Get());
    // Remembered so that the badges for unseen cards can be renewed later without building the
    // page again.
    _sets.push_back(&set);
    return set;
}
}
