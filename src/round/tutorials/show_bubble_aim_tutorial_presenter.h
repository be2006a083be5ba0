/*
 * Joins the aiming step to its demonstration: Execute starts RunAsync, which creates the view and
 * lets DemonstrateAsync run for as long as the lesson lasts.
 */
#pragma once

#include "round/tutorials/aim_by_hand.h"
#include "round/tutorials/tutorial_controller.h"

namespace velmora
{
// Shows how to aim, until the player touches the screen.
class ShowBubbleAimTutorialPresenter : public SubStepTutorialPresenter
{
public:
    ShowBubbleAimTutorialPresenter(TutorialController& controller, LevelLessons& lessons, AimByHand& aim)
        : SubStepTutorialPresenter(controller, TutorialStep::ShootInteractive, 0)
        , _lessons(lessons)
        , _aim(aim)
    {
    }

protected:
    void Execute(const TutorialStepEntry& entry, Disposable hold) override
    {
        // The hold moves into the coroutine, so the next step waits until the lesson is over.
        Forget(RunAsync(entry.TutorialText, std::move(hold)));
    }

private:
    Task<> RunAsync(std::string text, Disposable hold);
    Task<> DemonstrateAsync(Ref<LevelLessons::View> view, CancellationToken token);

    LevelLessons& _lessons;
    AimByHand& _aim;
};
}
