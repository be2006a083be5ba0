/*
 * Makes the picture for a place's reward: nothing for no goods, the goods' own picture for one,
 * and a chest for two or more. Chest sprites are looked up by name in the settings, with a common
 * one to fall back on.
 */
#include "tournaments/rewards/tournament_reward_views.h"

#include "engine/base/log.h"
#include "engine/widgets/image.h"

#include <algorithm>

namespace velmora
{
void TournamentsChestsViewConfig::Chest::Describe(Fields<Chest>& fields)
{
    // These names are the keys in the settings file, so both have to change together.
    fields("chestId", &Chest::ChestId)("chestView", &Chest::ChestView);
}

void TournamentsChestsViewConfig::Describe(Fields<TournamentsChestsViewConfig>& fields)
{
    fields("chests", &TournamentsChestsViewConfig::Chests);
    fields("fallbackChest", &TournamentsChestsViewConfig::FallbackChest);
}

Sprite TournamentsChestsViewConfig::GetChestView(const std::string& chestId) const
{
    auto chest = std::ranges::find(Chests, chestId, &Chest::ChestId);
    if (chest != Chests.end())
        return Sprite(chest->ChestView);
    // A reward without a chest name is normal, so only an unknown name is logged. Both get the
    // fallback.
    if (!chestId.empty())
        LogError("There is no chest \"{}\"", chestId);
    return Sprite(FallbackChest);
}

SceneObject* TournamentRewardViews::Create(const TournamentsRewardsConfig* reward, SceneObject* parent) const
{
    if (!reward || reward->Goods.empty())
        return nullptr;
    if (reward->Goods.size() > 1)
        return &CreateChest(reward->RewardSkinId, parent);
    return ShowRewardPicture(TaskProgressionGoodsPayload(*reward->Goods.front()), _views, *parent);
}

SceneObject& TournamentRewardViews::CreateChest(const std::string& chestId, SceneObject* parent) const
{
    auto& chest = Instantiate("PrizeChest", parent);
    // The prefab has to have an Image among its children to take the sprite.
    chest.GetInChildren<Image>(true)->SetSprite(_chests.GetChestView(chestId));
    return chest;
}
}
