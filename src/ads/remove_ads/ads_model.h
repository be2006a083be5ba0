#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "engine/events/signal_bus.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// Days without ads, as something to buy.
struct RemoveAdsConfig : AConfigPayload
{
    std::string PackageId;
    int DaysToRemove = 0;

    static void Describe(Columns<RemoveAdsConfig>& columns);
};

// Such days were bought, or taken back.
struct ChangeRemoveAdsStatusSignal
{
};

// Whether the player sees ads that they didn't ask for. Those that pay something are always there.
class IAdsModel
{
public:
    virtual ~IAdsModel() = default;

    // From today on. Only who delivers a purchase may say so.
    virtual void SetAsPurchased(const RemoveAdsConfig& config) = 0;
    virtual bool ShouldProposeRemoveAds() const = 0;
    virtual bool ShouldShowAds() const = 0;

    std::vector<RemoveAdsConfig> AllRemoveAdsConfigs;
    std::optional<RemoveAdsConfig> ActiveRemoveAdsConfig; // on offer now

    virtual bool IsRemoveAdsPurchased() const = 0;
    virtual int RemoveAdsDaysDuration() const = 0;
    virtual std::optional<DateTime> RemoveAdsPurchaseDate() const = 0;
    // For developers: as if the days had been over long ago.
    virtual void RestoreAds() = 0;
};

class AdsModel : public IAdsModel
{
public:
    AdsModel(IPlayerPrefsRepository& preferences, SignalBus& signalBus)
        : _preferences(preferences)
        , _signalBus(signalBus)
    {
    }

    void SetAsPurchased(const RemoveAdsConfig& config) override;
    bool ShouldProposeRemoveAds() const override { return ActiveRemoveAdsConfig && ShouldShowAds(); }
    bool ShouldShowAds() const override;
    bool IsRemoveAdsPurchased() const override;
    int RemoveAdsDaysDuration() const override;
    std::optional<DateTime> RemoveAdsPurchaseDate() const override;
    void RestoreAds() override;

private:
    void Save(bool isPurchased, int days, DateTime date);

    IPlayerPrefsRepository& _preferences;
    SignalBus& _signalBus;
};

class RemoveAdsConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    RemoveAdsConfigInitializer(RemoteConfigFiles& files, IAdsModel& ads)
        : BaseRemoteConfigInitializer(UrlPaths::RemoveAdsConfig, files)
        , _ads(ads)
    {
    }

private:
    void ParseConfig(const std::string& config) override;

    IAdsModel& _ads;
};
}
