#pragma once

#include "ads/providers/ad_info.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"

#include <stdexcept>

namespace velmora
{
// The player has closed a rewarded ad before its time.
class AdLeft : public std::runtime_error
{
public:
    AdLeft()
        : std::runtime_error("It was closed before the reward was earned")
    {
    }
};

// Loads and shows ads of one format. All of it happens on the main thread.
class IAdsProvider
{
public:
    virtual ~IAdsProvider() = default;
    virtual velmora::AdFormat AdFormat() const = 0;

    Event<const std::string&> Loading; // the ad unit
    Event<const AdInfo&> Loaded;
    Event<const AdErrorInfo&> LoadFailed;
    // One request at a time for each ad unit: a second one fails at once.
    virtual Task<AdInfo> LoadAdAsync(std::string adUnitId, CancellationToken token) = 0;

    Event<> DisplayRequested;
    Event<const AdInfo&> Displayed;
    Event<const AdInfo&, const AdErrorInfo&> DisplayFailed;
    Event<const AdInfo&> Hidden;
    // Shows the best ad that is loaded. A rewarded one ends with its reward, or fails when the player leaves without;
    // an interstitial ends when it is closed, the others as soon as they are shown.
    virtual Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) = 0;

    Event<const AdInfo&> RevenuePaid;
};

class IRewardedAdsProvider : public virtual IAdsProvider
{
public:
    Event<AdPlacement> RequirementsCompleted; // the player has earned the reward
};

class IInterstitialAdsProvider : public virtual IAdsProvider
{
};

class IBannerAdsProvider : public virtual IAdsProvider
{
public:
    virtual bool IsShown() const = 0;
    virtual void HideActiveBanner() = 0;
    virtual float GetBannerHeight() const = 0; // in pixels
};

class IMrecAdsProvider : public virtual IAdsProvider
{
public:
    virtual bool IsShown() const = 0;
    virtual void HideActiveMrec() = 0;
    // For somebody who may not show one now.
    virtual void FailDisplay(AdPlacement adPlacement) = 0;
};
}
