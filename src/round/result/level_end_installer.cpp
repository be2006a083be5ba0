#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/indication/level_popup_indication_panel.h"
#include "round/level_failed/level_failed_before_continue_controller.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_popup_analytics_tracker.h"
#include "round/result/level_finished_controller.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
// Brings into a level the windows that end it.
class LevelEndInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& features = container.Resolve<IFeaturesModel>();
        auto& level = container.Resolve<BubbleLevelVo>();
        container.Bind<LevelFinishedController>();
        container.Bind<TournamentActiveLevelModel>().IfFree();
        container.Bind<MaxScoreTimeLimitedLevelFinishedPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<MaxScoreTimeLimitedLevelFinishedPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();

        bool isForScore = features.IsFeatureEnabled(FeatureType::Score) || level.HasGoal(LevelGoalType::MaxScore);
        container.Bind<LevelCompletedPresenter>().As<IUIFrameWindowPresenter>().AsSelf().With(
            std::string(isForScore ? ScreenIds::LevelCompleteScorePopup : LevelCompletedLantrelWindow::Id));
        container.Bind<LevelCompletedRewards>();
        container.Bind<LevelCompletedUIHider>();

        bool hasBoosters = features.IsFeatureEnabled(FeatureType::PreLevelBoosters, &level);
        container.Bind<LevelFailedWindowController>()
            .As<IUIFrameWindowPresenter, IPreLevelBoosterPanelParentPresenter>()
            .AsSelf()
            .With(std::string(hasBoosters ? ScreenIds::LevelFailedWindowBoosters : ScreenIds::LevelFailedWindow));
        container.Bind<LevelFailWindowIdentifierGetter>().As<ILevelFailWindowIdentifierGetter>().IfFree();
        container.Bind<LevelFailedBeforeContinueController>();
        container.Bind<LevelPopupIndicationPanelPresenter>();
    }
};
const RegisterNamed<IInstaller, LevelEndInstaller> LevelEndInstallerRegistered;
}
}
