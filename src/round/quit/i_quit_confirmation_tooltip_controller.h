#pragma once

#include "round/more_moves/out_of_moves_window_presenter.h"
#include "round/quit/level_quit_window_presenter.h"
#include "ui/panels/ui_frame_panel_presenter.h"

namespace velmora
{
// In which order players are warned.
enum class QuitConfirmationPriority : int
{
    CollectionEvent = 0,
    RaceEvent = 1,
    WinStreak = 2
};

// Tells somebody who is about to give up a level what else that costs. Features bind theirs in the level.
class IQuitConfirmationTooltipController : public virtual IUIFramePanelPresenter
{
public:
    bool WasShown = false; // since the window was opened that it warns in

    virtual QuitConfirmationPriority Priority() const = 0;
    virtual bool ShouldShow() const = 0;
    virtual Task<> ShowOnOutOfMovesAsync(OutOfMovesWindowPresenter& window) = 0;
    virtual Task<> ShowOnQuitMovesAsync(LevelQuitWindowPresenter& window) = 0;
};
}
