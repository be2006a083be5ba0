#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/providers/i_ads_provider.h"
#include "engine/loop/frame_loop.h"
#include "services/ads/ad_network.h"
#include "tests/engine/play_until.h"
#include "tests/play/player.h"

namespace velmora
{
struct PlayersHaveAds : PlayersHave
{
    PlayersHaveAds()
        : PlayersHave({FeatureType::Ads, FeatureType::PreLevelBoosters})
    {
    }
};

// Somebody who watches ads.
class AdViewer : PlayersHaveAds, public Player
{
public:
    using Player::Player;

    void WaitForAd(AdFormat format = AdFormat::Rewarded)
    {
        PlayUntil([&] { return Get<AdsLoadingModel>().Contains(format); }, FrameLoop::UsualFrame);
    }
    void LeaveWithoutAds() { Get<AdsLoadingModel>().Clear(AdFormat::Rewarded); }
    // How much a window offers depends on the ad that came first.
    template <class Presenter>
    SceneObject& OfferButton()
    {
        Wait(1);
        return Get<Presenter>().View()->PlayAdButton().Object();
    }
    // Presses the button that offers something for an ad, and stays until the reward is earned. The ad still covers the
    // game.
    template <class Button>
    void Watch(const Button& button)
    {
        bool isEarned = false;
        auto& rewarded = Get<IRewardedAdsProvider>();
        rewarded.RequirementsCompleted.Add(&isEarned, [&](AdPlacement) { isEarned = true; });
        Press(button);
        PlayUntil([&] { return isEarned; }, FrameLoop::UsualFrame);
        rewarded.RequirementsCompleted.Remove(&isEarned);
    }
    void CloseAd()
    {
        bool isHidden = false;
        auto& rewarded = Get<IRewardedAdsProvider>();
        rewarded.Hidden.Add(&isHidden, [&](const AdInfo&) { isHidden = true; });
        Press("Close");
        PlayUntil([&] { return isHidden; }, FrameLoop::UsualFrame);
        rewarded.Hidden.Remove(&isHidden);
    }
};
}
