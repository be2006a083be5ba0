#include "round/win_streak/win_streak_status_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakStatusPanel> WinStreakStatusPanelRegistered;
}

void WinStreakStatusPanel::Describe(Fields<WinStreakStatusPanel>& fields)
{
    fields.Of<BasePanel>()("pot", &WinStreakStatusPanel::_pot)("higherPotSlot", &WinStreakStatusPanel::_higherPotSlot);
    fields("infoButton", &WinStreakStatusPanel::_infoButton);
    fields("tutorialCutOutSlot", &WinStreakStatusPanel::_tutorialCutOutSlot);
}

void WinStreakStatusPanel::MovePotToHigherSlot()
{
    _pot->SetParent(_higherPotSlot.Get(), false);
    _pot->SetAnchoredPosition({});
}

std::string WinStreakStatusPanelController::GetPanelIdForStreak(int streak)
{
    if (streak < 0 || streak > WinStreakModel::MaxStreak)
        throw std::logic_error(fmt::format("There is no panel for a win streak of {}", streak));
    return fmt::format("WinStreakLevelIntroPanel{}", streak);
}

void WinStreakStatusPanelController::Initialize()
{
    _levelIntro.WindowOpening.Add(this, &WinStreakStatusPanelController::Open);
    _levelIntro.WindowClosing.Add(this, &WinStreakStatusPanelController::OnLevelIntroClosing);
}

void WinStreakStatusPanelController::UpdatePanel()
{
    _opening.Cancel();
    ClosePanelImmediately();
    Open();
}

void WinStreakStatusPanelController::InitView()
{
    View()->Object().GetInChildren<WinStreakProgressBar>(true)->SetStreak(_streak.Streak());
    Listen(View()->InfoButton().Clicked, &WinStreakStatusPanelController::OnInfoClicked);
}

Task<> WinStreakStatusPanelController::OpenAsync()
{
    if (!_features.IsFeatureEnabled(FeatureType::WinStreak, _levelIntro.BubbleLevelVo()))
        co_return;
    ChangePanelId(GetPanelIdForStreak(_streak.Streak()));
    _opening = CancellationSource{_lifetimeToken};
    if (!co_await TryInstantiateAndOpenPanelAsync(nullptr, &_levelIntro, _opening.Token()))
        co_return;
    auto& intro = *_levelIntro.View();
    intro.WinStreakPanelSlot().SetActive(true);
    View()->Object().SetParent(&intro.WinStreakPanelSlot(), false);
    View()->Object().SetAnchoredPosition({});
    if (!intro.HasRewardBadge())
        co_return;
    View()->MovePotToHigherSlot();
    intro.MoveBadgeToLowerSlot();
}
}
