#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "level/records/levels_model.h"
#include "level/session/out_of_moves_model.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/more_moves/more_moves_config.h"

namespace velmora
{
// Finds the offer for this player in this moment: the first row of the table that fits.
class MoreMovesConfigService
{
public:
    MoreMovesConfigService(const ConfigAvailabilityValidator& validator, const LevelsModel& record,
                           const OutOfMovesModel& model, const TimeSpanLevelFailModel* clock)
        : _validator(validator)
        , _record(record)
        , _model(model)
        , _clock(clock)
    {
    }

    void SetConfigs(std::vector<MoreMovesConfig> configs) { _configs = std::move(configs); }

    std::optional<MoreMovesConfig> FirstOrDefault(CostType costType) const { return Find(costType, {}); }
    // For an ad that brings so much each time.
    std::optional<MoreMovesConfig> FirstOrDefault(CostType costType, double revenue) const
    {
        return Find(costType, revenue);
    }
    // Whether there is such an offer: for now, or for any moment.
    bool Any(CostType costType, bool includeFiltered) const;
    float GetNextBuyMoreMovesAttempt(CostType costType) const;

private:
    std::optional<MoreMovesConfig> Find(CostType costType, std::optional<double> revenue) const;
    bool Fits(const MoreMovesConfig& config, std::optional<double> revenue) const;
    bool IsTimeFor(int moves) const;

    const ConfigAvailabilityValidator& _validator;
    const LevelsModel& _record;
    const OutOfMovesModel& _model;
    const TimeSpanLevelFailModel* _clock; // only in a level that is played against time
    std::vector<MoreMovesConfig> _configs;
};

// Whom a row is for is asked when an offer is wanted.
class MoreMovesConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    MoreMovesConfigInitializer(RemoteConfigFiles& files, MoreMovesConfigService& service)
        : BaseRemoteConfigInitializer(UrlPaths::MoveMovesConfig, files)
        , _service(service)
    {
    }

private:
    void ParseConfig(const std::string& config) override { _service.SetConfigs(ReadRows<MoreMovesConfig>(config)); }

    MoreMovesConfigService& _service;
};
}
