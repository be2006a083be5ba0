/*
 * Leads the player through the entries of the steps that a level lists. A popup comes when the
 * level is introduced or when a message asks for one; the other entries run one after the other
 * once the intro has finished. Presenters take part by locking the moment that is announced to
 * them. Popups and steps alike are framed by a starting and a completed message.
 */
#include "round/tutorials/tutorial_controller.h"

#include "engine/tasks/waits.h"
#include "grid/bubble_events.h"
#include "tutorials/tutorial_message_types.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Hints are quiet between the two messages, so the second one is sent whatever happens.
Disposable BeginLevelTutorialStep(int subStep)
{
    // The caller has to keep the returned object in a variable: if it were dropped, the step would
    // end as soon as it began.
    Disposable end(
        [subStep]
        {
            Tell("A lesson's step ends", [&]
                 { MessageDispatcher::SendMessageData(TutorialMessageTypes::LevelTutorialStepCompleted, subStep); });
        });
    Tell("A lesson's step begins",
         [&] { MessageDispatcher::SendMessageData(TutorialMessageTypes::LevelTutorialStepStarting, subStep); });
    return end;
}
}

void TutorialController::Initialize()
{
    _level.LevelIntroduced.Add(this, &TutorialController::OnLevelIntroduced);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &TutorialController::OnIntroFinished);
    MessageDispatcher::AddListener(TutorialMessageTypes::LevelTutorialNextStepTriggered, this,
                                   &TutorialController::OnNextStepTriggered);
    for (auto step : _record.TutorialSteps)
        std::ranges::copy(_resources.FindEntries(step), std::back_inserter(_tutorialStepEntries));
}

// Gives the first match in the order of the level's list, or null. The pointer leads into
// _tutorialStepEntries, so the coroutines take a copy of the entry.
const TutorialStepEntry* TutorialController::Find(const std::function<bool(const TutorialStepEntry&)>& test) const
{
    auto found = std::ranges::find_if(_tutorialStepEntries, test);
    return found == _tutorialStepEntries.end() ? nullptr : &*found;
}

void TutorialController::OnLevelIntroduced(IDeferredInvocation& introduced)
{
    // The lock is taken only if there is a popup to show, and is released when ShowPopupAsync is
    // done.
    if (auto* entry = Find([](auto& one) { return one.IsIntroPopup; }))
        Forget(ShowPopupAsync(*entry, introduced.Lock()));
}

void TutorialController::OnNextStepTriggered(const Message& message)
{
    int subStep = message.Data<int>();
    if (auto* entry = Find([&](auto& one) { return one.SubStepIdx == subStep; }))
        Forget(ShowPopupAsync(*entry, _interaction.LockInteraction()));
}

Task<> TutorialController::ShowPopupAsync(TutorialStepEntry entry, Disposable)
{
    // A local goes before the parameters do, so the completed message is sent before the hold is
    // released.
    auto step = BeginLevelTutorialStep(entry.SubStepIdx);
    auto props = std::make_shared<TutorialPopupProps>();
    props->TutorialImageSceneObject = entry.SceneObject;
    props->TitleText = entry.TitleText;
    props->TutorialText = entry.TutorialText;
    co_await _popup.ShowTutorialPopupAsync(props, _lifetimeToken);
}

Task<> TutorialController::RunSubStepsAsync()
{
    // The numbers may start at 0 or at 1, hence the <=: two entries numbered 1 and 2 are found at
    // i = 1 and i = 2. A number above the size isn't reached, and of two entries with the same
    // number only the first one runs.
    for (std::size_t i = 0; i <= _tutorialStepEntries.size() && !_lessons.IsLevelOver(); i++)
        if (auto* entry = Find([&](auto& one) { return one.SubStepIdx == static_cast<int>(i) && !one.IsIntroPopup; }))
            co_await RunSubStepAsync(*entry);
}

Task<> TutorialController::RunSubStepAsync(TutorialStepEntry entry)
{
    auto step = BeginLevelTutorialStep(entry.SubStepIdx);
    AwaitableDeferredInvocation executing(nullptr, false);
    // Presenters lock the moment during this call; the wait after it lasts until they have let go.
    executing.Announce([&](IDeferredInvocation& moment) { TutorialSubStepExecuting(entry, moment); });
    co_await WaitFor(executing.WaitForInvocationAsync(), _lifetimeToken);
}
}
