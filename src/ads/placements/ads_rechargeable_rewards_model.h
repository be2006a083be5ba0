#pragma once

#include "ads/providers/ad_info.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// Counts how often the player has watched an ad for each reward today.
class AdsRechargeableRewardsModel
{
public:
    explicit AdsRechargeableRewardsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    int GetUsedAttemptsCount(AdPlacement adPlacement) const;
    void IncreaseAttemptCount(AdPlacement adPlacement);

    // Today, when there was none.
    DateTime GetLastAttemptDate(AdPlacement adPlacement) const;
    int GetLastAdWatchAttemptCount(AdPlacement adPlacement) const;
    static std::string GetLastAdWatchAttemptDateKey(AdPlacement adPlacement);
    static std::string GetLastAdWatchAttemptCountKey(AdPlacement adPlacement);
    static DateTime NowDateOnly();

private:
    IPlayerPrefsRepository& _preferences;
};
}
