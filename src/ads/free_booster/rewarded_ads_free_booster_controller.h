#pragma once

#include "ads/free_booster/pre_level_ad_popup.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"
#include "round/win_streak/win_streak_rewards_controller.h"

namespace velmora
{
// Begins a level with the booster that an ad was watched for.
class RewardedAdsFreeBoosterController : public IInitializable
{
public:
    RewardedAdsFreeBoosterController(RewardedAdsFreeBoosterModel& model, BubbleLevelInteractionModel& interaction,
                                     const WinStreakModel* streak, WinStreakRewardsController* streakRewards,
                                     InventoryPanelItemActivator& activator, BottomPanelController& bottomPanel)
        : _model(model)
        , _interaction(interaction)
        , _streak(streak)
        , _streakRewards(streakRewards)
        , _activator(activator)
        , _bottomPanel(bottomPanel)
    {
    }

    Event<GridItemType> BoosterActivated;
    const std::vector<GridItemType>& TypesToReward() const { return _typesToReward; }

    void Initialize() override;

private:
    void OnIntroFinished();
    void OnStreakRewardsGiven();
    Task<> GiveBoosterAsync();

    RewardedAdsFreeBoosterModel& _model;
    BubbleLevelInteractionModel& _interaction;
    const WinStreakModel* _streak;
    WinStreakRewardsController* _streakRewards;
    InventoryPanelItemActivator& _activator;
    BottomPanelController& _bottomPanel;
    bool _shouldGive = false;
    std::vector<GridItemType> _typesToReward;
};

class RewardedAdsFreeBoosterAnalyticsTracker : public IInitializable
{
public:
    RewardedAdsFreeBoosterAnalyticsTracker(RewardedAdsFreeBoosterController& controller,
                                           ISendAnalyticsController& analytics)
        : _controller(controller)
        , _analytics(analytics)
    {
    }
    void Initialize() override
    {
        _controller.BoosterActivated.Add(this, &RewardedAdsFreeBoosterAnalyticsTracker::OnBoosterActivated);
    }

private:
    void OnBoosterActivated(GridItemType booster);

    RewardedAdsFreeBoosterController& _controller;
    ISendAnalyticsController& _analytics;
};
}
