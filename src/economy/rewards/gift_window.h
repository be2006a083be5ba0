#pragma once

#include "animation/effect.h"
#include "economy/rewards/reward_row.h"
#include "foundation/animators/animation_events_delegate.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// A popup with a closed gift. The player taps it, sees what is in it, and presses "Collect": then the rewards fly to
// where they belong. Each of the two presses counts once. The template "GiftPopup" has all of it; its presenter says
// what is in the gift, and gives it to the player:
//
//     View()->SetRewards(TaskProgressionGoodsPayload::Convert(goods), &_views, &_targets);
//     Listen(View()->CollectClicked, &DailyBonusPopupPresenter::OnCollectClicked);
class GiftWindow : public BaseWindow
{
public:
    static void Describe(Fields<GiftWindow>& fields);

    Event<> GiftTapped;
    Event<> GiftOpened; // the rewards can be seen
    Event<> CollectClicked;
    Event<std::string> RewardCollected;       // "Coins": it has arrived
    Event<const std::string&> GiftEventFired; // what the gift does: "BagShake", "BagOpened"

    // The providers stay the caller's.
    void SetRewards(std::vector<TaskProgressionGoodsPayload> rewards,
                    const ITasksProgressionRewardItemViewProvider* views,
                    ITasksProgressionCheckpointReachedPopupTargetsProvider* targets);
    Button& TapToOpenButton() const { return *_tapToOpenButton; }
    Button& CollectButton() const { return *_collectButton; }
    // Ends when the popup may go: the rewards have arrived, or take too long.
    Task<> HideRewardsAsync();

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    void OnTapped() { Forget(OpenGiftAsync()); }
    void OnCollectClicked();
    Task<> OpenGiftAsync();

    Ref<Button> _tapToOpenButton;
    Ref<Button> _collectButton;
    Ref<RewardRow> _rewardRow;
    Ref<Effect> _openingEffect;
    Ref<Effect> _collectAppearEffect;
    Ref<AnimationEventsDelegate> _giftEvents;

    std::vector<TaskProgressionGoodsPayload> _rewards;
    const ITasksProgressionRewardItemViewProvider* _views = nullptr;
    ITasksProgressionCheckpointReachedPopupTargetsProvider* _targets = nullptr;
};
}
