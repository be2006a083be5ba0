#pragma once

#include "lobby/tutorials/lobby_lessons.h"
#include "tournaments/first/tournaments_ftue_model.h"
#include "tournaments/screen/tournaments_panel_presenter.h"
#include "tutorials/tutorial_config.h"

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
struct PresentTournamentActivationButtonTutorialStep
{
    Template<TutorialView> ViewTemplate{"LobbyLesson"};
    std::string MessageText;
    static void Describe(Fields<PresentTournamentActivationButtonTutorialStep>& fields);
};

class PresentTournamentActivationButtonTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentTournamentActivationButtonTutorialStepPresenter(PresentTournamentActivationButtonTutorialStep step,
                                                           UIFrame& frame, const TournamentsPanelPresenter& panel)
        : _step(std::move(step))
        , _lessons(frame)
        , _panel(panel)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentTournamentActivationButtonTutorialStep _step;
    LobbyLessons _lessons;
    const TournamentsPanelPresenter& _panel;
};
}
