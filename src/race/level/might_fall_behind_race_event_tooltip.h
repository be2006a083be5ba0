/*
 * Opens the same warning panel on two occasions, when the moves run out and when a level is quit,
 * and passes the window concerned along. ShouldShow tells from the state of the race whether the
 * warning applies.
 */
#pragma once

#include "race/model/race_event_model.h"
#include "round/quit/i_quit_confirmation_tooltip_controller.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Warns whoever gives up a level during a race that the others go on.
class MightFallBehindRaceEventTooltipPresenter : public BasePanelPresenter<>, public IQuitConfirmationTooltipController
{
public:
    MightFallBehindRaceEventTooltipPresenter(UIFrame& frame, const RaceEventModel& race)
        : BasePanelPresenter(frame, ScreenIds::MightFallBehindTooltipHorizontal)
        , _race(race)
    {
    }

    QuitConfirmationPriority Priority() const override { return QuitConfirmationPriority::RaceEvent; }
    // Both are asked because a race can stay joined after its time is up, and then there is
    // nothing left to fall behind in.
    bool ShouldShow() const override { return _race.IsJoinedRaceEvent() && !_race.IsRaceEventEnded(); }
    Task<> ShowOnOutOfMovesAsync(OutOfMovesWindowPresenter& window) override
    {
        return InstantiateAndOpenPanelAsync(nullptr, &window);
    }
    Task<> ShowOnQuitMovesAsync(LevelQuitWindowPresenter& window) override
    {
        return InstantiateAndOpenPanelAsync(nullptr, &window);
    }

private:
    const RaceEventModel& _race;
};
}
