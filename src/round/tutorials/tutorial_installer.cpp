/*
 * Binds the tutorial's controllers, its resources and one presenter for each lesson that the level
 * lists and has the parts for. Presenters of steps are started by the TutorialController's event,
 * handlers by the LevelResultTriggeredTutorialController after a shot. Lists decides for both
 * kinds, so a lesson that isn't listed leaves nothing in the container. The order of the
 * BindHandler calls is part of the behaviour and not a matter of taste.
 */
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"
#include "round/tutorials/chargeable_booster_tutorial_presenters.h"
#include "round/tutorials/highlight_tutorial_presenter.h"
#include "round/tutorials/remark_tutorial_presenters.h"
#include "round/tutorials/show_bubble_aim_tutorial_presenter.h"
#include "round/tutorials/show_bubble_bounce_tutorial_presenter.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Brings into a level the lessons that its row in the catalogue lists. Each needs the parts of the level that it
// explains, so this comes after all of them. After a shot they are asked in the order in which they stand here.
class TutorialInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& record = container.Resolve<LevelsModel>();
        // Without the feature or without any steps nothing at all is bound, so other code can't
        // count on finding these types in the container.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tutorials) ||
            record.TutorialSteps.empty())
            return;
        container.Bind<LevelLessons>();
        container.Bind<TutorialController>().Order(-1);
        container.Bind<LevelResultTriggeredTutorialController>();
        container.Bind<TutorialPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        // TutorialController copies the entries out of ITutorialResources in its Initialize, so
        // they have to be available by then.
        container.Bind<TutorialStepEntryProvider>().As<ITutorialResources>().Order(-2);
        container.BindInstance(FindSettings<TutorialResources>("level/tutorials"))
            .Id(TutorialResourceInjectId::AbIndependent);
        auto aiming = FindSettings<TutorialResources>("level/aim_tutorials");
        // Both sets have the same type, and only the id tells them apart. The bounce presenter
        // asks for this one.
        container.BindInstance(aiming).Id(TutorialResourceInjectId::AbRelated);
        container.Bind<AimByHand>().Order(-1);

        InstallSteps(container);
        // The bounce presenter takes an IAimTutorialInput in its constructor, so both are bound on
        // the same condition.
        if (Lists(container, TutorialStep::BounceInteractive))
            container.Bind<AimTutorialInput>().As<IAimTutorialInput>().Order(-2);
        // From here on the order decides who speaks, because the first handler that returns true
        // ends the round. Take a shot that pops nothing and leaves 5 shots: a player who hasn't
        // seen the shots-left remark gets it, and the remark about matches isn't asked until a
        // later shot.
        BindHandler<ShowBubbleBounceTutorialPresenter>(container, TutorialStep::BounceInteractive);
        BindHandler<ShootsLeftTutorialPresenter>(container, TutorialStep::ShootsLeftInteractive);
        // The second type is a part that the level must have. If the lesson is listed but the
        // container has no such controller, it is left out with a warning.
        BindHandler<TapToChargeBoosterTutorialPresenter, IChargeableBoosterController>(
            container, TutorialStep::TapToChargeBoosterInteractive);
        BindHandler<MatchToChargeBoosterTutorialPresenter, IChargeableBoosterController>(
            container, TutorialStep::MatchToChargeBoosterInteractive);
        BindHandler<ShootTheChargeBoosterTutorialPresenter, IChargeableBoosterController>(
            container, TutorialStep::ShootTheChargeBoosterInteractive);
        BindHandler<CreateMatchTutorialPresenter>(container, TutorialStep::CreateMatchInteractive);
        BindHandler<LevelGoalTutorialPresenter>(container, TutorialStep::LevelGoalInteractive);
        // The last two explain the character that is led up and take its model in their
        // constructors, so they are for levels with that goal.
        if (record.LevelGoalType != LevelGoalType::LeadUp)
            return;
        BindHandler<LeadUpMovementBlockedTutorialPresenter>(container, TutorialStep::LeadUpMovementBlockedInteractive);
        // Bound without BindHandler because it needs a second interface: InitializeLevel has to
        // store the starting row before the first shot.
        if (Lists(container, TutorialStep::LeadUpMoveUpInteractive))
            container.Bind<LeadUpMoveUpTutorialPresenter>().As<ILevelResultTutorialStepHandler, ILevelInitializable>();
    }

private:
    static void InstallSteps(Container& container)
    {
        BindStep<ShowBubbleAimTutorialPresenter>(container, TutorialStep::ShootInteractive);
        BindStep<ShowBubblesShooterTutorialPresenter>(container, TutorialStep::ShooterBubblesSwitch);
        BindStep<ChargeableBoosterTutorialPresenter>(container, TutorialStep::ChargeableBooster);
        BindStep<HighlightTutorialPresenter>(container, TutorialStep::Highlight);
        BindStep<FloatingLevelTutorialPresenter, IWaterModel>(container, TutorialStep::SinkBottles);
        BindStep<SwapShooterBubblesTutorialPresenter>(container, TutorialStep::SwapShooterBubblesInteractive);
        BindStep<MuteSoundsTutorialPresenter>(container, TutorialStep::MuteSoundsInteractive);
        BindStep<TapToChargeBoosterLevelLoadTutorialPresenter, IChargeableBoosterController>(
            container, TutorialStep::TapToChargeBoosterLevelLoad);
    }

    // Whether the level lists it and has the parts that it is about. One that can't be taught is left out, and the
    // level begins without it.
    template <class... Parts>
    static bool Lists(Container& container, TutorialStep step)
    {
        // Comes first so that a lesson that the level doesn't list is passed over without a
        // warning.
        if (std::ranges::count(container.Resolve<LevelsModel>().TutorialSteps, step) == 0)
            return false;
        // With no Parts given, the fold over && is true, so such a lesson needs only to be listed.
        bool isComplete = (container.Has<Parts>() && ...);
        if (!isComplete)
            LogWarning("The level has nothing to show for the lesson {}", EnumName(step));
        return isComplete;
    }
    // Binds without the handler interface, so these presenters aren't asked after a shot.
    template <class Presenter, class... Parts>
    static void BindStep(Container& container, TutorialStep step)
    {
        if (Lists<Parts...>(container, step))
            container.Bind<Presenter>();
    }
    template <class Presenter, class... Parts>
    static void BindHandler(Container& container, TutorialStep step)
    {
        // The word template is needed because the type that Bind returns depends on Presenter;
        // without it the < would be read as a comparison.
        if (Lists<Parts...>(container, step))
            container.Bind<Presenter>().template As<ILevelResultTutorialStepHandler>();
    }
};
// An object at namespace level, so the installer is registered by its construction and not by a
// call.
const RegisterNamed<IInstaller, TutorialInstaller> TutorialInstallerRegistered;
}
}
