#pragma once

#include "config/remote/base_remote_config_initializer.h"
#include "tournaments/configuration/tournament_configuration.h"

namespace velmora
{
// The tournaments there are, in the table's order.
class ITournamentsConfigurationService
{
public:
    // Whoever shows one keeps it, whatever table comes meanwhile.
    using List = std::vector<std::shared_ptr<const TournamentConfiguration>>;

    virtual ~ITournamentsConfigurationService() = default;
    // Those that this player can enter.
    virtual const List& Configurations() const = 0;
    // Also one that isn't for this player any more: who has paid for it gets its board. Null when there is none.
    virtual std::shared_ptr<const TournamentConfiguration> Find(const std::string& hash) const = 0;
    virtual void SetConfigurations(List configurations, List forOthers = {}) = 0;
};

class TournamentsConfigurationService : public ITournamentsConfigurationService
{
public:
    const List& Configurations() const override { return _configurations; }
    std::shared_ptr<const TournamentConfiguration> Find(const std::string& hash) const override;
    void SetConfigurations(List configurations, List forOthers) override;

private:
    List _configurations;
    List _forOthers;
};

class TournamentsConfigurationInitializer : public BaseRemoteConfigInitializer
{
public:
    TournamentsConfigurationInitializer(RemoteConfigFiles& files, ITournamentsConfigurationService& service);

private:
    void ParseConfig(const std::string& config) override;

    ITournamentsConfigurationService& _service;
};
}
