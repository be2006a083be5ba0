#include "ads/free_booster/rewarded_ads_free_booster_controller.h"

#include "economy/goods/goods_report.h"
#include "engine/events/message_dispatcher.h"
#include "foundation/collections/list_extensions.h"
#include "grid/bubble_events.h"
#include "grid/grid_item_types.h"

namespace velmora
{
// It is this level's, also when the player leaves before the first shot.
void RewardedAdsFreeBoosterController::Initialize()
{
    _shouldGive = std::exchange(_model.ShouldGiveFreeBooster, false);
    for (auto type : GridItemTypes::PayableBoosters)
        _typesToReward.push_back(type);
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this,
                                   &RewardedAdsFreeBoosterController::OnIntroFinished);
}

void RewardedAdsFreeBoosterController::OnIntroFinished()
{
    if (!_shouldGive)
        return;
    if (_streak && _streak->Streak() > 0 && _streakRewards)
    {
        // A streak charges the jar already.
        if (_streakRewards->AnimationEnded())
            return Forget(GiveBoosterAsync());
        return _streakRewards->AnimationFinished.Add(this, &RewardedAdsFreeBoosterController::OnStreakRewardsGiven);
    }
    _typesToReward.push_back(GridItemType::ChargeableBooster);
    Forget(GiveBoosterAsync());
}

void RewardedAdsFreeBoosterController::OnStreakRewardsGiven()
{
    _streakRewards->AnimationFinished.Remove(this, &RewardedAdsFreeBoosterController::OnStreakRewardsGiven);
    Forget(GiveBoosterAsync());
}

Task<> RewardedAdsFreeBoosterController::GiveBoosterAsync()
{
    auto lock = _interaction.LockInteraction();
    _bottomPanel.Hide();
    auto booster = ListExtensions::GetRandom(_typesToReward);
    co_await _activator.ActivateItemAsync(booster, false, ConsumeItemOrigin::BeforeLevelFreeAdBooster);
    BoosterActivated(booster);
}

void RewardedAdsFreeBoosterAnalyticsTracker::OnBoosterActivated(GridItemType booster)
{
    AnalyticsEventParametersBuilder builder;
    builder.SetReason(GoodsChangeReason::Bonus).SetSubReason(GoodsChangeSubReason::RewardedAdWatched);
    _analytics.TrackEvent(AnalyticsEvent::GoodsEarned, SetBooster(builder, booster, 1));
}
}
