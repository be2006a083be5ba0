/*
 * Lays out a popup's rewards in slots and later sends them flying to their targets. ShowRewards
 * clears the old slots, scales the row to the count and lets Add put each picture into a slot.
 * HideRewardsAsync takes over the list that Add filled and starts one HideAsync per slot, which
 * waits for the flight, destroys the picture and tells RewardCollected.
 */
#include "economy/rewards/reward_row.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<RewardRow> RewardRowRegistered;

constexpr double LongestFlight = 5;

// A missing target is logged and answered with the fallback, so one reward without a place can't
// stop the others from leaving.
Vec2 TargetOf(const std::string& goodsType, ITasksProgressionCheckpointReachedPopupTargetsProvider& targets,
              Vec2 otherwise)
{
    try
    {
        return targets.GetTargetPosition(goodsType);
    }
    catch (const std::exception& error)
    {
        LogError("A reward has nowhere to fly to: {}", error.what());
        return otherwise;
    }
}
}

void RewardRow::Describe(Fields<RewardRow>& fields)
{
    fields.Of<BalancedRows>()("slot", &RewardRow::_slot)("delayBetween", &RewardRow::_delayBetween);
    fields("largest", &RewardRow::_largest);
}

float RewardRow::ScaleFor(std::size_t count) const
{
    auto inARow = static_cast<float>(std::clamp<std::size_t>(count, 1, MostInARow()));
    // With MostInARow() at 4 and _largest at 1.5, two rewards give 4 / 2 = 2, cut to 1.5, while
    // six count as four and give 1. The inner max keeps the upper bound from falling below the
    // lower one, which std::clamp doesn't allow.
    return std::clamp(static_cast<float>(MostInARow()) / inARow, 1.f, std::max(_largest, 1.f));
}

void RewardRow::ShowRewards(const std::vector<TaskProgressionGoodsPayload>& rewards,
                            const ITasksProgressionRewardItemViewProvider& views)
{
    _shown.clear();
    for (auto* child : Object().Children())
        if (child->Get<TasksProgressionRewardItemViewPlaceholder>())
        {
            child->SetActive(false);
            child->Destroy();
        }
    Object().SetLocalScale(ScaleFor(rewards.size()));
    for (auto& reward : rewards)
        Add(reward, views);
}

void RewardRow::Add(const TaskProgressionGoodsPayload& reward, const ITasksProgressionRewardItemViewProvider& views)
{
    // The picture comes before the slot, so a reward that can't be shown leaves neither an empty
    // slot nor a gap in the delays, which count _shown.
    auto* picture = ShowRewardPicture(reward, views, Object());
    if (!picture)
        return;
    auto& slot = _slot.Create(&Object());
    slot.AppearEffect().SetStartDelaySeconds(_delayBetween * static_cast<float>(_shown.size()));
    _shown.push_back({reward.GoodsType, &slot});
    Forget(slot.AppearAsync(picture));
}

Task<> RewardRow::HideRewardsAsync(ITasksProgressionCheckpointReachedPopupTargetsProvider& targets)
{
    std::vector<AnyTask> flights;
    // The exchange empties _shown first, so a second call finds nothing left to send. Delays count
    // the flights, not the slots: 0, 0.08, 0.16 seconds by default, with no pause for a slot that
    // is gone.
    for (auto& [goodsType, slot] : std::exchange(_shown, {}))
        if (slot)
        {
            slot->DisappearEffect().SetStartDelaySeconds(_delayBetween * static_cast<float>(flights.size()));
            flights.push_back(HideAsync(slot, goodsType, TargetOf(goodsType, targets, slot->Object().Position())));
        }
    return WhenEveryOne(std::move(flights));
}

// The name is taken by value because the list it comes from is gone before the flight ends.
Task<> RewardRow::HideAsync(Ref<TasksProgressionRewardItemViewPlaceholder> slot, std::string goodsType, Vec2 target)
{
    // Held separately, since the slot may vanish during the flight and the picture must still be
    // destroyed.
    Ref<SceneObject> item = slot->Target;
    try
    {
        if (!co_await EndsWithin(slot->DisappearAsync(target), LongestFlight))
            LogError("A reward was still on its way after {} seconds", LongestFlight);
    }
    catch (const OperationCancelled&)
    {
        // The scene ended.
    }
    catch (const std::exception& error)
    {
        LogError("A reward didn't arrive: {}", error.what());
    }
    if (item)
        item->Destroy();
    // Reached after a late, failed or cancelled flight too, so listeners hear of each reward that
    // set off.
    Tell("A reward is collected", RewardCollected, goodsType);
}
}
