/*
 * A started level becomes a reward along this path: OnLevelIntroduced picks the ids that are
 * reached, the model unlocks and announces them, OnAchievementUnlocked hears it, and
 * CollectAchievements adds the goods and tells the model. Achievements for room days are left out
 * of this automatic path.
 */
#include "economy/achievements/achievements_service.h"

namespace velmora
{
void AchievementsService::CollectAchievements(const std::vector<AchievementId>& ids)
{
    OrderedMap<GoodsChangeSubReason, GoodsPayloads> rewards;
    for (auto& id : ids)
        if (auto* achievement = _configurations.Get(id))
        {
            // Goods are grouped by sub-reason, so two level achievements and one of the rooms make
            // two AddGoods calls, not three.
            bool isOfRooms =
                std::holds_alternative<RoomsDayProgressAchievementUnlockCondition>(achievement->UnlockCondition);
            auto& goods = rewards[isOfRooms ? GoodsChangeSubReason::TaskProgression : GoodsChangeSubReason::None];
            goods.insert(goods.end(), achievement->Goods.begin(), achievement->Goods.end());
        }
    for (auto& [subReason, goods] : rewards)
        _goods.AddGoods(goods, GoodsChangeReason::Bonus, subReason);
    _achievements.CollectAchievements(ids);
}

void AchievementsAutoCollector::Initialize()
{
    // Collecting erases ids from the model's ready set, so the loop below walks a copy of it.
    _achievements.AchievementUnlocked.Add(this, &AchievementsAutoCollector::OnAchievementUnlocked);
    // Those whose reward could not be given the last time.
    for (auto& id : std::set(_achievements.ReadyToCollectAchievements()))
        OnAchievementUnlocked(id);
}

void AchievementsAutoCollector::OnAchievementUnlocked(const AchievementId& id)
{
    auto* achievement = _configurations.Get(id);
    if (achievement && std::holds_alternative<StartLevelAchievementUnlockCondition>(achievement->UnlockCondition))
        _service.CollectAchievements({id});
}

void StartLevelAchievementUnlocker::OnLevelIntroduced()
{
    // At user level 5, conditions for levels 3 and 5 are met and one for 6 is not. Ids unlocked
    // before are left out, as the model logs an error for them.
    std::vector<AchievementId> reached;
    for (auto& one : _configurations.GetConfigurations<StartLevelAchievementUnlockCondition>())
        if (!_achievements.IsUnlocked(one.ID) &&
            std::get<StartLevelAchievementUnlockCondition>(one.UnlockCondition).Level <= _user.UserLevel())
            reached.push_back(one.ID);
    if (!reached.empty())
        _achievements.UnlockAchievements(reached);
}
}
