/*
 * Picks the window id for a level's intro from three things: whether it is a bonus level, whether
 * boosters are on for it, and its difficulty.
 */
#pragma once

#include "level/features/features_model.h"
#include "round/bonus_level/bonus_level_lobby_model.h"
#include "round/goal_info/difficulty_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Which look the window before a level has.
class LevelIntroWindowIdProvider
{
public:
    LevelIntroWindowIdProvider(const BonusLevelLobbyModel& bonusLevel, const IFeaturesModel& features)
        : _bonusLevel(bonusLevel)
        , _features(features)
    {
    }

    // A bonus level with boosters gets BonusLevelIntroPopupBoosters whatever its difficulty. An
    // ordinary one without them starts from LevelIntroPopup, which ForDifficulty then adapts.
    std::string GetId(LevelDifficulty levelDifficulty, const BubbleLevelVo& level) const
    {
        bool hasBoosters = _features.IsFeatureEnabled(FeatureType::PreLevelBoosters, &level);
        if (_bonusLevel.IsBonusLevel)
            return hasBoosters ? ScreenIds::BonusLevelIntroPopupBoosters : ScreenIds::BonusLevelIntroPopup;
        return ForDifficulty(hasBoosters ? ScreenIds::LevelIntroPopupBoosters : ScreenIds::LevelIntroPopup,
                             levelDifficulty);
    }

private:
    // Kept by reference, so each call sees the current state.
    const BonusLevelLobbyModel& _bonusLevel;
    const IFeaturesModel& _features;
};
}
