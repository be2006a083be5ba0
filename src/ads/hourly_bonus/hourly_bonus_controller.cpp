#include "ads/hourly_bonus/hourly_bonus_controller.h"

#include "economy/goods/goods_report.h"

namespace velmora
{
namespace
{
const RegisterComponent<HourlyBonusLobbyIconPanel> HourlyBonusLobbyIconPanelRegistered;
}

// ---- The icon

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

// ---- Which one

void HourlyBonusController::Initialize()
{
    if (!TrySetActiveHourlyBonusConfiguration())
        return;
    _model.AttemptIncreased.Add(this, &HourlyBonusController::OnAttemptIncreased);
    _model.CooldownStarted.Add(this, &HourlyBonusController::OnCooldownStarted);
    Forget(_icon.ShowIconAsync(nullptr, _lifetimeToken));
}

bool HourlyBonusController::TrySetActiveHourlyBonusConfiguration()
{
    std::optional<HourlyBonusConfig> best;
    for (auto type : EnumValues<HourlyBonusType>())
    {
        auto configuration = _configurations.FirstOrDefault(type);
        bool isPossible = type != HourlyBonusType::Ads || _placements.FirstOrDefault(AdPlacement::HourlyBonus, false);
        if (configuration && isPossible &&
            (!best || _model.GetCooldownLeft(type) < _model.GetCooldownLeft(best->HourlyBonusType)))
            best = std::move(configuration);
    }
    if (best)
        _model.ActiveConfiguration = std::move(*best);
    return best.has_value();
}

void HourlyBonusController::OnCooldownStarted()
{
    if (TrySetActiveHourlyBonusConfiguration())
        _icon.UpdateView();
    else
        _icon.ClosePanel();
}

// ---- Reports

void HourlyBonusMainPopupAnalyticsTracker::Init()
{
    WindowAnalyticsTracker::Init();
    Listen(Presenter().MainButtonClicked, &HourlyBonusMainPopupAnalyticsTracker::OnMainButtonClicked);
}

void HourlyBonusMainPopupAnalyticsTracker::OnMainButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    builder.AddOrSetParameter(ServerLogFields::HourlyBonusType, CamelCaseToUnderscore(EnumName(_model.ActiveType())))
        .AddOrSetParameter(ServerLogFields::CurrentAttempt, _model.CurrentAttemptNumber())
        .AddOrSetParameter(ServerLogFields::TotalAttempts, _model.ActiveConfiguration.AttemptsAmount);
    SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked,
                                         SetGoods(builder, _model.CurrentAttemptRewards()));
}
}
