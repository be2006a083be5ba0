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
        return _clock.Pause();
    _clock.Resume();
    if (_clock.SecondsRemains() <= 0)
        CloseWindow();
}

WindowController* LevelClockPauser::CurrentWindow() const
{
    return _frame ? _frame->Windows().CurrentWindow() : nullptr;
}

bool LevelClockPauser::IsHeldUp() const
{
    if (_isLevelFailing || _ticker.IsPaused() || _ads.IsShowing())
        return true;
    auto* window = CurrentWindow();
    return window && std::ranges::count(CostTime, window->ScreenId()) == 0;
}

// Nobody buys a booster for a level that is over, or finds the settings behind its end.
void LevelClockPauser::CloseWindow()
{
    auto* window = CurrentWindow();
    if (!window)
        return;
    auto presenter = std::ranges::find(_windows, window->ScreenId(), &IUIFrameWindowPresenter::WindowId);
    if (presenter == _windows.end())
        return;
    (*presenter)->CloseWindow(true);
    _ticker.ForceTick();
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
