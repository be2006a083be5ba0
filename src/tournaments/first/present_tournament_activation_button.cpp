/*
 * Registers a tutorial condition and a tutorial step with their handlers, and runs the step: it
 * finds a tournament card in the shown panel, restricts the player to its play button and shows a
 * lesson until that is clicked.
 */
#include "tournaments/first/present_tournament_activation_button.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterTutorialPart<FirstTournamentAheadCondition, FirstTournamentAheadConditionController>
    FirstTournamentAheadConditionRegistered;
const RegisterTutorialPart<PresentTournamentActivationButtonTutorialStep,
                           PresentTournamentActivationButtonTutorialStepPresenter>
    PresentTournamentActivationButtonTutorialStepRegistered;
}

Task<> PresentTournamentActivationButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    auto* card = _shown.View()->Object().GetInChildren<TournamentView>();
    if (!card)
        throw std::runtime_error("There is no tournament to show");
    // The restraint and the scrolling stop are kept in locals that live until the coroutine ends,
    // by a click or by an exception.
    auto restraint = card->AllowOnlyPlay();
    auto scrollingStop = _shown.View()->DisableScrolling();
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.MessageText);
    lesson->PointAt(card->Object(), &card->PlayButton());
    co_await _lessons.ShowAsync(lesson, WaitForEvent(card->PlayButtonClicked, token), token);
}
}
