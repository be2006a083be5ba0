#pragma once

#include "ads/offers/ad_watcher.h"
#include "ads/placements/placement_ads.h"
#include "analytics/popup_opening_trigger.h"
#include "analytics/windows/window_analytics_tracker.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/scene/level_scene_loader.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// An ad was watched for a booster: the next level that begins gives one. It outlives the change of scenes, and nothing
// else.
struct RewardedAdsFreeBoosterModel
{
    bool ShouldGiveFreeBooster = false;
};

struct PreLevelAdPopupProperties : WindowProperties
{
    double Revenue = 0;
    velmora::AdFormat AdFormat{};
};

// "A free booster?" Before a level, or before another try at it.
class PreLevelAdPopup : public BaseWindow
{
public:
    static void Describe(Fields<PreLevelAdPopup>& fields);
    Button& WatchButton() const { return *_watchButton; }
    Button& NoThanksButton() const { return *_noThanksButton; }

private:
    Ref<Button> _watchButton;
    Ref<Button> _noThanksButton;
};

class PreLevelAdPopupPresenter : public BaseWindowPresenter<PreLevelAdPopup, PreLevelAdPopupProperties>
{
public:
    PreLevelAdPopupPresenter(UIFrame& frame, const PlacementAds& ads, const AdWatcher& watcher,
                             RewardedAdsFreeBoosterModel& freeBooster, const ILevelStartCommand& levelStart,
                             CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, ScreenIds::PreLevelAdPopup)
        , _ads(ads)
        , _watcher(watcher)
        , _freeBooster(freeBooster)
        , _levelStart(levelStart)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> WatchButtonClicked;

    // Ends when the player has taken or declined it, and at once when there is no ad or the window can't be shown. Who
    // has no life for the level isn't asked: they would watch it for nothing.
    Task<> OfferFreeRewardsAsync(AdPlacement placement, PopupOpeningTrigger openingTrigger);

protected:
    void InitView() override;

private:
    void OnWatchButtonClicked();
    Task<> WatchAsync();

    const PlacementAds& _ads;
    const AdWatcher& _watcher;
    RewardedAdsFreeBoosterModel& _freeBooster;
    const ILevelStartCommand& _levelStart;
    CancellationToken _lifetimeToken;
    AdPlacement _placement{};
};

// Makes the offer between the lobby's "Play" and the level.
class PreLevelAdPopupLobbyController : public IInitializable
{
public:
    static constexpr AdPlacement SupportedPlacement = AdPlacement::LevelIntroFreeBoosters;

    PreLevelAdPopupLobbyController(LevelIntroPresenter& levelIntro, PreLevelAdPopupPresenter& popup)
        : _levelIntro(levelIntro)
        , _popup(popup)
    {
    }
    void Initialize() override
    {
        _levelIntro.BeforeContinue.Add(this, &PreLevelAdPopupLobbyController::OnBeforeContinue);
    }

private:
    void OnBeforeContinue(IDeferredInvocation& levelStart) { Forget(OfferAsync(levelStart.Lock())); }
    Task<> OfferAsync(Disposable hold);

    LevelIntroPresenter& _levelIntro;
    PreLevelAdPopupPresenter& _popup;
};

class PreLevelAdPopupAnalyticsTracker : public WindowAnalyticsTracker<PreLevelAdPopupPresenter>
{
public:
    using WindowAnalyticsTracker::WindowAnalyticsTracker;
    void Init() override;

protected:
    void FillOpenEventParameters(Builder& builder) override { AddAd(builder); }

private:
    void OnWatchButtonClicked();
    void AddAd(Builder& builder) const;
};
}
