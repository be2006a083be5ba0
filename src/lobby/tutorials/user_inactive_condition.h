/*
 * Describes and watches for a player who leaves the lobby alone. The struct carries two delays
 * from the configuration, and the controller sets them against touch events: a touch that starts
 * stops the count, and one that finishes begins it again.
 */
#pragma once

#include "foundation/input/platform_input.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/tutorials/condition_controllers.h"
#include "ui/windows/ui_frame_window_presenter.h"

namespace velmora
{
// The player has left the lobby untouched for so many seconds, and could play.
struct UserInactiveInLobbyForTimeCondition
{
    float Delay = 0; // since the last touch
    // Replaces Delay in the first countdown, which no touch has started. With 5 here and 3 in
    // Delay, the condition can be reached 5 seconds after Initialize, and later 3 seconds after a
    // touch ends.
    float DelayOnLobbyLoad = 0;
    static void Describe(Fields<UserInactiveInLobbyForTimeCondition>& fields)
    {
        fields("delay", &UserInactiveInLobbyForTimeCondition::Delay);
        fields("delayOnLobbyLoad", &UserInactiveInLobbyForTimeCondition::DelayOnLobbyLoad);
    }
};

class UserInactiveInLobbyForTimeConditionController : public ConditionController,
                                                      public IInitializable,
                                                      public IDisposable
{
public:
    UserInactiveInLobbyForTimeConditionController(UserInactiveInLobbyForTimeCondition condition,
                                                  const LobbyBottomPanelPresenter& bottomPanel, IPlatformInput& input,
                                                  All<IUIFrameWindowPresenter> windows)
        : _condition(condition)
        , _bottomPanel(bottomPanel)
        , _input(input)
        , _windows(std::move(windows))
    {
    }
    void Initialize() override;
    void Dispose() override { _countdown.Cancel(); }

private:
    // Only stops the count. A condition already reached stays so until the touch ends and
    // WaitAsync takes it back.
    void OnStartTouch() { _countdown.Cancel(); }
    void OnFinishTouch() { CountDown(_condition.Delay); }
    void CountDown(float seconds);
    Task<> WaitAsync(float seconds, CancellationToken token);

    UserInactiveInLobbyForTimeCondition _condition;
    const LobbyBottomPanelPresenter& _bottomPanel;
    IPlatformInput& _input;
    All<IUIFrameWindowPresenter> _windows;
    // Belongs to the latest countdown; CountDown cancels and replaces it, so two never run side by
    // side.
    CancellationSource _countdown;
};
}
