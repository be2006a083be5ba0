#include "race/popups/race_event_popups.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<RaceEventJoinPopup> RaceEventJoinPopupRegistered;
}

void RaceEventJoinPopup::Describe(Fields<RaceEventJoinPopup>& fields)
{
    fields.Of<BaseWindow>()("timeLeft", &RaceEventJoinPopup::_timeLeft);
    fields("levelsToBeat", &RaceEventJoinPopup::_levelsToBeat)("question", &RaceEventJoinPopup::_question);
}

void RaceEventJoinPopup::SetLevelsToBeat(int levels)
{
    if (_levelsToBeat)
        _levelsToBeat->SetText(fmt::format("Beat {} levels before others\nto win amazing rewards", levels));
}

void RaceEventJoinPopup::TakeBackInvitation()
{
    _timeLeft->Object().SetActive(false);
    if (_question)
        _question->Object().SetActive(false);
    OkButton()->Object().GetInChildren<Label>(true)->SetText("Continue");
}

bool RaceEventJoinPopupPresenter::CanJoin() const
{
    return _activeRace.IsActive() && _activeRace.Configuration()->IsActive() && !_race.IsJoinedRaceEvent();
}

void RaceEventJoinPopupPresenter::InitView()
{
    _wasContinued = false;
    if (!CanJoin())
        View()->TakeBackInvitation();
    View()->SetLevelsToBeat(_race.LevelsToBeat());
    ShowTimeLeft();
    Listen(_activeRace.Activated, &RaceEventJoinPopupPresenter::ShowTimeLeft);
}

void RaceEventJoinPopupPresenter::ShowTimeLeft()
{
    if (_activeRace.IsActive())
        View()->TimeLeft().SetEnd(_activeRace.Configuration()->EndDate());
}

void RaceEventJoinPopupPresenter::OnContinueButtonClickApproved()
{
    _wasContinued = true;
    BaseWindowPresenter::OnContinueButtonClickApproved();
    if (CanJoin())
        _race.JoinEvent(*_activeRace.ActiveEventId());
}
}
