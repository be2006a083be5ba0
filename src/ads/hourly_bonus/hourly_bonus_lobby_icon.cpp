#include "ads/hourly_bonus/hourly_bonus_lobby_icon.h"

namespace velmora
{
namespace
{
const RegisterComponent<HourlyBonusLobbyIconPanel> HourlyBonusLobbyIconPanelRegistered;
}

void HourlyBonusLobbyIconPanel::Describe(Fields<HourlyBonusLobbyIconPanel>& fields)
{
    fields.Of<EventIcon>()("adsLabel", &HourlyBonusLobbyIconPanel::_adsLabel);
}

void HourlyBonusLobbyIconPanel::Init(HourlyBonusType type, int coins)
{
    _adsLabel->SetActive(type == HourlyBonusType::Ads);
    SetBadge(fmt::format("+{}", coins));
}

void HourlyBonusLobbyIconPanelPresenter::InitView()
{
    UpdateView();
    Listen(View()->Button().Clicked, &HourlyBonusLobbyIconPanelPresenter::OnClicked);
    Listen(_ticker.TimeChanged, &HourlyBonusLobbyIconPanelPresenter::OnTimeChanged);
}

// Midnight brings the first step again, and so may a clock that is set back. Who has the popup open still gets what it
// shows.
void HourlyBonusLobbyIconPanelPresenter::OnTimeChanged()
{
    if (!_mainPopup.IsWindowOpen())
        UpdateView();
}

void HourlyBonusLobbyIconPanelPresenter::UpdateView()
{
    if (auto view = View())
        view->TimeLeft().SetTimeLeft(_model.CooldownLeft());
    ShowStep();
}

void HourlyBonusLobbyIconPanelPresenter::ShowStep()
{
    if (auto view = View())
        view->Init(_model.ActiveType(), CoinsIn(_model.CurrentAttemptRewards()));
}

void HourlyBonusLobbyIconPanelPresenter::OnClicked()
{
    std::string trigger(EnumName(PopupOpeningTrigger::HourlyBonusLobbyIcon));
    if (_model.IsReady())
        Forget(_mainPopup.TryInstantiateAndOpenWindowAsync(nullptr, trigger, _lifetimeToken));
    else
        Forget(_cooldownPopup.TryInstantiateAndOpenWindowAsync(nullptr, trigger, _lifetimeToken));
}
}
