#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// What a day gives; several rows of one day are several rewards.
struct DailyBonusDayConfiguration : AConfigPayload
{
    int Streak = 0; // the day, from 1
    GoodsPayloadPtr GoodsPayload;
    GoodsPayloads Goods; // of the whole day

    static void Describe(Columns<DailyBonusDayConfiguration>& columns);
};

class DailyBonusConfigurationService
{
public:
    void SetConfigurations(std::vector<DailyBonusDayConfiguration> rows);
    // After the last day the first one comes again. An error when the table has no such day.
    const DailyBonusDayConfiguration& GetConfiguration(int streak) const;

private:
    std::vector<DailyBonusDayConfiguration> _days;
};

class DailyBonusConfigurationInitializer : public TableInitializer<DailyBonusDayConfiguration>
{
public:
    DailyBonusConfigurationInitializer(RemoteConfigFiles& files, DailyBonusConfigurationService& service)
        : TableInitializer(UrlPaths::DailyBonusConfig, files,
                           [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
