#pragma once

#include "level/records/win_streak_model.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// What a win streak brings, and how far the player is.
class WinStreakInfoPopup : public BaseWindow
{
public:
    static void Describe(Fields<WinStreakInfoPopup>& fields);
    // Marks this one of the rewards; none for a streak of 0.
    void ShowFlag(int streak);

private:
    std::vector<Ref<SceneObject>> _flags; // for streaks from 1 on
};

class WinStreakInfoPopupPresenter : public BaseWindowPresenter<WinStreakInfoPopup>
{
public:
    WinStreakInfoPopupPresenter(UIFrame& frame, const WinStreakModel& streak)
        : BaseWindowPresenter(frame, ScreenIds::WinStreakInfoPopup)
        , _streak(streak)
    {
    }

protected:
    void InitView() override { View()->ShowFlag(_streak.Streak()); }

private:
    const WinStreakModel& _streak;
};
}
