#include "ads/hourly_bonus/hourly_bonus_controller.h"

namespace velmora
{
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
}
