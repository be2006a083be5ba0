#pragma once

#include "ads/hourly_bonus/hourly_bonus_popups.h"
#include "analytics/windows/window_analytics_tracker.h"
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

class HourlyBonusMainPopupAnalyticsTracker : public WindowAnalyticsTracker<HourlyBonusMainPopupPresenter>
{
public:
    HourlyBonusMainPopupAnalyticsTracker(HourlyBonusMainPopupPresenter& presenter,
                                         ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider,
                                         const HourlyBonusModel& model)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _model(model)
    {
    }
    void Init() override;

private:
    void OnMainButtonClicked();

    const HourlyBonusModel& _model;
};
}
