#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_bundle_configuration.h"
#include "economy/shop/products/mobile_product.h"

namespace velmora
{
// The moments at which an offer can be made. Each offer has one of them.
enum class PersonalOfferTriggerType : std::int32_t
{
    Login = 1,
    BackToLobby = 2,
    StoreClosed = 4,
    LevelStart = 8
};

enum class PersonalOfferType : std::int32_t
{
    Purchase = 0,
    Game = 1 // there is none yet, and nobody is shown one
};

// What an offer's window looks like.
enum class UiSkin : std::int32_t
{
    Default = 0,
    FirstTime = 1
};

// An offer for some time: coins, and goods with them.
struct PersonalOfferConfigVo : AConfigPayload
{
    std::string Id;
    velmora::PersonalOfferType PersonalOfferType{};
    velmora::PersonalOfferTriggerType PersonalOfferTriggerType{};
    std::string PackageId;
    TimeSpan Duration;      // from when the player first sees it
    bool HaveTimer = false; // that the player sees, too
    bool LobbyIconActive = false;
    std::string OfferName;
    std::string Percentage;
    std::string RibbonText;
    std::string BundleId; // may be empty
    Decimal Price;        // the store's is what counts
    int Coins = 0;
    TimeSpan Cooldown; // after it ran out or was bought
    velmora::UiSkin UiSkin{};
    ExpressionPtr LevelUpsToPresent; // once at each of these levels; always without

    std::optional<DateTime> EndDate; // of its current run; not from the table

    static void Describe(Columns<PersonalOfferConfigVo>& columns);
    TimeSpan TimeLeft() const;
    bool HasEnded() const { return EndDate && TimeLeft() <= TimeSpan(); }
    bool HasGoods() const { return !BundleId.empty(); }
};

class PersonalOfferConfigurationService
{
public:
    PersonalOfferConfigurationService(const ConfigAvailabilityValidator& validator, IMobileProductService& products,
                                      IGoodsBundleConfigurationService& bundles)
        : _validator(validator)
        , _products(products)
        , _bundles(bundles)
    {
    }
    void SetConfigurations(std::vector<PersonalOfferConfigVo> personalOffers);
    // The dearest to us first.
    const std::vector<PersonalOfferConfigVo>& PersonalOffers() const { return _offers; }
    // Those that are for this player now, and can be sold.
    std::vector<PersonalOfferConfigVo> AvailablePersonalOffers() const;
    // Of all, so that what was paid finds its offer. Null when there is none.
    const PersonalOfferConfigVo* GetPersonalOfferConfigVo(std::string_view packageId) const;

private:
    bool CanBeSold(const PersonalOfferConfigVo& offer) const;

    const ConfigAvailabilityValidator& _validator;
    IMobileProductService& _products;
    IGoodsBundleConfigurationService& _bundles;
    std::vector<PersonalOfferConfigVo> _offers;
};

class PersonalOfferConfigurationInitializer : public WholeTableInitializer<PersonalOfferConfigVo>
{
public:
    PersonalOfferConfigurationInitializer(RemoteConfigFiles& files, PersonalOfferConfigurationService& service)
        : WholeTableInitializer(UrlPaths::PersonalOfferConfig, files,
                                [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
