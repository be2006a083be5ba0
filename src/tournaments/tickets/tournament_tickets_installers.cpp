/*
 * Binds what gives and shows tickets for a first try, once for the lobby and once for a level.
 * Both installers do nothing when the tournaments' feature is off, and they share the reward
 * service and the badge, so both places go by the same rule for the amount.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "tournaments/tickets/tournament_tickets_level_complete_reward_controller.h"
#include "tournaments/tickets/tournament_tickets_lobby_indication_controller.h"

namespace velmora
{
namespace
{
// Tells in the lobby that the next level may bring tickets, and which ones the last have brought.
class TournamentTicketsLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The features have to be bound before this runs.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tournaments))
            return;
        container.Bind<TournamentTicketsLevelCompleteRewardConfigService>();
        container.Bind<TournamentTicketsBadge>().As<ILevelWinBadge>();
        container.Bind<TournamentTicketsLobbyIndicationController>();
    }
};

// Lets the player's own levels bring tickets. Those of tournaments don't.
class TournamentTicketsLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The feature is asked first, so LevelsModel is resolved only when it is on.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tournaments) ||
            container.Resolve<LevelsModel>().LevelType == LevelType::Tournaments)
            return;
        container.Bind<TournamentTicketsLevelCompleteRewardConfigService>();
        container.Bind<TournamentTicketsBadge>().As<ILevelWinBadge>();
        // The controller below takes this presenter in its constructor.
        container.Bind<TournamentTicketsLevelCompleteTopPanelPresenter>();
        container.Bind<TournamentTicketsLevelCompleteRewardController>();
    }
};
// Creating these constants registers the installers; nothing here calls them by name.
const RegisterNamed<IInstaller, TournamentTicketsLobbyInstaller> TournamentTicketsLobbyInstallerRegistered;
const RegisterNamed<IInstaller, TournamentTicketsLevelInstaller> TournamentTicketsLevelInstallerRegistered;
}
}
