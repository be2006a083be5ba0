/*
 * Turns table rows, one for each reward, into bundles that can be found by their id. The
 * initializer folds the rows with BuildConfigurations and gives the result to the service, which
 * replaces the bundles it had.
 */
#include "economy/goods/goods_bundle_configuration.h"

#include "economy/goods/goods_csv_parser.h"

#include <stdexcept>

namespace velmora
{
void GoodsBundleConfiguration::Describe(Columns<GoodsBundleConfiguration>& columns)
{
    columns.Required("bundle_id", &GoodsBundleConfiguration::BundleId)
        .Combined({"reward_type", "reward_grid_item_type", "reward_amount", "reward_duration"},
                  &GoodsBundleConfiguration::GoodsPayload, &GoodsCSVParser::ParseAllRewards);
}

const GoodsPayloads& IGoodsBundleConfigurationService::GetGoods(const std::string& bundleId) const
{
    if (auto* goods = FindGoods(bundleId))
        return *goods;
    throw std::invalid_argument("GoodsBundleConfigurationService have no bundle with id: " + bundleId);
}

const GoodsPayloads* GoodsBundleConfigurationService::FindGoods(const std::string& bundleId) const
{
    auto bundle = std::ranges::find(_bundles, bundleId, &GoodsBundleConfiguration::BundleId);
    // Points into _bundles, so it is good only until the next SetConfigurations.
    return bundle == _bundles.end() ? nullptr : &bundle->Goods;
}

std::vector<GoodsBundleConfiguration>
GoodsBundleConfigurationInitializer::BuildConfigurations(std::vector<GoodsBundleConfiguration> rows)
{
    std::vector<GoodsBundleConfiguration> bundles;
    for (auto& row : rows)
    {
        if (!row.GoodsPayload)
            continue;
        // A bundle begins where a new id appears; an empty or repeated id goes on with the last
        // one. Rows "a", "", "a", "b" give "a" with three rewards and "b" with one.
        bool begins = !row.BundleId.empty() && (bundles.empty() || bundles.back().BundleId != row.BundleId);
        if (begins)
            bundles.push_back(row);
        // Rows without an id that come before the first bundle are left out.
        if (!bundles.empty())
            bundles.back().Goods.push_back(row.GoodsPayload);
    }
    return bundles;
}
}
