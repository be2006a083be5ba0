/*
 * Shows an invitation to race and joins the race when the player goes on. InitView activates an
 * event if none is active and fills the popup; Invite runs again when one is activated later,
 * turning a plain popup into an invitation. CanJoin decides what is shown and, asked once more on
 * the click, whether the race is joined.
 */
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

void RaceEventJoinPopup::SetInvitation(std::optional<DateTime> end)
{
    _timeLeft->Object().SetActive(end.has_value());
    if (end)
        _timeLeft->SetEnd(*end);
    if (_question)
        _question->Object().SetActive(end.has_value());
    auto* button = OkButton()->Object().GetInChildren<Label>(true);
    // Read before the first SetText, as the label's own text would be lost once it says Continue.
    if (_invitation.empty())
        _invitation = button->Text();
    button->SetText(end ? _invitation : "Continue");
}

bool RaceEventJoinPopupPresenter::CanJoin() const
{
    // IsActive comes first, as the configuration is only read for an active event.
    return _activeRace.IsActive() && _activeRace.Configuration()->IsActive() && !_race.IsJoinedRaceEvent();
}

void RaceEventJoinPopupPresenter::InitView()
{
    _wasContinued = false;
    // The next race may be on already.
    if (!_activeRace.IsActive())
        _activeRace.TryActivateEvent();
    View()->SetLevelsToBeat(_race.LevelsToBeat());
    Invite();
    Listen(_activeRace.Activated, &RaceEventJoinPopupPresenter::Invite);
}

void RaceEventJoinPopupPresenter::Invite()
{
    View()->SetInvitation(CanJoin() ? std::optional(_activeRace.Configuration()->EndDate()) : std::nullopt);
}

void RaceEventJoinPopupPresenter::OnContinueButtonClickApproved()
{
    // Set before the base class acts, so that code it runs already sees the answer.
    _wasContinued = true;
    BaseWindowPresenter::OnContinueButtonClickApproved();
    if (CanJoin())
        _race.JoinEvent(*_activeRace.ActiveEventId());
}
}
