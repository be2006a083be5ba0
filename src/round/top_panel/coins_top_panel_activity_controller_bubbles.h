/*
 * Ties the coins counter to the windows of a level. The constructor gives the base class a table
 * from window id to how the counter is shown there, and the two overrides settle the rest: whether
 * a window wants it at all, and what happens when none does.
 */
#pragma once

#include "economy/coins/coins_top_panel_activity_controller.h"
#include "round/goals/level_complete_coins_model.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// In a level the coins counter is only seen while coins are spent or won.
class CoinsTopPanelActivityControllerBubbles : public CoinsTopPanelActivityController
{
public:
    CoinsTopPanelActivityControllerBubbles(CoinsTopPanelController& coins, All<IUIFrameWindowPresenter> windows,
                                           ILevelCompleteCoinsModel& reward)
        : CoinsTopPanelActivityController(coins, std::move(windows),
                                          {{ScreenIds::RefillLivesPopup, {}},
                                           {ScreenIds::OutOfMovesWindow, {}},
                                           {ScreenIds::BuyBoosterPopup, {}},
                                           {ScreenIds::BuyPreLevelBoosterPopup, {.showPlusSign = false}},
                                           {ScreenIds::LevelCompletedLantrelWindow, CoinsWon},
                                           {ScreenIds::LevelCompleteScorePopup, CoinsWon}})
        , _reward(reward)
    {
    }

private:
    // Shared by the two windows that pay out: no plus sign, and the counter isn't tied to the
    // window's closing.
    static constexpr Place CoinsWon{.showPlusSign = false, .leavesWithWindow = false};
    bool IsWantedBy(const std::string& windowId) const override
    {
        // Ids with this prefix need a reward above 0; others pass without the reward being asked.
        return !windowId.starts_with("LevelComplete") || _reward.OverAllReward() > 0;
    }
    void ShowAsUsual() override { Panel().HidePanel(); }

    ILevelCompleteCoinsModel& _reward;
};
}
