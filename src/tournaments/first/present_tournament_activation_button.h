#pragma once

#include "lobby/tutorials/condition_controllers.h"
#include "lobby/tutorials/lobby_lessons.h"
#include "tournaments/first/tournaments_ftue_model.h"
#include "tournaments/screen/tournaments_panel_presenter.h"
#include "tutorials/tutorial_config.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// A condition of a lobby's tutorial: the player has never been through a tournament, and looks at the lobby with
// nothing else to see.
struct FirstTournamentAheadCondition
{
    static void Describe(Fields<FirstTournamentAheadCondition>&) {}
};

class FirstTournamentAheadConditionController : public ConditionController, public IInitializable
{
public:
    FirstTournamentAheadConditionController(const TournamentsFtueModel& first,
                                            const LobbyInitializedActionsQueue& queue, UIFrame& frame,
                                            CancellationToken lifetimeToken)
        : _first(first)
        , _queue(queue)
        , _frame(frame)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override
    {
        if (!_first.IsFistTournamentFinished())
            Forget(WaitAsync());
    }

private:
    Task<> WaitAsync();

    const TournamentsFtueModel& _first;
    const LobbyInitializedActionsQueue& _queue;
    Ref<UIFrame> _frame;
    CancellationToken _lifetimeToken;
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
