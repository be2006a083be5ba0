/*
 * Keeps two lists in the player's preferences, how many of each booster there are and which ones a
 * tutorial has given, with a copy of each in memory. Reading goes through Counts and Rewarded,
 * which load a list at the first question. Changes go to the copy, then to the preferences, then
 * to the listeners. When the preferences are deleted or the user is updated, the copies are
 * dropped and the next question loads them again.
 */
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
    // A count that can't be read becomes 0, while its booster keeps its entry.
    count = ParseNumber<int>(text).value_or(0);
}
void FromText(std::string_view text, bool& flag)
{
    // Any text but "true", in whatever case, counts as not received.
    flag = EqualIgnoringCase(text, "true");
}

// Each as "ExtraSwap*2". What can't be read belongs to no booster.
template <class T>
PlayerPrefsEnumerableRepository<std::pair<PreLevelBooster, T>> StoreOf(IPlayerPrefsRepository& preferences,
                                                                       std::string key)
{
    using Entry = std::pair<PreLevelBooster, T>;
    auto toText = [](const Entry& entry) { return std::string(EnumName(entry.first)) + "*" + ToText(entry.second); };
    auto fromText = [](std::string_view text)
    {
        Entry entry{};
        auto star = text.find('*');
        if (star == text.npos)
            return entry;
        // For "ExtraSwap*2" the star is at 9: the first 9 characters name the booster, and what
        // follows the star is its value. A name that the enum doesn't know becomes None, which
        // ReadAll leaves out.
        entry.first = ParseEnum<PreLevelBooster>(text.substr(0, star)).value_or(PreLevelBooster::None);
        FromText(text.substr(star + 1), entry.second);
        return entry;
    };
    // The whole list lies under one key, whatever argument the repository passes.
    return {preferences, [key = std::move(key)](auto) { return key; }, toText, fromText};
}

template <class T>
OrderedMap<PreLevelBooster, T> ReadAll(const PlayerPrefsEnumerableRepository<std::pair<PreLevelBooster, T>>& store)
{
    OrderedMap<PreLevelBooster, T> all;
    // Nothing saved yet gives an empty map. If a booster is listed twice, the later value wins.
    for (auto& [booster, value] : store.TryRead().value_or(std::vector<std::pair<PreLevelBooster, T>>()))
        if (booster != PreLevelBooster::None)
            all[booster] = value;
    return all;
}
}

PreLevelBoostersInventoryModel::PreLevelBoostersInventoryModel(IPlayerPrefsRepository& preferences,
                                                               UserService& userService)
    : _preferences(preferences)
    , _userService(userService)
    , _savedCounts(StoreOf<int>(preferences, CountsKey))
    , _savedRewarded(StoreOf<bool>(preferences, RewardedKey))
{
}

void PreLevelBoostersInventoryModel::Initialize()
{
    // Another account's may be there afterwards, and others may have asked before it was.
    _preferences.PreferencesDeleted.Add(this, &PreLevelBoostersInventoryModel::ForgetAll);
    _userService.UserUpdated.Add(this, &PreLevelBoostersInventoryModel::ForgetAll);
}

void PreLevelBoostersInventoryModel::ForgetAll()
{
    // Drops only the copies and writes nothing. References got from Counts or Rewarded before this
    // are no longer valid.
    _boosterToCount.reset();
    _boosterTutorialRewardedStatus.reset();
}

PreLevelBoostersInventoryModel::ByBooster<int>& PreLevelBoostersInventoryModel::Counts() const
{
    // Loading changes only the mutable copy, so const methods can ask too. The caller gets the
    // copy itself, and a change to it lasts only once it is written.
    if (!_boosterToCount)
        _boosterToCount = ReadAll(_savedCounts);
    return *_boosterToCount;
}

PreLevelBoostersInventoryModel::ByBooster<bool>& PreLevelBoostersInventoryModel::Rewarded() const
{
    if (!_boosterTutorialRewardedStatus)
        _boosterTutorialRewardedStatus = ReadAll(_savedRewarded);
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
    // Find adds no entry, so a mere question doesn't put a booster among the BoosterTypes.
    auto* count = Counts().Find(booster);
    return count ? *count : 0;
}

void PreLevelBoostersInventoryModel::SetBoosterCount(PreLevelBooster booster, int amount)
{
    // Adds the booster if it is new. One that falls to 0 keeps its entry and its place in
    // BoosterTypes.
    Counts()[booster] = amount;
    _savedCounts.Write(Counts());
    // Comes last, so that listeners who ask for the count get the new one.
    Tell("The player's boosters change", AmountChanged, booster, amount);
}

bool PreLevelBoostersInventoryModel::IsTutorialRewardReceived(PreLevelBooster booster) const
{
    auto* received = Rewarded().Find(booster);
    return received && *received;
}

void PreLevelBoostersInventoryModel::SetTutorialRewardReceived(const std::vector<PreLevelBoosterReward>& boosters)
{
    if (boosters.empty())
        return; // the lesson comes again, and has given them before
    for (auto& [booster, amount] : boosters)
    {
        // Marked before the count changes: whoever hears AmountChanged already finds the reward
        // received. Each booster is saved and announced on its own, so with 2 owned and 3 given,
        // listeners hear 5.
        Rewarded()[booster] = true;
        ChangeBoosterCount(booster, amount);
    }
    // The marks are written together, once all counts are saved, and only then does the event for
    // the whole gift go out.
    _savedRewarded.Write(Rewarded());
    Tell("The player's boosters change", TutorialRewardsReceived, boosters);
}
}
