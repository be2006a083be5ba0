#pragma once

#include "economy/rewards/reward_targets.h"
#include "economy/rewards/tasks_progression_reward_item_view_placeholder.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/events/event.h"
#include "ui/parts/balanced_rows.h"

namespace velmora
{
// The rewards of a popup, however many there are, in the middle.
//
//     row.ShowRewards(TaskProgressionGoodsPayload::Convert(goods), views);
//     Forget(row.HideRewardsAsync(targets));                                  // the player collects them
class RewardRow : public BalancedRows
{
public:
    static void Describe(Fields<RewardRow>& fields);

    // A reward has arrived where the player finds it from then on: "Coins".
    Event<std::string> RewardCollected;

    // In place of those there were. A reward that can't be shown is logged and left out.
    void ShowRewards(const std::vector<TaskProgressionGoodsPayload>& rewards,
                     const ITasksProgressionRewardItemViewProvider& views);
    // One after another they fly. One whose place isn't known vanishes where it is. Ends when all are gone.
    Task<> HideRewardsAsync(ITasksProgressionCheckpointReachedPopupTargetsProvider& targets);

private:
    float ScaleFor(std::size_t count) const;
    void Add(const TaskProgressionGoodsPayload& reward, const ITasksProgressionRewardItemViewProvider& views);
    Task<> HideAsync(Ref<TasksProgressionRewardItemViewPlaceholder> slot, std::string goodsType, Vec2 target);

    struct Shown
    {
        std::string goodsType;
        Ref<TasksProgressionRewardItemViewPlaceholder> slot;
    };
    Template<TasksProgressionRewardItemViewPlaceholder> _slot{"RewardPlaceholder"};
    float _largest = 1;          // few are shown larger, as far as there is room
    float _delayBetween = 0.08f; // they come and go one shortly after the other
    std::vector<Shown> _shown;
};
}
