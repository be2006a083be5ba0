/*
 * Declares two tutorial steps that share one lesson. Control goes from Execute through
 * LaunchTutorial to RunAsync, and the derived class replaces only the middle one to put a wait
 * before it. The started tasks use the presenter's members, so the presenter and what it refers to
 * must outlive them.
 */
#pragma once

#include "grid/views/bubble_views_repository.h"
#include "round/sink/water_model.h"
#include "round/tutorials/highlight_tutorial_view.h"
#include "round/tutorials/tutorial_controller.h"

namespace velmora
{
// Shows what the level's file names: "tutorial": {"items": ["3_4"], "message": "..."}.
class HighlightTutorialPresenter : public SubStepTutorialPresenter
{
public:
    HighlightTutorialPresenter(TutorialController& controller, LevelLessons& lessons, const LevelsModel& record,
                               const BubbleViewsRepository& views)
        : HighlightTutorialPresenter(controller, TutorialStep::Highlight, lessons, record, views)
    {
    }

protected:
    // Lets a derived class give the same lesson under another step.
    HighlightTutorialPresenter(TutorialController& controller, TutorialStep step, LevelLessons& lessons,
                               const LevelsModel& record, const BubbleViewsRepository& views)
        : SubStepTutorialPresenter(controller, step, 0)
        , _step(step)
        , _lessons(lessons)
        , _record(record)
        , _views(views)
    {
    }

    // Throws std::logic_error if the record has no LevelTutorialVo, before anything is launched,
    // so this holds for derived classes too.
    void Execute(const TutorialStepEntry& entry, Disposable hold) override;
    // Whoever overrides this decides about the hold: passed on, it lasts for the lesson; dropped,
    // it ends at once.
    virtual void LaunchTutorial(Disposable hold) { Forget(RunAsync(std::move(hold))); }
    Task<> RunAsync(Disposable hold);

private:
    // Kept for the error text in Execute.
    TutorialStep _step;
    LevelLessons& _lessons;
    const LevelsModel& _record;
    const BubbleViewsRepository& _views;
};

// The same, once the water stands half as high as it may.
class FloatingLevelTutorialPresenter : public HighlightTutorialPresenter
{
public:
    FloatingLevelTutorialPresenter(TutorialController& controller, LevelLessons& lessons, const LevelsModel& record,
                                   const BubbleViewsRepository& views, IWaterModel& water,
                                   CancellationToken lifetimeToken)
        : HighlightTutorialPresenter(controller, TutorialStep::SinkBottles, lessons, record, views)
        , _water(water)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

protected:
    // The next steps don't wait for the water.
    void LaunchTutorial(Disposable) override { Forget(WaitForWaterAsync()); }

private:
    Task<> WaitForWaterAsync();

    IWaterModel& _water;
    // Ends the wait for the water, which may never rise that far.
    CancellationToken _lifetimeToken;
};
}
