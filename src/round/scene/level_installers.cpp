#include "round/scene/level_installers.h"

#include "engine/container/async_initializable.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/scene.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_fall_animation.h"
#include "level/difficulty/bubble_level_challenge_controller.h"
#include "level/difficulty/option_selector.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "level/session/level_animation_model.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/fail_conditions/max_rows_indicator.h"
#include "round/fail_conditions/out_of_shots_fail_condition.h"
#include "round/fail_conditions/rows_count_exceeded_level_fail_condition.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/fail_conditions/time_span_level_fail_panel.h"
#include "round/goals/goal_analyzers.h"
#include "round/goals/goal_to_coins_presenter.h"
#include "round/goals/level_goals_analyzer.h"
#include "round/intro/bubble_level_intro_presenter.h"
#include "round/layout/bubble_level_presenter.h"
#include "round/reactions/bubble_pop_controller.h"
#include "round/reactions/fail_reason_notifier.h"
#include "round/reactions/snapped_bubbles_controller.h"
#include "round/result/level_finished_controller.h"
#include "round/scene/bubble_module_service.h"
#include "round/scene/level_bootstrapper.h"
#include "round/scene/level_success_command.h"
#include "round/scene/player_commit_to_level_controller.h"
#include "round/session/bubble_level_controller.h"
#include "round/session/level_initializable_manager.h"
#include "round/success/level_complete_executor.h"
#include "round/top_panel/level_top_panel_presenter.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, BubbleLevelVoInstaller> BubbleLevelVoInstallerRegistered;
const RegisterNamed<IInstaller, LevelInstaller> LevelInstallerRegistered;
const RegisterNamed<IInstaller, BubblesLevelInstaller> BubblesLevelInstallerRegistered;
const RegisterNamed<IInstaller, DynamicLevelRewardInstaller> DynamicLevelRewardInstallerRegistered;

// What the scene's file holds is bound as it stands there.
template <class T, class... Interfaces>
void BindFromScene(Container& container)
{
    if (T* component = container.Resolve<Scene>().FindFirst<T>(true))
        container.BindInstance(std::ref(*component)).template As<T, Interfaces...>();
    else
        throw std::runtime_error("The level's scene has no " + std::string(TypeName<T>()));
}

void InstallGoals(Container& container, const BubbleLevelVo& level)
{
    container.Bind<LevelGoalsAnalyzer>().As<ILevelGoalsAnalyzer>();
    container.Bind<ClearAllBubblesLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IClearAllBubblesLevelGoalAnalyzer>();
    container.Bind<LeadUpGoalAnalyzer>().As<ILevelGoalAnalyzer>();
    auto has = [&](LevelGoalType type)
    {
        auto& goals = *level.Goals;
        return std::ranges::find(goals, type, &LevelGoalVO::LevelGoalType) != goals.end();
    };
    if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Score) || has(LevelGoalType::MaxScore))
        container.Bind<MaxScoreLevelGoalAnalyzer>().As<ILevelGoalAnalyzer>();
    if (has(LevelGoalType::BonusLevel))
        container.Bind<BonusLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IBonusLevelGoalAnalyzer>();
    if (has(LevelGoalType::CollectBubbles))
        container.Bind<CollectBubblesGoalAnalyzer>().As<ILevelGoalAnalyzer, ICollectBubblesLevelGoalAnalyzer>();
}

void InstallFailConditions(Container& container, const LevelsModel& record)
{
    container.Bind<LevelFailConditionAnalyzer>();
    for (auto& payload : record.LevelFailConditionPayloads)
        switch (payload.LevelFailConditionType)
        {
        case LevelFailConditionType::OutOfShots:
            container.Bind<OutOfShotsFailCondition>().As<ILevelFailCondition>();
            break;
        case LevelFailConditionType::RowsCountExceeded:
            container.Bind<RowsCountExceededLevelFailCondition>().As<ILevelFailCondition>().With(payload);
            container.Bind<MaxRowsIndicatorPresenter>().As<IAsyncInitializable>().AsSelf().With(payload);
            break;
        case LevelFailConditionType::TimeSpan:
            container.Bind<TimeSpanLevelFailModel>().With(payload);
            container.Bind<TimeSpanLevelFailPanelPresenter>().As<IAsyncInitializable>().AsSelf();
            container.Bind<TimeSpanLevelFailCondition>().As<ILevelFailCondition>();
            container.Bind<TimeSpanLevelFailController>();
            break;
        default:
            throw std::invalid_argument("Fail condition is not supported LevelFailConditionType = \"" +
                                        std::string(EnumName(payload.LevelFailConditionType)) + "\"");
        }
}

