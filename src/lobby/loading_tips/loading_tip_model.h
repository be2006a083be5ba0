#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/records/levels_model.h"
#include "lobby/loading_tips/loading_tips_configuration_service.h"

namespace velmora
{
// Lets a developer see one tip again and again.
class LoadingTipsDebugOptionModel : public BaseDebugOptionsModel
{
public:
    LoadingTip OverridingLoadingTip = LoadingTip::None;
    std::vector<ConsoleOption> ConsoleOptions() override;
};

// Chooses what the player reads next.
class LoadingTipModel
{
public:
    static constexpr const char* LastShownLoadingTipPrefsKey = "LoadingTips.LastShownTip";
    static constexpr const char* KnownTipPrefsKey = "LoadingTips.Known."; // and its name

    LoadingTipModel(IPlayerPrefsRepository& preferences, const LoadingTipsDebugOptionModel& debugOption,
                    const LoadingTipsConfigurationService& configuration, const LevelsModel& level)
        : _preferences(preferences)
        , _debugOption(debugOption)
        , _configuration(configuration)
        , _level(level)
    {
    }

    LoadingTip LastShownLoadingTip() const;
    void SetLastShownLoadingTip(LoadingTip tip);
    // Whether the player has had the time to read it.
    bool IsKnown(LoadingTip tip) const;
    // One that suits the player and the level; the last one only when there is no other. Null when there is none.
    const LoadingTipConfigEntry* GetRandomTipForUserLevel(int userLevel) const;

private:
    LoadingTip GetEligibleTip(int userLevel) const;

    IPlayerPrefsRepository& _preferences;
    const LoadingTipsDebugOptionModel& _debugOption;
    const LoadingTipsConfigurationService& _configuration;
    const LevelsModel& _level;
};
}
