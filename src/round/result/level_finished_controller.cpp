#include "round/result/level_finished_controller.h"

#include "foundation/sound/sound_names.h"
#include "ui/sounds/common_ui_sound_controller.h"

#include <fmt/format.h>

namespace velmora
{
void LevelFinishedController::Initialize()
{
    _signalBus.Subscribe(this, &LevelFinishedController::OnLevelSuccess);
    _level.LevelFailed.Add(this, &LevelFinishedController::OnLevelFailed);
}

Task<> LevelFinishedController::ShowSuccessAsync()
{
    auto text = fmt::format("<sprite=icons/star> 1    <sprite=icons/coin> {}", _coins.OverAllReward());
    co_await AskAsync({"Level complete!", text, "Next level"});
    _module.StartNextLevel();
}

Task<> LevelFinishedController::ShowFailureAsync()
{
    auto text = fmt::format("{} left to go", _record.GoalItemsLeft);
    co_await AskAsync({"Not quite!", text, "Try again"});
    _module.RetryLevel();
}

Task<> LevelFinishedController::AskAsync(LevelResultPanel::Words words)
{
    co_await _panel.ShowAsync(std::move(words), _lifetimeToken);
    PlayUISound(_signalBus, SoundNames::ButtonTap);
    co_await _curtain.CloseAsync(_lifetimeToken);
}
}
