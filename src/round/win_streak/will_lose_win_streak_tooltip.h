#pragma once

#include "level/records/win_streak_model.h"
#include "round/quit/i_quit_confirmation_tooltip_controller.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// "You will lose your win streak!"
class WillLoseWinStreakTooltip : public BasePanel
{
public:
    static void Describe(Fields<WillLoseWinStreakTooltip>& fields);
    SceneObject& PotSlot() const { return *_potSlot; }

private:
    Ref<SceneObject> _potSlot;
};

// Warns whoever gives up a level that they began with a streak.
class WillLoseWinStreakTooltipPresenter : public BasePanelPresenter<WillLoseWinStreakTooltip>,
                                          public IQuitConfirmationTooltipController
{
public:
    WillLoseWinStreakTooltipPresenter(UIFrame& frame, const WinStreakModel& streak)
        : BasePanelPresenter(frame, Vertical)
        , _streak(streak)
    {
    }

    QuitConfirmationPriority Priority() const override { return QuitConfirmationPriority::WinStreak; }
    bool ShouldShow() const override { return _streak.StreakOnLevelStart() > 0; }
    Task<> ShowOnOutOfMovesAsync(OutOfMovesWindowPresenter& window) override { return ShowAsync(Horizontal, window); }
    Task<> ShowOnQuitMovesAsync(LevelQuitWindowPresenter& window) override { return ShowAsync(Vertical, window); }

protected:
    // The pot that the player has to lose.
    void InitView() override;

private:
    // Beside the button, or above it.
    static constexpr const char* Horizontal = ScreenIds::WillLoseWinStreakTooltipHorizontal;
    static constexpr const char* Vertical = ScreenIds::WillLoseWinStreakTooltipVertical;
    Task<> ShowAsync(std::string panelId, IUIFrameWindowPresenter& window);

    const WinStreakModel& _streak;
};
}
