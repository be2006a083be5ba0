/*
 * Binds the jar's classes in three installers: one for the project, one for the lobby and one for
 * levels. The project's part binds the model and the configs without asking about features. The
 * lobby and level installers both go through InstallPiggyBank and add their own controllers only
 * when it returns true.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "offers/piggy_bank/coins_top_panel_activity_piggy_bank_controller.h"
#include "offers/piggy_bank/piggy_bank_break_reminder_controller.h"
#include "offers/piggy_bank/piggy_bank_info_page_presenter.h"
#include "offers/piggy_bank/piggy_bank_level_controller.h"
#include "offers/piggy_bank/piggy_bank_lobby_controller.h"
#include "offers/piggy_bank/piggy_bank_purchase_processor.h"

namespace velmora
{
namespace
{
// Brings into the project the jar itself.
class PiggyBankProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<PiggyBankModel>();
        container.Bind<PiggyBankConfigService>().IfFree();
        container.Bind<PiggyBackConfigInitializer>();
    }
};

// What the lobby and levels share: the jar can be seen from near and broken. False while there is none.
bool InstallPiggyBank(Container& container)
{
    // The features are resolved while bindings are still being installed, so IFeaturesModel has to
    // be bound before this runs.
    auto& features = container.Resolve<IFeaturesModel>();
    // A jar is broken by paying, so it needs payments as well as its own feature.
    if (!features.IsFeatureEnabled(FeatureType::PiggyBank) || !features.IsFeatureEnabled(FeatureType::Payments))
        return false;
    container.Bind<PiggyBankReward>();
    // Bound by its own type too, because the flow notifier, the info page and the lobby icon take
    // this class itself in their constructors.
    container.Bind<PiggyBankMainWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PiggyBankMainWindowAnalyticsTracker>().As<IWindowAnalyticsTracker>();
    container.Bind<PiggyBankBreakingWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PiggyBankBreakingResultWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PiggyBankInfoPagePresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PiggyBankFlowEndNotifier>();
    container.Bind<PiggyBankBreakController>();
    container.Bind<PiggyBankPurchaseProcessor>().As<IPurchaseProcessor>();
    container.Bind<PiggyBankBreakReminderController>();
    container.Bind<CoinsTopPanelActivityPiggyBankController>();
    return true;
}

class PiggyBankLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The icon controller needs the main window controller, which is bound only when the call
        // above succeeds.
        if (!InstallPiggyBank(container))
            return;
        container.Bind<PiggyBankLobbyIconController>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<PiggyBankLobbyController>();
    }
};

// A level has no place for each of them. They go to its foot, where the player's boosters lie.
class LevelRewardTargets : public ITasksProgressionCheckpointReachedPopupTargetsProvider
{
public:
    // The argument is ignored, so every reward gets the same point.
    Vec2 GetTargetPosition(const std::string&) override { return {0, -9}; }
};

class PiggyBankLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Without the feature no level controller is bound here, so won levels add nothing to the
        // jar.
        if (!InstallPiggyBank(container))
            return;
        container.Bind<PiggyBankLevelController>();
        container.Bind<LevelRewardTargets>().As<ITasksProgressionCheckpointReachedPopupTargetsProvider>().IfFree();
    }
};
// Creating these constants registers the installers. Nothing else here uses those classes, so
// without its constant an installer would go unregistered.
const RegisterNamed<IInstaller, PiggyBankProjectInstaller> PiggyBankProjectInstallerRegistered;
const RegisterNamed<IInstaller, PiggyBankLobbyInstaller> PiggyBankLobbyInstallerRegistered;
const RegisterNamed<IInstaller, PiggyBankLevelInstaller> PiggyBankLevelInstallerRegistered;
}
}
