#pragma once

#include "economy/rewards/task_progression_goods_payload.h"
#include "economy/rewards/tasks_progression_reward_item_view.h"
#include "engine/scene/template.h"

#include <span>

namespace velmora
{
// One row of the table that says how rewards look.
struct TasksProgressionRewardItemViewEntry
{
    velmora::GoodsType GoodsType = GoodsType::Coins;
    velmora::GridItemType GridItemType = GridItemType::Empty;
    PreLevelBooster PreLevelBoosterType = PreLevelBooster::None;
    AlbumCollectionsCardsPackType CardsPackType = AlbumCollectionsCardsPackType::None;
    Template<TasksProgressionRewardItemView> TasksProgressionRewardItemViewTemplate;

    static void Describe(Fields<TasksProgressionRewardItemViewEntry>& fields);
    // The first row for this reward; null when there is none. Lives and stars have none: nobody gets them as a reward.
    static const TasksProgressionRewardItemViewEntry* Find(std::span<const TasksProgressionRewardItemViewEntry> entries,
                                                           std::string_view goodsType,
                                                           const std::optional<std::string>& goodsSubType);
};

// assets/settings/reward_item_views.json: how rewards look everywhere, where no feature has its own pictures.
struct RewardItemViews
{
    std::vector<TasksProgressionRewardItemViewEntry> Entries;

    static void Describe(Fields<RewardItemViews>& fields) { fields("entries", &RewardItemViews::Entries); }
};

class ITasksProgressionRewardItemViewProvider
{
public:
    virtual ~ITasksProgressionRewardItemViewProvider() = default;
    // An error when there is no such picture.
    virtual Template<TasksProgressionRewardItemView>
    GetTemplate(const std::string& goodsType, const std::optional<std::string>& goodsSubType) const = 0;
};

class TasksProgressionRewardItemViewProvider final : public ITasksProgressionRewardItemViewProvider
{
public:
    explicit TasksProgressionRewardItemViewProvider(std::vector<TasksProgressionRewardItemViewEntry> entries)
        : _entries(std::move(entries))
    {
    }
    Template<TasksProgressionRewardItemView> GetTemplate(const std::string& goodsType,
                                                         const std::optional<std::string>& goodsSubType) const override;

private:
    std::vector<TasksProgressionRewardItemViewEntry> _entries;
};

// Shows the reward's picture there, with its amount. Null when there is no such picture: the log says so, and whatever
// brings the reward is shown without it.
SceneObject* ShowRewardPicture(const TaskProgressionGoodsPayload& reward,
                               const ITasksProgressionRewardItemViewProvider& pictures, SceneObject& place);
}
