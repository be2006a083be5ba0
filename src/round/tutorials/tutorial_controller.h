#pragma once

#include "engine/events/message_dispatcher.h"
#include "level/records/levels_model.h"
#include "round/tutorials/level_lessons.h"
#include "round/tutorials/tutorial_popup_presenter.h"
#include "round/tutorials/tutorial_resources.h"

namespace velmora
{
// Takes the player through what a level teaches: first a popup, while the level waits to begin, then step by step
// what is to be tried. The steps' presenters do the teaching; the next one's turn comes when they let go.
class TutorialController : public IInitializable
{
public:
    TutorialController(TutorialPopupPresenter& popup, const LevelsModel& record, const ITutorialResources& resources,
                       BubbleLevelInteractionModel& interaction, IBubbleLevelController& level,
                       const LevelLessons& lessons, CancellationToken lifetimeToken)
        : _popup(popup)
        , _record(record)
        , _resources(resources)
        , _interaction(interaction)
        , _level(level)
        , _lessons(lessons)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<const TutorialStepEntry&, IDeferredInvocation&> TutorialSubStepExecuting; // until nobody holds it any more

    void Initialize() override;

private:
    void OnLevelIntroduced(IDeferredInvocation& introduced);
    void OnIntroFinished() { Forget(RunSubStepsAsync()); }
    void OnNextStepTriggered(const Message& message);
    const TutorialStepEntry* Find(const std::function<bool(const TutorialStepEntry&)>& test) const;
    Task<> ShowPopupAsync(TutorialStepEntry entry, Disposable hold);
    Task<> RunSubStepsAsync();
    Task<> RunSubStepAsync(TutorialStepEntry entry);

    TutorialPopupPresenter& _popup;
    const LevelsModel& _record;
    const ITutorialResources& _resources;
    BubbleLevelInteractionModel& _interaction;
    IBubbleLevelController& _level;
    const LevelLessons& _lessons;
    CancellationToken _lifetimeToken;
    std::vector<TutorialStepEntry> _tutorialStepEntries;
};

// Teaches one kind of step when its turn comes.
class SubStepTutorialPresenter : public IInitializable
{
public:
    void Initialize() override
    {
        _controller.TutorialSubStepExecuting.Add(this, &SubStepTutorialPresenter::OnSubStepExecuting);
    }

protected:
    // Without a number it answers to all entries of its step.
    SubStepTutorialPresenter(TutorialController& controller, TutorialStep step, std::optional<int> subStep)
        : _controller(controller)
        , _step(step)
        , _subStep(subStep)
    {
    }

    // Keep the hold for as long as the next step is to wait.
    virtual void Execute(const TutorialStepEntry& entry, Disposable hold) = 0;

private:
    void OnSubStepExecuting(const TutorialStepEntry& entry, IDeferredInvocation& executing)
    {
        if (entry.TutorialStep == _step && entry.SubStepIdx == _subStep.value_or(entry.SubStepIdx))
            Execute(entry, executing.Lock());
    }

    TutorialController& _controller;
    TutorialStep _step;
    std::optional<int> _subStep;
};
}
