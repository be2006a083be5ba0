/*
 * Declares the windows of the hourly bonus and the presenters that fill them from one shared
 * HourlyBonusModel. The main popup keeps no state of the bonus itself: its presenter passes in
 * plain numbers, listens to the button and chooses between an ad and a free claim. After the last
 * step it closes the window and hands over to the final rewards presenter, whose gift ends in
 * TakeGift. The cooldown window only shows the finished count and the time left.
 */
#pragma once

#include "ads/hourly_bonus/hourly_bonus_model.h"
#include "ads/loading/ads_loading_model.h"
#include "ads/offers/ad_watcher.h"
#include "ads/placements/ad_placement_config.h"
#include "analytics/popup_opening_trigger.h"
#include "animation/projectiles/particle_attractor.h"
#include "animation/tweens/labeled_slider_progress_effect.h"
#include "economy/coins/coins_top_panel_controller.h"
#include "economy/rewards/gift_presenter.h"
#include "ui/parts/countdown.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The coins in a step's rewards; 0 when there are none.
int CoinsIn(const GoodsPayloads& goods);

// "Get 50 coins now!" How far the player is, and the button for the next step.
class HourlyBonusMainPopup : public BaseWindow
{
public:
    static void Describe(Fields<HourlyBonusMainPopup>& fields);

    // Sets what stays the same while the popup is open, the button's label and the range of the
    // progress, and leaves the rest to UpdateView.
    void Init(HourlyBonusType type, int coins, int currentProgress, int maxProgress);
    void UpdateView(int coins, int maxProgress);
    void SetCoinsAnimationTarget(Vec2 world) { _coinsAttractor->SetTarget(world); }
    Button& MainButton() const { return *_mainButton; }
    Task<> PlayCoinsAnimationEffectAsync() { return _coinsAnimation->PlayAsync(Token()); }
    Task<> ShowProgressAnimationAsync(int from, int to);

private:
    // Filled through the names given in Describe. The methods use them without a null check, so
    // each has to be set.
    Ref<Button> _mainButton;
    Ref<Label> _badgeAmount;
    Ref<Label> _mainText;
    Ref<SceneObject> _adsButtonLabel;
    Ref<SceneObject> _freeButtonLabel;
    Ref<LabeledSliderProgressEffect> _progress;
    Ref<Effect> _coinsAnimation;
    Ref<ParticleAttractor> _coinsAttractor;
};

// What the last step leads to. With it the wait for the next bonus begins.
class HourlyBonusFinalRewardsPopupPresenter : public GiftPresenter
{
public:
    HourlyBonusFinalRewardsPopupPresenter(const GiftParts& parts, HourlyBonusModel& model, GoodsService& goods)
        : GiftPresenter(parts, ScreenIds::HourlyBonusFinalRewardsPopup)
        , _model(model)
        , _goods(goods)
    {
    }
    Task<> ShowRewardsPopup(PopupOpeningTrigger trigger, CancellationToken token);

private:
    void GiveRewards();

    HourlyBonusModel& _model;
    GoodsService& _goods;
};

// Carries a step from the press to the paid reward. Besides the token it keeps only references, so
// the model, the services and the final rewards presenter have to outlive it.
class HourlyBonusMainPopupPresenter : public BaseWindowPresenter<HourlyBonusMainPopup>
{
public:
    HourlyBonusMainPopupPresenter(UIFrame& frame, HourlyBonusModel& model, GoodsService& goods, IUserModel& user,
                                  CoinsTopPanelController& coins, const AdPlacementConfigService& placements,
                                  const AdsLoadingModel& ads, const AdWatcher& watcher,
                                  HourlyBonusFinalRewardsPopupPresenter& finalRewards, CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, ScreenIds::HourlyBonusMainPopup)
        , _model(model)
        , _goods(goods)
        , _user(user)
        , _coins(coins)
        , _placements(placements)
        , _ads(ads)
        , _watcher(watcher)
        , _finalRewards(finalRewards)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // Raised for each press that asks for a step, before the ad or the claim starts, but not while
    // a gift is waiting.
    Event<> MainButtonClicked;

protected:
    void InitView() override;
    void OnWindowOpened() override;

private:
    void OnMainButtonClicked();
    Task<> WatchAdAsync();
    Task<> ClaimRewards(GoodsPayloads rewards);
    void LeadToFinalRewards();

    HourlyBonusModel& _model;
    GoodsService& _goods;
    IUserModel& _user;
    CoinsTopPanelController& _coins;
    const AdPlacementConfigService& _placements;
    const AdsLoadingModel& _ads;
    const AdWatcher& _watcher;
    HourlyBonusFinalRewardsPopupPresenter& _finalRewards;
    CancellationToken _lifetimeToken;
};

// "All steps are done." When the next ones come.
class HourlyBonusOnCooldownPopup : public BaseWindow
{
public:
    static void Describe(Fields<HourlyBonusOnCooldownPopup>& fields);
    void Init(int attempts, TimeSpan timeLeft);

private:
    Ref<Label> _progress;
    Ref<Countdown> _timeLeft;
};

// Fills the window from the configured number of steps and the time left at that moment; the
// countdown gets no later value from here.
class HourlyBonusOnCooldownPresenter : public BaseWindowPresenter<HourlyBonusOnCooldownPopup>
{
public:
    HourlyBonusOnCooldownPresenter(UIFrame& frame, HourlyBonusModel& model)
        : BaseWindowPresenter(frame, ScreenIds::HourlyBonusOnCooldownPopup)
        , _model(model)
    {
    }

protected:
    void InitView() override { View()->Init(_model.ActiveConfiguration.AttemptsAmount, _model.CooldownLeft()); }

private:
    HourlyBonusModel& _model;
};
}
