#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_payload.h"

#include <string>
#include <vector>

namespace velmora
{
// What products and offers give: a name, and below it a row for each reward.
struct GoodsBundleConfiguration
{
    std::string BundleId; // an empty one goes on with the bundle above
    GoodsPayloadPtr GoodsPayload;
    GoodsPayloads Goods; // of the whole bundle

    static void Describe(Columns<GoodsBundleConfiguration>& columns);
};

class IGoodsBundleConfigurationService
{
public:
    virtual ~IGoodsBundleConfigurationService() = default;
    virtual void SetConfigurations(std::vector<GoodsBundleConfiguration> configs) = 0;
    // Null when there is no such bundle.
    virtual const GoodsPayloads* FindGoods(const std::string& bundleId) const = 0;
    // An error then.
    const GoodsPayloads& GetGoods(const std::string& bundleId) const;
};

class GoodsBundleConfigurationService : public IGoodsBundleConfigurationService
{
public:
    void SetConfigurations(std::vector<GoodsBundleConfiguration> configs) override { _bundles = std::move(configs); }
    const GoodsPayloads* FindGoods(const std::string& bundleId) const override;

private:
    std::vector<GoodsBundleConfiguration> _bundles;
};

class GoodsBundleConfigurationInitializer : public TableInitializer<GoodsBundleConfiguration>
{
public:
    GoodsBundleConfigurationInitializer(RemoteConfigFiles& files, IGoodsBundleConfigurationService& service)
        : TableInitializer(UrlPaths::GoodsBundleConfig, files,
                           [&](auto rows) { service.SetConfigurations(BuildConfigurations(std::move(rows))); })
    {
    }

private:
    static std::vector<GoodsBundleConfiguration> BuildConfigurations(std::vector<GoodsBundleConfiguration> rows);
};
}
