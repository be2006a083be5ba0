#pragma once

#include "animation/effect.h"
#include "economy/rewards/reward_row.h"
#include "foundation/animators/animation_events_delegate.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// A popup that gives rewards. The player taps the box, sees what is in it, and presses "Collect": then the rewards fly
// to where they belong. Each of the two presses counts once. The template "GiftPopup" has all of it, "RewardsPopup" the
// same without a box: there the rewards appear by themselves. Its presenter is a `GiftPresenter`.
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
    // None when there is no box.
    Button* TapToOpenButton() const { return _tapToOpenButton.Get(); }
    Button& CollectButton() const { return *_collectButton; }
    bool IsSilent() const { return _isSilent; }
    // Ends when the popup may go: the rewards have arrived, or take too long.
    Task<> HideRewardsAsync();

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    void OnTapped() { Forget(OpenGiftAsync()); }
    void OnCollectClicked();
    Task<> OpenGiftAsync();
    void ShowRewards();

    Ref<Button> _tapToOpenButton;
    Ref<Button> _collectButton;
    Ref<RewardRow> _rewardRow;
    Ref<Effect> _openingEffect;
    Ref<Effect> _collectAppearEffect;
    Ref<AnimationEventsDelegate> _giftEvents;
    bool _isSilent = false;

    std::vector<TaskProgressionGoodsPayload> _rewards;
    const ITasksProgressionRewardItemViewProvider* _views = nullptr;
    ITasksProgressionCheckpointReachedPopupTargetsProvider* _targets = nullptr;
};
}
