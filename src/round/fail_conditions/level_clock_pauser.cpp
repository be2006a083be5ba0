#include "round/fail_conditions/level_clock_pauser.h"

#include "engine/screens/window_layer.h"
#include "ui/windows/screen_ids.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Players open them as they like, and see the bubbles behind them.
constexpr std::string_view CostTime[] = {ScreenIds::LevelGameSettingsPopup, ScreenIds::LevelQuitPopup,
                                         ScreenIds::TournamentsLevelQuitWindow, ScreenIds::BuyBoosterPopup};
}

void LevelClockPauser::Initialize()
{
    _level.LevelStartFailing.Add(this, &LevelClockPauser::OnLevelStartFailing);
    _level.LevelFailingCancelled.Add(this, &LevelClockPauser::OnLevelFailingCancelled);
    // The next frame may come when the game is back.
    _ticker.PauseStateChanged.Add(this, &LevelClockPauser::OnPauseStateChanged);
}

void LevelClockPauser::Tick()
{
    if (!_clock.IsRunning())
        return;
    if (IsHeldUp())
        _clock.Pause();
    else
        _clock.Resume();
}

bool LevelClockPauser::IsHeldUp() const
{
    if (_isLevelFailing || _ticker.IsPaused() || _ads.IsShowing())
        return true;
    auto* window = _frame ? _frame->Windows().CurrentWindow() : nullptr;
    return window && std::ranges::count(CostTime, window->ScreenId()) == 0;
}

void LevelClockPauser::OnLevelStartFailing()
{
    _isLevelFailing = true;
    Tick();
}

void LevelClockPauser::OnLevelFailingCancelled()
{
    _isLevelFailing = false;
    Tick();
}
}
