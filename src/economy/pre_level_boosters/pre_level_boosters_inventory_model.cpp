#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"

#include "engine/base/enum_names.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"

namespace velmora
{
namespace
{
constexpr auto CountsKey = "PreLevelBoostersInventory";
constexpr auto RewardedKey = "PreLevelBoostersTutorialRewards";

std::string ToText(int count)
{
    return std::to_string(count);
}
std::string ToText(bool flag)
{
    return flag ? "True" : "False";
}
void FromText(std::string_view text, int& count)
{
    count = ParseNumber<int>(text).value_or(0);
}
void FromText(std::string_view text, bool& flag)
{
    flag = EqualIgnoringCase(text, "true");
}

// "ExtraSwap*2;BagOfBlasts*1"
template <class Map>
std::string WriteMap(const Map& map)
{
    std::string text;
    for (auto& [booster, value] : map)
        text += (text.empty() ? "" : ";") + std::string(EnumName(booster)) + "*" + ToText(value);
    return text;
}

template <class T>
OrderedMap<PreLevelBooster, T> ReadMap(const std::string& text)
{
    OrderedMap<PreLevelBooster, T> map;
    for (auto entry : Split(text, ';'))
    {
        auto star = entry.find('*');
        auto booster = ParseEnum<PreLevelBooster>(entry.substr(0, star));
        if (star != entry.npos && booster)
            FromText(entry.substr(star + 1), map[*booster]);
    }
    return map;
}
}

void PreLevelBoostersInventoryModel::Initialize()
{
    // Another account's may be there afterwards, and others may have asked before it was.
    _preferences.PreferencesDeleted.Add(this, &PreLevelBoostersInventoryModel::ForgetAll);
    _userService.UserUpdated.Add(this, &PreLevelBoostersInventoryModel::ForgetAll);
}

void PreLevelBoostersInventoryModel::ForgetAll()
{
    _boosterToCount.reset();
    _boosterTutorialRewardedStatus.reset();
}

PreLevelBoostersInventoryModel::ByBooster<int>& PreLevelBoostersInventoryModel::Counts() const
{
    if (!_boosterToCount)
        _boosterToCount = ReadMap<int>(_preferences.GetString(CountsKey, ""));
    return *_boosterToCount;
}

PreLevelBoostersInventoryModel::ByBooster<bool>& PreLevelBoostersInventoryModel::Rewarded() const
{
    if (!_boosterTutorialRewardedStatus)
        _boosterTutorialRewardedStatus = ReadMap<bool>(_preferences.GetString(RewardedKey, ""));
    return *_boosterTutorialRewardedStatus;
}

std::vector<PreLevelBooster> PreLevelBoostersInventoryModel::BoosterTypes() const
{
    std::vector<PreLevelBooster> types;
    for (auto& [booster, count] : Counts())
        types.push_back(booster);
    return types;
}

int PreLevelBoostersInventoryModel::GetBoosterCount(PreLevelBooster booster) const
{
    auto* count = Counts().Find(booster);
    return count ? *count : 0;
}

void PreLevelBoostersInventoryModel::SetBoosterCount(PreLevelBooster booster, int amount)
{
    Counts()[booster] = amount;
    _preferences.SetString(CountsKey, WriteMap(Counts()));
    Tell("The player's boosters change", AmountChanged, booster, amount);
}

bool PreLevelBoostersInventoryModel::IsTutorialRewardReceived(PreLevelBooster booster) const
{
    auto* received = Rewarded().Find(booster);
    return received && *received;
}

void PreLevelBoostersInventoryModel::SetTutorialRewardReceived(const std::vector<PreLevelBoosterReward>& boosters)
{
    for (auto& [booster, amount] : boosters)
    {
        Rewarded()[booster] = true;
        ChangeBoosterCount(booster, amount);
    }
    _preferences.SetString(RewardedKey, WriteMap(Rewarded()));
    Tell("The player's boosters change", TutorialRewardsReceived, boosters);
}
}
