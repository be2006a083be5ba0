/*
 * Keeps the purchase of days without ads in the player's preferences and works out from it whether
 * ads are due. Each change goes through Save, which writes all three values and then fires the
 * signal. The config initializer fills in the offers that ShouldProposeRemoveAds depends on.
 */
#include "ads/remove_ads/ads_model.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
constexpr auto IsPurchasedKey = "Ads.IsRemoveAdsPurchased";
constexpr auto DaysKey = "Ads.RemoveAdsDaysDuration";
constexpr auto DateKey = "Ads.RemoveAdsDaysPurchaseDate";

DateTime Today()
{
    return DateTimeProvider::Instance->Now().Date();
}
}

void RemoveAdsConfig::Describe(Columns<RemoveAdsConfig>& columns)
{
    columns.Required("package_id", &RemoveAdsConfig::PackageId)
        .Required("days_to_remove", &RemoveAdsConfig::DaysToRemove)
        .Of<AConfigPayload>();
}

bool AdsModel::IsRemoveAdsPurchased() const
{
    return _preferences.GetBoolean(IsPurchasedKey, false);
}

int AdsModel::RemoveAdsDaysDuration() const
{
    return _preferences.GetInt(DaysKey);
}

std::optional<DateTime> AdsModel::RemoveAdsPurchaseDate() const
{
    return _preferences.TryGetDateTime(DateKey);
}

// The day of the purchase comes on top. Without a date it is for good.
bool AdsModel::ShouldShowAds() const
{
    auto date = RemoveAdsPurchaseDate();
    // Whole days are compared. With 3 days bought on the 1st, the 4th gives 3 > 3, still without
    // ads; the 5th gives 4 > 3, and ads return.
    bool isExpired = date && Today() - date->Date() > TimeSpan::FromDays(RemoveAdsDaysDuration());
    return !IsRemoveAdsPurchased() || isExpired;
}

void AdsModel::SetAsPurchased(const RemoveAdsConfig& config)
{
    Save(true, config.DaysToRemove, Today());
}

void AdsModel::RestoreAds()
{
    Save(false, 0, Today() - TimeSpan::FromDays(1000));
}

void AdsModel::Save(bool isPurchased, int days, DateTime date)
{
    _preferences.SetBoolean(IsPurchasedKey, isPurchased);
    _preferences.SetInt(DaysKey, days);
    _preferences.SetDateTime(DateKey, date);
    // Fired last, because listeners such as the lobby icon ask the model again at once and must
    // find the new values.
    _signalBus.Fire(ChangeRemoveAdsStatusSignal{});
}

void RemoveAdsConfigInitializer::ParseConfig(const std::string& config)
{
    _ads.AllRemoveAdsConfigs = ReadRows<RemoveAdsConfig>(config);
    auto& rows = _ads.AllRemoveAdsConfigs;
    // The first available row wins, so the order of rows in the config matters. It is copied, and
    // when none is available the offer is cleared.
    auto active = std::ranges::find_if(rows, [this](auto& row) { return IsAvailable(row); });
    _ads.ActiveRemoveAdsConfig = active == rows.end() ? std::nullopt : std::optional(*active);
}
}
