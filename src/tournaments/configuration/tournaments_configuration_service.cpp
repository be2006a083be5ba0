/*
 * Reads the table of tournaments into two lists, those this player can enter and those for others,
 * and finds a tournament by its id in both. The initializer completes each row with its rewards
 * before it is shared as const, then hands both lists to the service at once. A new table replaces
 * the old lists, while whoever holds a tournament keeps it alive.
 */
#include "tournaments/configuration/tournaments_configuration_service.h"

#include "config/environments/url_paths.h"

namespace velmora
{
std::shared_ptr<const TournamentConfiguration> TournamentsConfigurationService::Find(const std::string& hash) const
{
    for (auto* list : {&_configurations, &_forOthers})
        for (auto& configuration : *list)
            if (configuration->Hash() == hash)
                return configuration;
    return nullptr;
}

void TournamentsConfigurationService::SetConfigurations(List configurations, List forOthers)
{
    _configurations = std::move(configurations);
    _forOthers = std::move(forOthers);
}

TournamentsConfigurationInitializer::TournamentsConfigurationInitializer(RemoteConfigFiles& files,
                                                                         ITournamentsConfigurationService& service)
    : BaseRemoteConfigInitializer(UrlPaths::TournamentsConfig, files)
    , _service(service)
{
}

void TournamentsConfigurationInitializer::ParseConfig(const std::string& config)
{
    ITournamentsConfigurationService::List configurations, forOthers;
    for (auto& row : ReadRows<TournamentConfiguration>(config))
    {
        // Without the file there are the coins of the table.
        std::vector<TournamentsRewardsRawConfig> rewards;
        // If the file can't be read, RewardsFile still stays set, so IsCoinsOnly() remains false
        // though only coins are won.
        if (!row.IsCoinsOnly())
            if (auto table = Files().TryReadTable<TournamentsRewardsRawConfig>(row.RewardsFile))
                rewards = std::move(*table);
        row.TournamentRewards = GetOrderedRewardsConfig(rewards, row.Prizes);
        // Asked before the row is moved away below.
        auto& list = IsAvailable(row) ? configurations : forOthers;
        list.push_back(std::make_shared<TournamentConfiguration>(std::move(row)));
    }
    // Comes last, so an exception while reading leaves the service with its former lists.
    _service.SetConfigurations(std::move(configurations), std::move(forOthers));
}
}
