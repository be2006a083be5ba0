/*
 * Opens, refreshes and removes the race's icon in the lobby. A race becoming active opens the icon
 * and fills it, a new rank or the end of the event only renews the badge, and the opening end
 * popup takes the icon away.
 */
#include "race/lobby/race_event_top_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<RaceEventTopPanel> RaceEventTopPanelRegistered;
}

void RaceEventTopPanel::Describe(Fields<RaceEventTopPanel>& fields)
{
    fields.Of<EventIcon>()("progressEffect", &RaceEventTopPanel::_progressEffect);
}

void RaceEventTopPanelPresenter::Initialize()
{
    _activeRace.Activated.Add(this, &RaceEventTopPanelPresenter::ShowPanel);
    _race.RankUpdated.Add(this, &RaceEventTopPanelPresenter::ShowRank);
    _race.EventFinished.Add(this, &RaceEventTopPanelPresenter::ShowRank);
    _race.JoinedToEvent.Add(this, &RaceEventTopPanelPresenter::OnJoinedToRaceEvent);
    _endPopup.WindowOpening.Add(this, &RaceEventTopPanelPresenter::OnRaceEventEndPopupOpening);
}

void RaceEventTopPanelPresenter::InitView()
{
    Listen(View()->Button().Clicked, &RaceEventTopPanelPresenter::OnClicked);
}

Task<> RaceEventTopPanelPresenter::ShowPanelAsync()
{
    // The icon is created only if it isn't there yet. After the wait both the view and the race
    // are checked again, as either may have gone meanwhile.
    if (!View())
        co_await ShowIconAsync();
    auto view = View();
    if (!view || !_activeRace.IsActive())
        co_return;
    view->Object().SetActive(true);
    view->TimeLeft().SetEnd(_activeRace.Configuration()->EndDate());
    ShowRank();
    // Marked before it plays, so the effect comes once per level.
    if (!_race.IsJoinedRaceEvent() || !_model.HasProgressEffectToShow())
        co_return;
    _model.MarkProgressEffectShowed();
    view->ShowProgressEffect();
}

void RaceEventTopPanelPresenter::ShowRank()
{
    // Ranks count from 0 and -1 means not ranked yet: 0 gives the badge "1", -1 an empty one.
    bool hasRank = _race.IsJoinedRaceEvent() && _race.UserRank() >= 0;
    if (auto view = View())
        view->SetBadge(hasRank ? std::to_string(_race.UserRank() + 1) : "");
}

void RaceEventTopPanelPresenter::OnJoinedToRaceEvent()
{
    // Joining counts as cheered at this level, so the effect waits until the level changes.
    _model.MarkProgressEffectShowed();
}

void RaceEventTopPanelPresenter::OnRaceEventEndPopupOpening()
{
    if (View())
        ClosePanelImmediately();
}
}
