#include "round/sounds/level_ui_sound_controller.h"

#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
void LevelUISoundController::Initialize()
{
    _level.LevelSucceeding.Add(this, &LevelUISoundController::OnLevelSucceeding);
    _level.LevelFailed.Add(this, &LevelUISoundController::OnLevelLose);
}

void LevelUISoundController::OnLevelSucceeding()
{
    PlayUISound(_signalBus, SoundNames::GiftRewardBoxOpens);
}

void LevelUISoundController::OnLevelLose()
{
    PlayUISound(_signalBus, HasPlayedATournamentToItsEnd() ? SoundNames::GiftRewardBoxOpens : SoundNames::LevelLose);
}

bool LevelUISoundController::HasPlayedATournamentToItsEnd() const
{
    auto& reasons = _analyzer.FailReasons();
    auto reason = std::ranges::find(reasons, true, &std::pair<LevelFailConditionType, bool>::second);
    return _record.LevelType == LevelType::Tournaments && reason != reasons.end() &&
           reason->first == LevelFailConditionType::TimeSpan;
}
}
