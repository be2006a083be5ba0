/*
 * Registers the services and signals that the whole project shares: preferences, stored actions,
 * sound and time, then the signal bus with its signals, then the platform services. Most services
 * are bound behind an interface, so that features depend on that and not on the class. Nothing
 * here calls the installer; it is found through its registration at the end.
 */
#include "engine/events/signal_bus.h"
#include "engine/scene/scene_manager.h"
#include "foundation/http/http_client.h"
#include "foundation/platform/app_life_cycle_notifier.h"
#include "foundation/platform/app_store_page_redirector.h"
#include "foundation/platform/engine_services_initializer.h"
#include "foundation/platform/file_browser.h"
#include "foundation/platform/mail_sender.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"
#include "foundation/signals/project_signals.h"
#include "foundation/sound/sound_signals.h"
#include "foundation/sound/sounds_manager.h"
#include "foundation/time/scheduler.h"
#include "foundation/time/time_ticker.h"

namespace velmora
{
namespace
{
// Brings into the project what every feature stands on. It comes first: the others declare their signals while they
// install, and for that the bus has to be there.
class FoundationInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // IfFree is for services that may have been bound already: this one then stands back.
        container.Bind<PersistantPlayerPrefsRepository>().As<IPlayerPrefsRepository>().IfFree();
        // The only binding here with an order of its own, so keep the number when the line moves.
        container.Bind<ReliableActionsStorage>().Order(-1);
        container.Bind<SoundsManager>();
        container.Bind<Scheduler>().As<IScheduler>();
        container.Bind<TimeTicker>();
        container.Bind<PausableTimeTicker>();
        InstallSignals(container);
        InstallPlatform(container);
    }

private:
    static void InstallSignals(Container& container)
    {
        // Has to come before the next line, which takes the bus out of the same container while
        // installation is still going on.
        SignalBus::Install(container);
        auto& signals = container.Resolve<SignalBus>();
        signals.Declare<AppInactiveSignal>().MayBeUnheard();
        // The common type of the three launch signals below, which name it in As: who wants to
        // start the next level listens to this one and needn't know the windows. It is also the
        // only one declared without MayBeUnheard.
        signals.Declare<IPlayNextLevelSignal>();
        signals.Declare<LobbyWindowLaunchLevelClickedSignal>().As<IPlayNextLevelSignal>().MayBeUnheard();
        signals.Declare<LobbyLantrelWindowLaunchLevelClickedSignal>().As<IPlayNextLevelSignal>().MayBeUnheard();
        signals.Declare<NotEnoughStarsWindowSignalToPlayButtonClickedSignal>()
            .As<IPlayNextLevelSignal>()
            .MayBeUnheard();
        signals.Declare<LobbyInitializedSignal>().MayBeUnheard();
        signals.Declare<SoundTriggeredSignal>().MayBeUnheard();
        signals.Declare<SoundPlaylistTriggeredSignal>().MayBeUnheard();
    }

    static void InstallPlatform(Container& container)
    {
        container.Bind<AppLifeCycleNotifier>().As<IAppLifeCycleNotifier>().IfFree();
        // One binding serves both interfaces, so a replacement has to provide IOnlineService as
        // well.
        container.Bind<EngineWebRequestHttpClient>().As<IHttpClient, IOnlineService>().IfFree();
        container.Bind<FileBrowserModel>();
        container.Bind<MailSender>().As<IMailSender>().IfFree();
        container.Bind<AppStorePageRedirector>().As<IAppStorePageRedirector>().IfFree();
        container.Bind<EngineServicesInitializer>();
    }
};
// Constructing this constant at program start does the registering, so it has to stay although
// nothing reads it.
const RegisterNamed<IInstaller, FoundationInstaller> FoundationInstallerRegistered;
}
}
