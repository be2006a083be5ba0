/*
 * Sets up the container of a scene in which a level is played but not shown. Three installers
 * register themselves here: one refuses a level that can't be simulated, one brings in the
 * characters' core, and the largest binds the level, grid, shooter and goals, then the booster,
 * the score and the report of plays where they are called for. Classes of the round and of
 * shooting keep the rules, while interfaces that would show or animate something get classes from
 * BubbleSimulator. The refusal is an exception, which ends the installation.
 */
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/settings.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "grid/views/bubble_spawner.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/analysis/level_extra_delay.h"
#include "round/characters/level_characters_installer.h"
#include "round/chargeable_booster/chargeable_booster_model.h"
#include "round/goals/level_goals_installer.h"
#include "round/layout/bubble_level_presenter.h"
#include "round/layout/grid_item_type_changed_controller.h"
#include "round/lead_up/lead_up_level_type_installer.h"
#include "round/scene/level_bootstrapper.h"
#include "round/scene/level_envelope_parameters_builder.h"
#include "round/score/score_installer.h"
#include "round/session/bubble_level_controller.h"
#include "round/session/level_initializable_manager.h"
#include "shooting/aim/aim_model.h"
#include "shooting/bubble_shooter_component_installer.h"
#include "tools/simulator/scene/bubble_shooter_controller.h"
#include "tools/simulator/scene/bubbles_without_effects.h"
#include "tools/simulator/scene/chargeable_booster_controller.h"
#include "tools/simulator/scene/grid_in_place.h"
#include "tools/simulator/scene/instant_actions_executor.h"
#include "tools/simulator/scene/instant_shoot_behaviour.h"
#include "tools/simulator/scene/shots_counter.h"
#include "tools/simulator/scene/simulated_plays.h"

namespace velmora
{
namespace
{
// Comes first: of a level that can't be simulated nothing is made.
class SimulatedLevelCheck : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The record has to be filled before the scene is installed, since the level's text is
        // taken from it.
        auto& record = container.Resolve<LevelsModel>();
        if (record.LevelJsonData.empty())
        {
            // Loading the lobby is only started here, because an installer can't await. The throw
            // after it stops the installation while the loading goes on.
            Forget(container.Resolve<ILobbySceneLoader>().LoadAsync());
            throw std::runtime_error("There is no level to simulate");
        }
        // Parsed straight from the record's text, so that the check needs nothing but the record
        // and the factory.
        auto level = container.Resolve<BubbleLevelVoFactory>().ParseLevel(record.LevelJsonData);
        // An empty text means that nothing stands in the way; otherwise it becomes the exception's
        // message. SimulateCommand::Plan asks the same question before it gives a level any parts.
        if (auto obstacle = Simulation::FindObstacle(level); !obstacle.empty())
            throw std::invalid_argument(obstacle);
    }
};
const RegisterNamed<IInstaller, SimulatedLevelCheck> SimulatedLevelCheckRegistered;

// Nobody sits at the top, but what they do to the grid happens.
class SimulatedCharactersInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override { LevelCharactersInstaller::InstallCore(container); }
};
const RegisterNamed<IInstaller, SimulatedCharactersInstaller> SimulatedCharactersInstallerRegistered;

// Brings into the simulator's scene a level that is played by the game's own rules, without anything that only shows
// it. What would show it is replaced here by what takes no time.
class BubbleSimulatorInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The level and the features are resolved while bindings are still being made, so both
        // must be in the container by the time they are asked for here.
        InstallLevel(container);
        InstallGrid(container);
        InstallShooter(container);
        LevelGoalsInstaller::InstallCore(container);
        auto& level = container.Resolve<BubbleLevelVo>();
        auto& features = container.Resolve<IFeaturesModel>();
        if (features.IsFeatureEnabled(FeatureType::ChargeableBooster, &level))
            InstallChargeableBooster(container);
        // A level whose goal is MaxScore needs the score even where the feature is off. Where
        // neither holds there is no score from here, which is why RoomAboveGrid takes its
        // ScoreModel as a pointer.
        if (features.IsFeatureEnabled(FeatureType::Score) || level.HasGoal(LevelGoalType::MaxScore))
            ScoreInstaller::InstallCore(container, level);
        // SimulatedPlays takes the logger by reference, so it is bound only where there is one.
        // Without it the level can be played, but no result reaches Simulation::Played from here.
        if (container.Has<AutomatedTestLevelLogger>())
            container.Bind<BubbleSimulator::SimulatedPlays>();
    }

