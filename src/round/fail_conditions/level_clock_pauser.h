#pragma once

#include "engine/container/container.h"
#include "engine/screens/ui_frame.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "services/ads/ad_network.h"
#include "ui/windows/ui_frame_window_presenter.h"

namespace velmora
{
// Stops the clock of a level against time while the game holds its player up: the shop, an offer or an ad lies over the
// level, the level waits for a rescue, or the game is put away. What players open to think behind it costs time, and
// closes when that is over.
class LevelClockPauser : public IInitializable, public ITickable
{
public:
    LevelClockPauser(TimeSpanLevelFailModel& clock, IBubbleLevelController& level, PausableTimeTicker& ticker,
                     UIFrame& frame, All<IUIFrameWindowPresenter> windows, const services::AdNetwork& ads)
        : _clock(clock)
        , _level(level)
        , _ticker(ticker)
        , _frame(&frame)
        , _windows(std::move(windows))
        , _ads(ads)
    {
    }
    void Initialize() override;
    void Tick() override;

    // From the failure until play goes on.
    bool IsLevelFailing() const { return _isLevelFailing; }

private:
    WindowController* CurrentWindow() const;
    bool IsHeldUp() const;
    void CloseWindow();
    void OnLevelStartFailing();
    void OnLevelFailingCancelled();
    void OnPauseStateChanged(bool) { Tick(); }

    TimeSpanLevelFailModel& _clock;
    IBubbleLevelController& _level;
    PausableTimeTicker& _ticker;
    Ref<UIFrame> _frame;
    All<IUIFrameWindowPresenter> _windows;
    const services::AdNetwork& _ads;
    bool _isLevelFailing = false;
};
}
