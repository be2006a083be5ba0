#pragma once

#include "lobby/tutorials/lobby_step.h"
#include "tournaments/first/tournaments_ftue_model.h"
#include "tournaments/screen/tournaments_panel_presenter.h"

namespace velmora
{
// A condition of a lobby's tutorial: the player has never been through a tournament.
struct FirstTournamentAheadCondition
{
    static void Describe(Fields<FirstTournamentAheadCondition>&) {}
};

class FirstTournamentAheadConditionController : public IConditionController
{
public:
    explicit FirstTournamentAheadConditionController(const TournamentsFtueModel& first)
        : _first(first)
    {
    }
    bool IsConditionReached() const override { return !_first.IsFistTournamentFinished(); }

private:
    const TournamentsFtueModel& _first;
};

// A step of a lobby's tutorial: the first tournament's card. Nothing but playing it goes.
struct PresentTournamentActivationButtonTutorialStep : LessonStep
{
    static void Describe(Fields<PresentTournamentActivationButtonTutorialStep>& fields) { fields.Of<LessonStep>(); }
};

class PresentTournamentActivationButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentTournamentActivationButtonTutorialStep, TournamentsPanelPresenter>
{
public:
    using LobbyStepPresenter::LobbyStepPresenter;
    Task<> PresentAsync(CancellationToken token) override;
};
}
