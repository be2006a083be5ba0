#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/placements/ad_placement_config.h"
#include "ads/providers/ads_provider.h"
#include "ads/remove_ads/ads_model.h"
#include "lobby/levels_milestone/levels_milestone_panel.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"
#include "round/win_streak/win_streak_level_complete_panel.h"
#include "ui/canvas/camera_model.h"

namespace velmora
{
// Makes room for a banner below a level: the level gets a little smaller, and what lies at its foot is lifted. Once the
// banner has gone all is as before.
class BannerLevelBottomPanelFitter : public ITickable
{
public:
    BannerLevelBottomPanelFitter(BottomPanelController& bottomPanel, InventoryPanelItemActivator* activator,
                                 const IBannerAdsProvider& banner, const CameraModel& cameras)
        : _bottomPanel(bottomPanel)
        , _activator(activator)
        , _banner(banner)
        , _cameras(cameras)
    {
    }
    void TryFit();
    void Tick() override;

private:
    void LiftPanels(float bannerHeight);
    void MovePanels(float delta);
    // How much more has to be seen, so that the level ends above the banner.
    float Zoom() const;

    BottomPanelController& _bottomPanel;
    InventoryPanelItemActivator* _activator;
    const IBannerAdsProvider& _banner;
    const CameraModel& _cameras;
    float _bannerHeight = 0; // as a part of the screen's
    float _lift = 0;         // of the panels
    float _usualSize = 0;    // of the camera; 0 while it has it
};

// What it takes to show ads beside the game.
struct LevelAds
{
    LevelAds(const AdsProvider& provider, IBannerAdsProvider& banner, IMrecAdsProvider& mrec,
             const AdPlacementConfigService& placements, const AdsLoadingModel& model, const IAdsModel& adsModel,
             const UIFrame& frame)
        : Provider(provider)
        , Banner(banner)
        , Mrec(mrec)
        , Placements(placements)
        , Model(model)
        , AdsModel(adsModel)
        , Frame(frame)
    {
    }
    const AdsProvider& Provider;
    IBannerAdsProvider& Banner;
    IMrecAdsProvider& Mrec;
    const AdPlacementConfigService& Placements;
    const AdsLoadingModel& Model;
    const IAdsModel& AdsModel;
    const UIFrame& Frame;
};

// Shows a banner below a level while it is played, and a larger ad in the window at its end.
class LevelBannerAdsController : public IInitializable, public ITickable, public IDisposable
{
public:
    static constexpr AdPlacement SupportedPlacement = AdPlacement::LevelBottomBanner;

    LevelBannerAdsController(LevelAds& ads, BannerLevelBottomPanelFitter& fitter, IBubbleLevelController& level,
                             LevelCompletedPresenter& completed, LevelFailedWindowController& failed,
                             WinStreakLevelCompletePanelController* streak, LevelsMilestonePanelPresenter* milestone,
                             CancellationToken lifetimeToken)
        : _ads(ads)
        , _fitter(fitter)
        , _level(level)
        , _completed(completed)
        , _failed(failed)
        , _streak(streak)
        , _milestone(milestone)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;
    void Tick() override;
    void Dispose() override;

private:
    void OnLevelIntroduced(IDeferredInvocation&) { Forget(ShowBannerAsync()); }
    void OnLevelFinished() { _ads.Banner.HideActiveBanner(); }
    void OnLevelCompletedWindowOpening();
    void OnLevelFailedWindowOpening();
    Task<> ShowBannerAsync();
    Task<> ShowMrecAsync(AdPlacement adPlacement, Ref<Effect> makeRoom);
    Task<> WaitMrecAllowedToShowAsync(CancellationToken token);
    bool IsWanted(AdPlacement adPlacement, AdFormat format) const;
    bool IsEndOnTop() const;

    LevelAds& _ads;
    BannerLevelBottomPanelFitter& _fitter;
    IBubbleLevelController& _level;
    LevelCompletedPresenter& _completed;
    LevelFailedWindowController& _failed;
    WinStreakLevelCompletePanelController* _streak;
    LevelsMilestonePanelPresenter* _milestone;
    CancellationToken _lifetimeToken;
    std::optional<CancellationSource> _waitMrecAllowedToShowCts;
};
}
