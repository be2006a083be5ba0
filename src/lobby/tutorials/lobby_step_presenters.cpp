/*
 * Carries out the lobby's steps: the tasks button with and without a welcome, the play button and
 * the first tab of the screens. Lessons with a message wait for a free lobby; the mere pointers
 * start at once. A step ends when the awaited press, window or state comes, and ShowAsync throws
 * LessonLeft when the player turns away before.
 */
#include "lobby/tutorials/lobby_step_presenters.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterTutorialPart<PresentTasksButtonTutorialStep, PresentTasksButtonTutorialStepPresenter>
    PresentTasksButtonTutorialStepRegistered;
const RegisterTutorialPart<PresentTasksButtonAlternativeTutorialStep,
                           PresentTasksButtonAlternativeTutorialStepPresenter>
    PresentTasksButtonAlternativeTutorialStepRegistered;
const RegisterTutorialPart<PresentPlayButtonTutorialStep, PresentPlayButtonTutorialStepPresenter>
    PresentPlayButtonTutorialStepRegistered;
const RegisterTutorialPart<PresentContestButtonTutorialStep, PresentContestButtonTutorialStepPresenter>
    PresentContestButtonTutorialStepRegistered;
}

void PresentTasksButtonTutorialStep::Describe(Fields<PresentTasksButtonTutorialStep>& fields)
{
    fields("introTemplate", &PresentTasksButtonTutorialStep::IntroTemplate);
    fields("tasksTemplate", &PresentTasksButtonTutorialStep::TasksTemplate);
    fields("introMessageText", &PresentTasksButtonTutorialStep::IntroMessageText);
    fields("tasksMessageText", &PresentTasksButtonTutorialStep::TasksMessageText);
}

Task<> PresentTasksButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    co_await _lessons.WaitForLobbyAsync(token);
    auto welcome = _lessons.Create(_step.IntroTemplate, _step.IntroMessageText);
    // Leaving the welcome throws here, so the tasks lesson isn't reached and the tutorial stays
    // unfinished.
    co_await _lessons.ShowAsync(welcome, LobbyLessons::WaitForReaderAsync(token), token);

    Ref<LobbyBottomPanel> panel = _shown.View();
    auto lesson = _lessons.Create(_step.TasksTemplate, _step.TasksMessageText);
    lesson->PointAt(panel->TaskButtonRoot());
    co_await _lessons.ShowAsync(lesson, WaitForEvent(panel->TasksButton().Clicked, token), token);
}

Task<> PresentTasksButtonAlternativeTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    Ref<LobbyBottomPanel> panel = _shown.View();
    co_await _lessons.PointAsync(_step.PointerTemplate, panel->TaskButtonRoot(),
                                 WaitForEvent(panel->TasksButton().Clicked, token), token);
}

Task<> PresentPlayButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    Ref<LobbyBottomPanel> panel = _shown.View();
    // ShowAsync cancels only its own waits. Those made here need a source that ends with this
    // step, or the ones that didn't come first would go on listening until the lobby's token is
    // cancelled.
    CancellationSource showing{token};
    Disposable ending([&showing] { showing.Cancel(); });
    std::vector<AnyTask> ends{WaitForEvent(panel->LaunchLevelButton().Clicked, showing.Token())};
    // An opened window is put among the ends, on a par with the press itself. With three windows,
    // four tasks race.
    for (auto* window : _windows)
        ends.push_back(WaitForEvent(window->WindowOpened, showing.Token()));
    co_await _lessons.PointAsync(_step.PointerTemplate, panel->LaunchLevelButtonRoot(), WhenAny(std::move(ends)),
                                 token);
}

Task<> PresentContestButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    co_await _lessons.WaitForLobbyAsync(token);
    // Takes the first toggle, so there must be at least one.
    Ref<Toggle> tab = _shown.View()->Toggles().front();
    auto lesson = _lessons.Create(_step.ViewTemplate, _step.MessageText);
    lesson->PointAt(tab->Object());
    // Looks at the tab's state and not at its click, so whatever turns it on ends the lesson. A
    // tab that has gone never counts as on.
    co_await _lessons.ShowAsync(lesson, WaitUntil([tab] { return tab && tab->IsOn(); }, token), token);
}
}