private:
    static void InstallLevel(Container& container)
    {
        container.Bind<AsyncInitializableManager>();
        container.Bind<LevelBootstrapper>().As<IAsyncInitializable>();
        container.Bind<LevelEnvelopeParametersBuilder>();
        container.Bind<BubbleLevelController>().As<IBubbleLevelController>();
        // Eager, so that it is made even if nobody asks for it.
        container.Bind<LevelInitializableManager>().Eager();
        container.Bind<LevelCompleteAnalyzer>().As<ILevelCompleteAnalyzer>();
        container.Bind<LevelResultGradeAnalyzer>();
        container.Bind<TestLevelExtraDelay>().As<ILevelExtraDelay>();
    }

    static void InstallGrid(Container& container)
    {
        // These three interfaces are already bound when this installer comes. Each old binding is
        // taken away before the new one is made, so that the interface leads to the simulator's
        // class alone.
        container.Unbind<IBubbleActionsExecutor>();
        container.Bind<BubbleSimulator::BubbleActionsExecutor>().As<IBubbleActionsExecutor>();
        container.Unbind<IBubbleCreator>();
        container.Bind<BubbleSimulator::BubbleCreator>().As<IBubbleCreator>();
        container.Unbind<IBubbleFallAnimation>();
        container.Bind<BubbleSimulator::BubbleFallAnimation>().As<IBubbleFallAnimation>();
        container.Bind<GridItemTypeChangedController>().As<ILevelInitializable>();
        container.Bind<BubbleViewsContainerPresenter>();
        container.Bind<BubbleLevelInitialBubblesPlacer>();
        container.Bind<BubbleSpawner>();
        container.Bind<LevelTopEdgeIndicationModel>();
        BindFromScene<LevelTopEdgeIndicationView>(container);
        // The model and the view of the top edge are there in either case; only their controller
        // is left out when the level has a GenerateRowsConfig.
        if (!container.Resolve<BubbleLevelVo>().GenerateRowsConfig)
            container.Bind<LevelTopEdgeIndicationController>();
        BindFromScene<LevelTopPanelView>(container);
        container.Bind<BubbleSimulator::RoomAboveGrid>();
        container.Bind<BubbleLevelPresenter>().Order(2);
        // One object answers to both interfaces, so the intro presenter and whoever asks for level
        // animations share its state.
        container.Bind<BubbleSimulator::BubbleLevelContainerController>()
            .As<IBubbleLevelContainerController, ILevelAnimation>();
        container.Bind<BubbleSimulator::BubbleLevelIntroPresenter>().As<IBubbleLevelIntroPresenter>();
        // The container controller needs an IGirdTargetProvider. A lead-up level returns from this
        // branch before SimpleTargetProvider is bound, so the simple one serves only the other
        // goals.
        if (container.Resolve<LevelsModel>().LevelGoalType == LevelGoalType::LeadUp)
        {
            container.Bind<BubbleSimulator::LeadUpPresenter>().As<ILeadUpPresenter>();
            container.Bind<BubbleSimulator::LeadUpPopZonePresenter>().As<ILeadUpPopZonePresenter>();
            return LeadUpLevelTypeInstaller::InstallCore(container);
        }
        container.Bind<SimpleTargetProvider>().As<IGirdTargetProvider>();
    }

    static void InstallShooter(Container& container)
    {
        BubbleShooterComponentInstaller::InstallCore(container);
        container.Bind<BubbleSimulator::BubbleShooterController>().As<IBubbleShooterController, ILevelInitializable>();
        // It accepts every type of bubble, so the same class can serve as the chosen behaviour and
        // as the default one.
        container.Bind<BubbleSimulator::ShootBehaviour>().As<IShootBehaviour, IDefaultShootBehaviour>();
        container.Bind<BubbleSimulator::ShotsCounter>().As<IBubbleShooterShotsLeftPresenter, ILevelInitializable>();
        // ShootBehaviour takes its target as given and works out no path, so the classes of the
        // aim are still bound.
        container.Bind<AimHelperContainerModel>();
        container.Bind<AimLinePointsCalculator>().As<IAimLinePointsCalculator>();
        container.Bind<GridSnapper>();
        container.Bind<AimModel>().As<IAimModel>();
        container.Bind<AimLimiter>();
        container.Bind<AimLimiterModel>();
    }

    static void InstallChargeableBooster(Container& container)
    {
        // Settings that were bound earlier win: with IfFree these are used only if the interface
        // has no binding yet.
        container.BindInstance(FindSettings<ChargeableBoosterSettings>("level/chargeable_booster"))
            .As<IChargeableBoosterSettings>()
            .IfFree();
        container.Bind<ChargeableBoosterModel>().As<IChargeableBoosterModel>().AsSelf();
        container.Bind<BubbleSimulator::ChargeableBoosterController>().As<IChargeableBoosterController>();
    }
};
const RegisterNamed<IInstaller, BubbleSimulatorInstaller> BubbleSimulatorInstallerRegistered;
}
}
