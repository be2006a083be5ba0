/*
 * Adds a panel with a ribbon and badges to the window before a level or after a loss. The
 * presenter listens for either window's opening, asks the badge sources whether a win brings
 * something, and only then opens the panel and hangs it on that window. The ribbon and the badges
 * both depend on the record's count of earlier tries.
 */
#include "round/indication/level_popup_indication_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelPopupIndicationPanel> LevelPopupIndicationPanelRegistered;
}

void LevelPopupIndicationPanel::Describe(Fields<LevelPopupIndicationPanel>& fields)
{
    fields.Of<BasePanel>()("labelTextField", &LevelPopupIndicationPanel::_labelTextField);
    fields("badgeContent", &LevelPopupIndicationPanel::_badgeContent);
    fields("firstTryRibbon", &LevelPopupIndicationPanel::_firstTryRibbon);
    fields("notFirstTryRibbon", &LevelPopupIndicationPanel::_notFirstTryRibbon);
    fields("badgePlaceHolders", &LevelPopupIndicationPanel::_badgePlaceHolders);
}

void LevelPopupIndicationPanel::SetIsFirstTry(bool isFirstTry)
{
    _firstTryRibbon->SetActive(isFirstTry);
    _notFirstTryRibbon->SetActive(!isFirstTry);
    _labelTextField->SetText(isFirstTry ? "1ST TRY" : "Beat lvl.");
}

void LevelPopupIndicationPanel::ShowBadges(const std::vector<Template<>>& badges)
{
    // With 3 places and 2 badges, the first two places are switched on and filled and the third is
    // switched off. Badges beyond the last place are left out.
    for (std::size_t i = 0; i < _badgePlaceHolders.size(); i++)
    {
        _badgePlaceHolders[i]->SetActive(i < badges.size());
        if (i < badges.size())
            badges[i].Create(_badgePlaceHolders[i].Get());
    }
    _badgeContent->SetActive(true);
}

void LevelPopupIndicationPanel::MakeRoomForCharacter()
{
    constexpr Vec2 ToTheLeft{-290, 0};
    constexpr Vec2 PastCharacter{250, 0};
    // Both shifts add to the present position, so this belongs once to a freshly placed panel:
    // from x = 0 one call leads to -290, a second to -580.
    Object().SetAnchoredPosition(Object().AnchoredPosition() + ToTheLeft);
    _badgeContent->SetAnchoredPosition(_badgeContent->AnchoredPosition() + PastCharacter);
}

void LevelPopupIndicationPanelPresenter::Initialize()
{
    // Either window may be null, hence the check in the loop. The casts give the two pointers one
    // type for the list, and the lambda copies the pointer because the loop variable is gone when
    // the event comes.
    for (IUIFrameWindowPresenter* window :
         {static_cast<IUIFrameWindowPresenter*>(_levelIntro), static_cast<IUIFrameWindowPresenter*>(_levelFailed)})
        if (window)
            window->WindowOpening.Add(this, [this, window] { Forget(ShowOnAsync(window)); });
}

Task<> LevelPopupIndicationPanelPresenter::ShowOnAsync(IUIFrameWindowPresenter* window)
{
    // Without a badge there is no panel at all, not even the ribbon. One that is open or on its
    // way isn't opened again.
    if (FindBadges().empty() || IsOpenOrOpening(ViewOpeningStatus()))
        co_return;
    // All that follows works on View(), so it runs only when the panel has opened.
    if (!co_await TryInstantiateAndOpenPanelAsync(nullptr, window))
        co_return;
    // Above the title, however tall the window is.
    if (auto* frame = window->ViewSceneObject().Find("Frame"))
        View()->Object().SetParent(frame, false);
    // The intro, its properties and the character may each be missing; the panel then stays where
    // it is.
    if (_levelIntro && _levelIntro->Properties() && _levelIntro->Properties()->LevelCharacterView)
        View()->MakeRoomForCharacter();
}

std::vector<Template<>> LevelPopupIndicationPanelPresenter::FindBadges() const
{
    // The level that the intro presents decides the difficulty. The record's own is used when
    // there is no intro or it holds no level.
    auto* introduced = _levelIntro ? _levelIntro->LevelVo() : nullptr;
    auto difficulty = introduced ? introduced->LevelDifficulty : _record.LevelDifficulty;
    std::vector<Template<>> badges;
    for (auto* source : _badges)
        if (auto badge = source->FindBadge(difficulty, _record.LevelIterationsCount()))
            badges.push_back(*badge);
    return badges;
}

void LevelPopupIndicationPanelPresenter::InitView()
{
    View()->SetIsFirstTry(_record.LevelIterationsCount() == 0);
    View()->ShowBadges(FindBadges());
}
}
