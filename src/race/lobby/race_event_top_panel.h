/*
 * Ties the race's lobby icon to the race models and remembers at which level its effect was last
 * played. The presenter reacts to events of the race and passes clicks on to the controller, which
 * picks the popup. The small model compares a saved level with the current one and so decides
 * whether the effect is due.
 */
#pragma once

#include "lobby/icons/event_icon_presenter.h"
#include "race/popups/race_event_controller.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// At which level the player last saw their icon cheer.
class RaceEventTopPanelModel
{
public:
    RaceEventTopPanelModel(IPlayerPrefsRepository& preferences, IUserModel& user)
        : _preferences(preferences)
        , _user(user)
    {
    }

    // Any difference counts: with 12 saved and the user at 13 the effect is due, and after
    // marking, 13 equals 13 and it isn't. Asking changes nothing, so the caller has to mark it.
    bool HasProgressEffectToShow() const { return _preferences.GetInt(ShowedAtLevelKey) != _user.UserLevel(); }
    void MarkProgressEffectShowed() { _preferences.SetInt(ShowedAtLevelKey, _user.UserLevel()); }

private:
    static constexpr const char* ShowedAtLevelKey = "RaceEvent.TopPanel.ProgressEffectShowedAtLevel";

    IPlayerPrefsRepository& _preferences;
    IUserModel& _user;
};

class RaceEventTopPanel : public EventIcon
{
public:
    static void Describe(Fields<RaceEventTopPanel>& fields);

    void ShowProgressEffect() { _progressEffect->Play(); }

private:
    Ref<Effect> _progressEffect;
};

// The race's icon in the lobby: how long it goes on, and the player's place. It leads to the race, or to its
// invitation.
class RaceEventTopPanelPresenter : public EventIconPresenter<RaceEventTopPanel>, public IInitializable
{
public:
    RaceEventTopPanelPresenter(UIFrame& frame, LobbyTopIconsController& icons, RaceEventModel& race,
                               ActiveRaceEventModel& activeRace, RaceEventTopPanelModel& model,
                               RaceEventController& controller, RaceEventEndPopupPresenter& endPopup)
        : EventIconPresenter(frame, icons, ScreenIds::RaceEventTopPanel, FeatureTopPanel::RaceEvent, Side::Left)
        , _race(race)
        , _activeRace(activeRace)
        , _model(model)
        , _controller(controller)
        , _endPopup(endPopup)
    {
    }

    void Initialize() override;

protected:
    void InitView() override;

private:
    // An event handler can't wait, so the task is left to run by itself.
    void ShowPanel() { Forget(ShowPanelAsync()); }
    Task<> ShowPanelAsync();
    void ShowRank();
    // The controller decides by the state of the race, so the icon needs no cases of its own.
    void OnClicked() { _controller.ShowRace(); }
    void OnJoinedToRaceEvent();
    void OnRaceEventEndPopupOpening();

    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    RaceEventTopPanelModel& _model;
    RaceEventController& _controller;
    RaceEventEndPopupPresenter& _endPopup;
};
}