void InstallDelays(Container& container, const LevelsModel& record)
{
    if (record.LevelType == LevelType::Tournaments)
        container.Bind<TournamentLevelExtraDelay>().As<ILevelExtraDelay>().IfFree();
    else
        container.Bind<RegularLevelExtraDelay>().As<ILevelExtraDelay>().IfFree();
}
}

void BubbleLevelVoInstaller::InstallBindings(Container& container)
{
    auto& record = container.Resolve<LevelsModel>();
    auto level = container.Resolve<BubbleLevelVoFactory>().ParseLevel(record.LevelJsonData, record.LevelConfigFilePath);
    container.BindInstance(std::move(level)).As<BubbleLevelVo, IBubbleLevelVo>();
}

void LevelInstaller::InstallBindings(Container& container)
{
    container.Bind<LevelCompleteCoinsModel>().As<ILevelCompleteCoinsModel>();
    container.Bind<AsyncInitializableManager>();
    container.Bind<LevelBootstrapper>().As<IAsyncInitializable>();
    container.Bind<BubbleModuleService>();
    container.Bind<LevelEnvelopeParametersBuilder>();
    BindFromScene<LevelTopPanelView>(container);
    container.Bind<LevelTopPanelPresenter>().As<ILevelInitializable>();
    container.Bind<FailReasonNotifier>().As<IFailReasonNotifier>();
    BindFromScene<LevelResultPanel>(container);
    container.Bind<LevelFinishedController>();
    container.Bind<BubblesCounterModel>().As<ILevelInitializable>().AsSelf().Eager();
    container.Bind<AimAnalyticsModel>();
    container.Bind<PlayerCommitToLevelController>();
    container.Bind<DefaultLevelStartCommand>().As<ILevelStartCommand>();
    container.Resolve<SignalBus>().Answer<LevelSuccessSignal, LevelSuccessCommand>();
}

void BubblesLevelInstaller::InstallBindings(Container& container)
{
    auto& level = container.Resolve<BubbleLevelVo>();
    auto& record = container.Resolve<LevelsModel>();
    BindFromScene<LevelTopEdgeIndicationView>(container);
    container.Bind<LevelTopEdgeIndicationController>();
    container.Bind<LevelTopEdgeIndicationModel>();
    container.Bind<BubbleLevelContainerController>()
        .As<IBubbleLevelContainerController, ILevelAnimation>();
    container.Bind<SimpleTargetProvider>().As<IGirdTargetProvider>();
    InstallDelays(container, record);
    InstallFailConditions(container, record);
    InstallGoals(container, level);
    BindFromScene<LevelCurtain>(container);
    BindFromScene<BubbleLevel, IBubbleContainer>(container);
    container.Bind<PoppedBubblesEffectsController>();
    container.Bind<BubbleLevelInteractionModel>();
    container.Bind<SnappedBubblesController>();
    container.Bind<BubbleLevelController>().As<IBubbleLevelController>();
    container.Bind<LevelAnimationManager>().As<ILevelInitializable>().AsSelf();
    container.Bind<LevelInitializableManager>().Eager();
    container.Bind<BubbleFallAnimation>().As<IBubbleFallAnimation>();
    container.Bind<BubbleDynamicUtils>().As<IBubbleDynamicUtils>();
    container.Bind<DynamicBubbleGameSettings>().As<IDynamicBubbleGameSettings>();

    // The starting grid is settled before anything of the level is made.
    container.Bind<BubbleRecolorer>();
    container.BindInstance(BuildBubbleLevelInitialGridItems(record, &level, container.Resolve<FailedLevelsModel>(),
                                                            container.Resolve<LuckinessModel>(),
                                                            container.Resolve<BubbleRecolorer>()));
    container.Bind<BubbleLevelPresenter>().Order(2);
    container.Bind<ChallengeModel>();
    container.Bind<BubbleLevelChallengeController>();
    if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge, &level))
        container.Bind<LuckinessOptionSelector>().As<IOptionSelector>().IfFree();
    else
        container.Bind<RandomOptionSelector>().As<IOptionSelector>().IfFree();
    container.Bind<LevelSucceedSequenceController>().As<ILevelSucceedSequenceController>();
    container.Bind<LevelCompleteAnimationLevelSucceedSequenceExecutor>()
        .As<ILevelSucceedSequenceExecutor>();
    container.Bind<LevelSuccessBubblePopper>();
}

void DynamicLevelRewardInstaller::InstallBindings(Container& container)
{
    if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::DynamicLevelReward,
                                                              &container.Resolve<BubbleLevelVo>()))
        return;
    container.Bind<LevelCompleteShotsKeeper>();
    container.Bind<CoinsParticleController>();
    container.Bind<GoalToCoinsPresenter>();
    container.Decorate<ILevelCompleteCoinsModel, LevelCompleteDynamicCoinsModelDecorator>();
}
}
