/*
 * Declares the console's view of ads, which reads the live models each time and keeps no copy of
 * their state. The text methods are const and public, so they can be called without going through
 * ConsoleOptions.
 */
#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/loading/max_sdk_ad_unit_id_config.h"
#include "ads/remove_ads/ads_model.h"
#include "foundation/debug/base_debug_options_model.h"
#include "services/ads/ad_network.h"

namespace velmora
{
// Shows developers what was bought against ads, and what the network answers.
class AdsDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    AdsDebugOptionsModel(IAdsModel& ads, const ConfigAvailabilityValidator& validator,
                         const MaxSdkAdUnitIdConfigService& units, AdsLoadingModel& model,
                         const services::AdNetwork& network)
        : _ads(ads)
        , _validator(validator)
        , _units(units)
        , _model(model)
        , _network(network)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

    std::string RemoveAdsAdsInformation() const;
    std::string RemoveAdsPurchaseInformation() const;
    // Each ad unit with its state, and the latest answers.
    std::string MediationInformation() const;

private:
    // Not const, since the button that clears a purchase calls RestoreAds on it. Like the other
    // references it isn't owned and must outlive this model.
    IAdsModel& _ads;
    const ConfigAvailabilityValidator& _validator;
    const MaxSdkAdUnitIdConfigService& _units;
    AdsLoadingModel& _model;
    const services::AdNetwork& _network;
};
}
