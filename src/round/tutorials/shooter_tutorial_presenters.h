#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "round/tutorials/tutorial_controller.h"

namespace velmora
{
// Points at one place of the level and waits until the player has done what can be done there.
class PlaceTutorialPresenter : public SubStepTutorialPresenter
{
protected:
    PlaceTutorialPresenter(TutorialController& controller, TutorialStep step, int subStep, const char* viewTemplate,
                           LevelLessons& lessons)
        : SubStepTutorialPresenter(controller, step, subStep)
        , _lessons(lessons)
        , _viewTemplate(viewTemplate)
    {
    }

    void Execute(const TutorialStepEntry& entry, Disposable hold) override { Forget(RunAsync(entry, std::move(hold))); }
    virtual LevelLessons::Place PlaceOf(const TutorialStepEntry& entry) const = 0;
    virtual Task<> WaitForDeedAsync(CancellationToken token) = 0;

    LevelLessons& _lessons;

private:
    Task<> RunAsync(TutorialStepEntry entry, Disposable hold);

    const char* _viewTemplate;
};

// The other bubble is a tap away. A shot changes the bubble in front too: then the player knows enough.
class SwapTutorialPresenter : public PlaceTutorialPresenter
{
protected:
    using PlaceTutorialPresenter::PlaceTutorialPresenter;
    LevelLessons::Place PlaceOf(const TutorialStepEntry&) const override { return _lessons.AtShooter(); }
    Task<> WaitForDeedAsync(CancellationToken token) override;
};

// After a popup that says what the second bubble is for.
class ShowBubblesShooterTutorialPresenter : public SwapTutorialPresenter
{
public:
    ShowBubblesShooterTutorialPresenter(TutorialController& controller, LevelLessons& lessons)
        : SwapTutorialPresenter(controller, TutorialStep::ShooterBubblesSwitch, 1, "SwapLesson", lessons)
    {
    }
};

class SwapShooterBubblesTutorialPresenter : public SwapTutorialPresenter
{
public:
    SwapShooterBubblesTutorialPresenter(TutorialController& controller, LevelLessons& lessons)
        : SwapTutorialPresenter(controller, TutorialStep::SwapShooterBubblesInteractive, 0, "SwapLesson", lessons)
    {
    }
};

// For who shoots by a tap: "here". No level lists it, so whoever binds it says for which step.
class ShowBubbleTapAreaTutorialPresenter : public PlaceTutorialPresenter
{
public:
    ShowBubbleTapAreaTutorialPresenter(TutorialController& controller, TutorialStep step, int subStep,
                                       LevelLessons& lessons, const IBubbleDynamicUtils& grid,
                                       IBubbleShooterController& shooter)
        : PlaceTutorialPresenter(controller, step, subStep, "TapAreaLesson", lessons)
        , _grid(grid)
        , _shooter(shooter)
    {
    }

protected:
    LevelLessons::Place PlaceOf(const TutorialStepEntry& entry) const override
    {
        return _lessons.At([this, cell = entry.TapGridPosition] { return _grid.WorldFromGridPosition(cell); });
    }
    Task<> WaitForDeedAsync(CancellationToken token) override;

private:
    const IBubbleDynamicUtils& _grid;
    IBubbleShooterController& _shooter;
};
}
