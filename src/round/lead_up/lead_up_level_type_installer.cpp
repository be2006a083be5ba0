/*
 * Binds the parts of a level in which a character is led up, split in two halves. InstallUI binds
 * sounds and presenters, InstallCore the settings, navigation, controllers, matcher and executor.
 * The core relies on the presenter interfaces, so whoever calls InstallCore alone must bind
 * ILeadUpPresenter and ILeadUpPopZonePresenter too.
 */
#include "round/lead_up/lead_up_level_type_installer.h"

#include "actions/executors/lead_up_executor.h"
#include "actions/matchers/lead_up_matcher.h"
#include "engine/container/container.h"
#include "engine/scene/settings.h"
#include "round/intro/intro_scroll_position_provider.h"
#include "round/lead_up/lead_up_sound_events_proxy.h"
#include "round/lead_up/lead_up_target_provider.h"

namespace velmora
{
void LeadUpLevelTypeInstaller::InstallBindings(Container& container)
{
    InstallUI(container);
    InstallCore(container);
}

void LeadUpLevelTypeInstaller::InstallUI(Container& container)
{
    container.BindInstance(FindSettings<LeadUpSoundConfig>("level/lead_up_sounds"));
    container.Bind<LeadUpSoundEventsProxy>();
    // Also bound as ILevelInitializable, because its view is created only in InitializeLevel;
    // until then moves and positions have no effect.
    container.Bind<LeadUpPresenter>().As<ILeadUpPresenter, ILevelInitializable>();
    container.Bind<LeadUpPopZonePresenter>().As<ILeadUpPopZonePresenter, ILevelInitializable>();
}

void LeadUpLevelTypeInstaller::InstallCore(Container& container)
{
    container.BindInstance(FindSettings<LeadUpSettings>("level/lead_up"));
    // This and the next binding stand in for the defaults that LevelLayoutInstaller skips for this
    // goal.
    container.Bind<LeadUpTargetProvider>().As<IGirdTargetProvider>();
    container.Bind<LeadUpIntroScrollPositionProvider>().As<IIntroScrollPositionProvider>();
    container.Bind<LeadUpNavigator>();
    container.Bind<LeadUpPopZoneController>().As<ILevelInitializable>().AsSelf();
    container.Bind<LeadUpController>().As<ILeadUpController, ILevelInitializable>().AsSelf();
    container.Bind<LeadUpMatcher>().As<IBubbleMatcher>();
    container.Bind<LeadUpExecutor>().As<IBubbleActionExecutor>();
}
}
