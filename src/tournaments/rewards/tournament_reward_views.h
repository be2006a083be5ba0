#pragma once

#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/settings.h"
#include "tournaments/configuration/tournament_configuration.h"

namespace velmora
{
// assets/settings/tournament_chests.json: what chests look like, by the names that rewards files give them.
struct TournamentsChestsViewConfig
{
    struct Chest
    {
        std::string ChestId;
        std::string ChestView; // a sprite

        static void Describe(Fields<Chest>& fields);
    };
    std::vector<Chest> Chests;
    std::string FallbackChest;

    static void Describe(Fields<TournamentsChestsViewConfig>& fields);
    // The common one for a chest without a name, or with one that nobody knows.
    Sprite GetChestView(const std::string& chestId) const;
};

// Pictures of what places win: one kind of goods as it is, several in a chest.
class TournamentRewardViews
{
public:
    TournamentRewardViews(const ITasksProgressionRewardItemViewProvider& views,
                          const TournamentsChestsViewConfig& chests)
        : _views(views)
        , _chests(chests)
    {
    }

    // Null when there is nothing, or no picture of it.
    SceneObject* Create(const TournamentsRewardsConfig* reward, SceneObject* parent) const;
    SceneObject& CreateChest(const std::string& chestId, SceneObject* parent) const;
    Sprite ChestOf(const TournamentsRewardsConfig& reward) const { return _chests.GetChestView(reward.RewardSkinId); }

private:
    const ITasksProgressionRewardItemViewProvider& _views;
    const TournamentsChestsViewConfig& _chests;
};
}
