#pragma once

#include "account/cloud_save/user_service.h"
#include "economy/goods/goods_type.h"
#include "engine/base/ordered_map.h"
#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_enumerable_repository.h"
#include "foundation/values/balance.h"

#include <optional>
#include <vector>

namespace velmora
{
struct PreLevelBoosterReward
{
    PreLevelBooster Booster{};
    int Amount = 0;
};

// The boosters that the player owns to begin levels with, and which of them were a tutorial's gift.
class PreLevelBoostersInventoryModel : public IInitializable
{
public:
    PreLevelBoostersInventoryModel(IPlayerPrefsRepository& preferences, UserService& userService);

    Event<PreLevelBooster, int> AmountChanged;
    Event<const std::vector<PreLevelBoosterReward>&> TutorialRewardsReceived;

    void Initialize() override;

    // Those that the player has had, in the order in which they came.
    std::vector<PreLevelBooster> BoosterTypes() const;
    int GetBoosterCount(PreLevelBooster booster) const;
    void SetBoosterCount(PreLevelBooster booster, int amount);
    void ChangeBoosterCount(PreLevelBooster booster, int amountDelta)
    {
        SetBoosterCount(booster, AsBalance(std::int64_t{GetBoosterCount(booster)} + amountDelta));
    }
    bool IsTutorialRewardReceived(PreLevelBooster booster) const;
    void SetTutorialRewardReceived(const std::vector<PreLevelBoosterReward>& boosters);

private:
    template <class T>
    using ByBooster = OrderedMap<PreLevelBooster, T>;
    template <class T>
    using Store = PlayerPrefsEnumerableRepository<std::pair<PreLevelBooster, T>>;

    ByBooster<int>& Counts() const;
    ByBooster<bool>& Rewarded() const;
    void ForgetAll();

    IPlayerPrefsRepository& _preferences;
    UserService& _userService;
    Store<int> _savedCounts;
    Store<bool> _savedRewarded;
    // Read when first asked for.
    mutable std::optional<ByBooster<int>> _boosterToCount;
    mutable std::optional<ByBooster<bool>> _boosterTutorialRewardedStatus;
};
}
