#pragma once

#include "ads/hourly_bonus/hourly_bonus_popups.h"
#include "foundation/time/time_ticker.h"
#include "lobby/icons/event_icon_presenter.h"

namespace velmora
{
// The way to the hourly bonus: the coins that wait there, or how long they still take.
class HourlyBonusLobbyIconPanel : public EventIcon
{
public:
    static void Describe(Fields<HourlyBonusLobbyIconPanel>& fields);
    void Init(HourlyBonusType type, int coins);

private:
    Ref<SceneObject> _adsLabel;
};

class HourlyBonusLobbyIconPanelPresenter : public EventIconPresenter<HourlyBonusLobbyIconPanel>
{
public:
    HourlyBonusLobbyIconPanelPresenter(UIFrame& frame, LobbyTopIconsController& icons, HourlyBonusModel& model,
                                       HourlyBonusMainPopupPresenter& mainPopup,
                                       HourlyBonusOnCooldownPresenter& cooldownPopup, TimeTicker& ticker,
                                       CancellationToken lifetimeToken)
        : EventIconPresenter(frame, icons, "HourlyBonusLobbyIconPanel", FeatureTopPanel::HourlyBonus, Side::Right)
        , _model(model)
        , _mainPopup(mainPopup)
        , _cooldownPopup(cooldownPopup)
        , _ticker(ticker)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void UpdateView();
    // Without a look at the clock, which would begin a new day at midnight.
    void ShowStep();

protected:
    void InitView() override;

private:
    void OnClicked();
    void OnTimeChanged();

    HourlyBonusModel& _model;
    HourlyBonusMainPopupPresenter& _mainPopup;
    HourlyBonusOnCooldownPresenter& _cooldownPopup;
    TimeTicker& _ticker;
    CancellationToken _lifetimeToken;
};
}
