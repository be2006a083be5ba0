/*
 * Keeps a date and a count in the preferences for each placement and reads them as a pair, since
 * the count holds only for the date beside it. Nothing is reset at midnight: a count from another
 * day reads as 0, and the next increase overwrites both.
 */
#include "ads/placements/ads_rechargeable_rewards_model.h"

#include "engine/base/enum_names.h"
#include "foundation/time/date_time_provider.h"

#include <fmt/format.h>

namespace velmora
{
std::string AdsRechargeableRewardsModel::GetLastAdWatchAttemptDateKey(AdPlacement adPlacement)
{
    // The enum's name is part of the saved key, so renaming a placement would lose sight of its
    // stored attempts.
    return fmt::format("Ads.{}.AttemptDate", EnumName(adPlacement));
}

std::string AdsRechargeableRewardsModel::GetLastAdWatchAttemptCountKey(AdPlacement adPlacement)
{
    return fmt::format("Ads.{}.AttemptCount", EnumName(adPlacement));
}

DateTime AdsRechargeableRewardsModel::NowDateOnly()
{
    return DateTimeProvider::Instance->Now().Date();
}

DateTime AdsRechargeableRewardsModel::GetLastAttemptDate(AdPlacement adPlacement) const
{
    return _preferences.TryGetDateTime(GetLastAdWatchAttemptDateKey(adPlacement)).value_or(NowDateOnly());
}

int AdsRechargeableRewardsModel::GetLastAdWatchAttemptCount(AdPlacement adPlacement) const
{
    return _preferences.GetInt(GetLastAdWatchAttemptCountKey(adPlacement));
}

int AdsRechargeableRewardsModel::GetUsedAttemptsCount(AdPlacement adPlacement) const
{
    return GetLastAttemptDate(adPlacement) == NowDateOnly() ? GetLastAdWatchAttemptCount(adPlacement) : 0;
}

void AdsRechargeableRewardsModel::IncreaseAttemptCount(AdPlacement adPlacement)
{
    // Must come before the new date is saved: with 5 from yesterday this gives 1, but once today's
    // date is stored it would give 6.
    int count = GetUsedAttemptsCount(adPlacement) + 1;
    _preferences.SetDateTime(GetLastAdWatchAttemptDateKey(adPlacement), NowDateOnly());
    _preferences.SetInt(GetLastAdWatchAttemptCountKey(adPlacement), count);
}
}
