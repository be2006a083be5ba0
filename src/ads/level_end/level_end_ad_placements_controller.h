#pragma once

#include "ads/free_booster/pre_level_ad_popup.h"
#include "ads/remove_ads/ads_model.h"
#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_before_continue_controller.h"

namespace velmora
{
// Shows an ad between the end of a level and what follows. Whether there is one or not, the player goes on.
class LevelEndAdPlacementsController : public IInitializable
{
public:
    LevelEndAdPlacementsController(const AdsProvider& ads, PreLevelAdPopupPresenter* freeBoosters,
                                   LevelFailedWindowController& failed, LevelCompletedPresenter& completed,
                                   const AdPlacementConfigService& placements, const AdsLoadingModel& model,
                                   const IAdsModel& adsModel, IServerLogController& serverLog)
        : _ads(ads)
        , _freeBoosters(freeBoosters)
        , _failed(failed)
        , _completed(completed)
        , _placements(placements)
        , _model(model)
        , _adsModel(adsModel)
        , _serverLog(serverLog)
    {
    }

    void Initialize() override;
    // Before another try: a booster for an ad, or else an ad.
    Task<> AttemptToShowAds();

private:
    void OnBeforeLevelCompleteContinue(IDeferredInvocation& leaving);
    void OnBeforeLevelFailedClose(IDeferredInvocation& leaving);
    Task<> TryShowInterstitialAdWithLockAsync(Disposable hold, AdPlacement adPlacement);
    Task<bool> TryShowInterstitialAdAsync(AdPlacement adPlacement);

    const AdsProvider& _ads;
    PreLevelAdPopupPresenter* _freeBoosters;
    LevelFailedWindowController& _failed;
    LevelCompletedPresenter& _completed;
    const AdPlacementConfigService& _placements;
    const AdsLoadingModel& _model;
    const IAdsModel& _adsModel;
    IServerLogController& _serverLog;
};

// What comes between a lost level and another try at it, unless something else does.
class AdsBeforeRetry : public ILevelRetryInterlude
{
public:
    explicit AdsBeforeRetry(LevelEndAdPlacementsController& ads)
        : _ads(ads)
    {
    }
    Turn RetryTurn() const override { return Turn::Ad; }
    Task<bool> TryShowBeforeRetryAsync() override;

private:
    LevelEndAdPlacementsController& _ads;
};
}
