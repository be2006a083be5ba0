/*
 * Shows one set of cards as a button with its picture, its progress or completion, and a badge for
 * unseen cards. Init fills it and remembers the id, which a click later passes on to whoever
 * listens. ShowAlbumProgress is shared with the page of a single set.
 */
#include "albums/cards/album_collections_set_icon_view.h"

namespace velmora
{
namespace
{
constexpr float BaseHeight = 180; // without what lies below the picture

const RegisterComponent<AlbumCollectionsSetIconView> AlbumCollectionsSetIconViewRegistered;
}

void ShowAlbumProgress(LabeledSliderProgressEffect& progress, int completedCount, int totalCount)
{
    auto text = fmt::format("{}/{}", completedCount, totalCount);
    progress.Cancel(); // of the page before
    // The text ignores the moving value: with 3 of 9 cards the label reads "3/9" from the start
    // while the bar runs from 0 to 3. It is captured by copy because the effect outlives this
    // call.
    progress.Init([text](float, float) { return text; }, 0, 0, static_cast<float>(totalCount));
    progress.SetFrom(0);
    progress.SetTo(static_cast<float>(completedCount));
    progress.Play();
}

void AlbumCollectionsSetIconView::Describe(Fields<AlbumCollectionsSetIconView>& fields)
{
    using View = AlbumCollectionsSetIconView;
    fields("showSetButton", &View::_showSetButton)("scene", &View::_scene)("icon", &View::_icon);
    fields("setNameTextField", &View::_setNameTextField)("progressPanel", &View::_progressPanel);
    fields("completedPanel", &View::_completedPanel)("progress", &View::_progress);
    fields("rewardPlaceholder", &View::_rewardPlaceholder);
    fields("unseenIndicationBadge", &View::_unseenIndicationBadge);
    fields("unseenIndicationText", &View::_unseenIndicationText);
}

void AlbumCollectionsSetIconView::Awake()
{
    // The id is read at the moment of the click, so it doesn't matter that Init has not run yet.
    _showSetButton->Clicked.Add(this, [this] { ShowSetButtonClicked(_setId); });
}

void AlbumCollectionsSetIconView::Init(const AlbumCollectionsAlbumSetPayload& set,
                                       const AlbumCollectionsSetsConfig& looks, int collectedCardsCount)
{
    _setId = set.ID;
    _setNameTextField->SetText(set.Name);
    auto& look = looks.GetSetConfig(set.ID);
    _scene->SetSprite(look.Scene);
    _icon->SetSprite(look.Icon);
    int total = static_cast<int>(set.Cards.size());
    // The two conditions exclude each other, so exactly one of the panels is on. A set without
    // cards counts as completed.
    _progressPanel->SetActive(collectedCardsCount < total);
    _completedPanel->SetActive(collectedCardsCount >= total);
    if (collectedCardsCount < total)
        ShowAlbumProgress(*_progress, collectedCardsCount, total);
}

void AlbumCollectionsSetIconView::SetUnseenIndication(int amount)
{
    _unseenIndicationBadge->SetActive(amount > 0);
    _unseenIndicationText->SetText(std::to_string(amount));
}

// To be called after Init, which would turn one of the two panels on again.
void AlbumCollectionsSetIconView::ShowOnlyBaseElements()
{
    // Pointers keep the loop from copying the references.
    for (auto* other : {&_progressPanel, &_completedPanel, &_rewardPlaceholder, &_unseenIndicationBadge})
        (*other)->SetActive(false);
    _showSetButton->SetEnabled(false);
    // The width stays; the height shrinks to that of the picture, as what lay below it is now
    // hidden.
    Object().SetSize({Object().Size().x, BaseHeight});
    auto& name = _setNameTextField->Object();
    name.SetLocalPosition({name.LocalPosition().x, 0});
}
}
