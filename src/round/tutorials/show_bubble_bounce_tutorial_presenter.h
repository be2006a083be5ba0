#pragma once

#include "round/tutorials/aim_by_hand.h"
#include "round/tutorials/aim_tutorial_input.h"
#include "round/tutorials/level_result_triggered_tutorial_controller.h"
#include "round/tutorials/tutorial_controller.h"

namespace velmora
{
// Lets the player bounce a bubble off the wall: a hand shows how, and only what is aimed there is shot. It comes as a
// step of its level, or else after the first shot.
class ShowBubbleBounceTutorialPresenter : public SubStepTutorialPresenter, public ILevelResultTutorialStepHandler
{
public:
    static constexpr double ShowAimingTutorialAfterAimingInterruptedSec = 2;

    ShowBubbleBounceTutorialPresenter(TutorialController& controller,
                                      WithId<const TutorialResources&, TutorialResourceInjectId::AbRelated> resources,
                                      LevelLessons& lessons, AimByHand& aim, IAimTutorialInput& input,
                                      IBubbleShooterController& shooter)
        : SubStepTutorialPresenter(controller, TutorialStep::BounceInteractive, 0)
        , _resources(resources)
        , _lessons(lessons)
        , _aim(aim)
        , _input(input)
        , _shooter(shooter)
    {
    }

    void Initialize() override;
    bool TryHandle() override;

protected:
    void Execute(const TutorialStepEntry& entry, Disposable hold) override
    {
        Forget(RunAsync(entry.TutorialText, std::move(hold)));
    }

private:
    Task<> RunAsync(std::string text, Disposable hold);
    Task<> LetPlayerShootAsync(Ref<LevelLessons::View> view, CancellationToken token);
    Task<> DemonstrateAsync(double afterSeconds, CancellationToken token);
    // Ends what the hand or the finger did last.
    CancellationToken BeginAction();

    void OnAimingStarted();
    void OnAimingInterrupted();
    void OnAimingFinished();

    const TutorialResources& _resources;
    LevelLessons& _lessons;
    AimByHand& _aim;
    IAimTutorialInput& _input;
    IBubbleShooterController& _shooter;
    Ref<HandTutorialView> _hand; // while it teaches
    CancellationSource _lastAction;
    bool _wasShown = false;
};
}
