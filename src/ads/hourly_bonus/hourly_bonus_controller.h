#pragma once

#include "ads/hourly_bonus/hourly_bonus_lobby_icon.h"

namespace velmora
{
// Chooses the bonus that the player waits for least, the free one first.
class HourlyBonusController : public IInitializable
{
public:
    HourlyBonusController(HourlyBonusModel& model, const HourlyBonusConfigService& configurations,
                          const AdPlacementConfigService& placements, HourlyBonusLobbyIconPanelPresenter& icon,
                          CancellationToken lifetimeToken)
        : _model(model)
        , _configurations(configurations)
        , _placements(placements)
        , _icon(icon)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;
    bool TrySetActiveHourlyBonusConfiguration();

private:
    void OnAttemptIncreased() { _icon.ShowStep(); }
    void OnCooldownStarted();

    HourlyBonusModel& _model;
    const HourlyBonusConfigService& _configurations;
    const AdPlacementConfigService& _placements;
    HourlyBonusLobbyIconPanelPresenter& _icon;
    CancellationToken _lifetimeToken;
};
}
