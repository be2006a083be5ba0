/*
 * Picks a tip by the player's level and the kind of level ahead, and remembers in the preferences
 * what was shown. A choice in the debug console goes before the table. The choosing methods only
 * read; SetLastShownLoadingTip has to follow a showing, or the same tip may come twice in a row.
 */
#include "lobby/loading_tips/loading_tip_model.h"

#include "engine/base/enum_names.h"
#include "engine/text/text.h"
#include "foundation/collections/list_extensions.h"

#include <algorithm>

namespace velmora
{
namespace
{
bool IsForLevelType(const LoadingTipConfiguration& row, LevelType levelType)
{
    if (EqualIgnoringCase(row.LevelType, "all"))
        return true;
    // One matching name is enough, and upper or lower case makes no difference.
    return std::ranges::any_of(Split(row.LevelType, ';'),
                               [&](auto& name) { return EqualIgnoringCase(name, EnumName(levelType)); });
}
}

std::vector<ConsoleOption> LoadingTipsDebugOptionModel::ConsoleOptions()
{
    return {Choice(
        "LoadingTips", "OverridingLoadingTip", [this] { return OverridingLoadingTip; },
        [this](LoadingTip tip) { OverridingLoadingTip = tip; })};
}

LoadingTip LoadingTipModel::LastShownLoadingTip() const
{
    return static_cast<LoadingTip>(_preferences.GetInt(LastShownLoadingTipPrefsKey));
}

void LoadingTipModel::SetLastShownLoadingTip(LoadingTip tip)
{
    // The last tip is saved by its number, the known ones by their names. Renaming a tip in the
    // enum therefore makes it unknown again.
    _preferences.SetInt(LastShownLoadingTipPrefsKey, static_cast<int>(tip));
    _preferences.SetBoolean(KnownTipPrefsKey + std::string(EnumName(tip)), true);
}

bool LoadingTipModel::IsKnown(LoadingTip tip) const
{
    return _preferences.GetBoolean(KnownTipPrefsKey + std::string(EnumName(tip)), false);
}

const LoadingTipConfigEntry* LoadingTipModel::GetRandomTipForUserLevel(int userLevel) const
{
    auto chosen = _debugOption.OverridingLoadingTip;
    // A tip chosen in the console skips the checks of level range and level type.
    return _configuration.GetTipEditorConfig(chosen == LoadingTip::None ? GetEligibleTip(userLevel) : chosen);
}

LoadingTip LoadingTipModel::GetEligibleTip(int userLevel) const
{
    std::vector<LoadingTip> candidates;
    // Both ends of the range belong to it. A tip with several fitting rows enters the list once
    // for each of them.
    for (auto& row : _configuration.TipsConfigurations)
        if (row.MinLevel <= userLevel && userLevel <= row.MaxLevel && IsForLevelType(row, _level.LevelType))
            candidates.push_back(row.LoadingTip);
    auto fresh = candidates;
    // With Swap, Bomb and Gum to choose from and Bomb shown last, Swap and Gum remain. If Bomb is
    // the only one, nothing remains and it is shown again.
    std::erase(fresh, LastShownLoadingTip());
    return ListExtensions::GetRandom(fresh.empty() ? candidates : fresh);
}
}
