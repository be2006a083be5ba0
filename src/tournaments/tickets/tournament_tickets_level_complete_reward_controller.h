/*
 * Declares the counter panel, its presenter and the controller that uses both. The controller
 * listens to the level and to the window after it, keeps the won amount between the two, and moves
 * the reward's slot to the counter's icon when the player continues.
 */
#pragma once

#include "economy/goods/goods_service.h"
#include "economy/rewards/tasks_progression_reward_item_view_placeholder.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/level_completed/level_completed_presenter.h"
#include "tournaments/tickets/first_try_tickets.h"

namespace velmora
{
// How many tickets the player has, over the window after a won level.
class TournamentTicketsLevelCompleteTopPanel : public BasePanel
{
public:
    static void Describe(Fields<TournamentTicketsLevelCompleteTopPanel>& fields);

    // Replaces the text at once and keeps no number, so the caller decides whether it shows the
    // balance before or after the reward.
    void SetAmount(int amount) { _amountText->SetText(std::to_string(amount)); }
    // Its position is where the reward's slot flies to.
    SceneObject& Icon() const { return *_icon; }

private:
    Ref<Label> _amountText;
    Ref<SceneObject> _icon;
};

// Adds only the panel's name; opening and the view come from the base class.
class TournamentTicketsLevelCompleteTopPanelPresenter
    : public BasePanelPresenter<TournamentTicketsLevelCompleteTopPanel>
{
public:
    explicit TournamentTicketsLevelCompleteTopPanelPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, "TournamentTicketsLevelCompleteTopPanel")
    {
    }
};

// Gives the tickets for a first try as soon as the level is won, and shows them in the window after it. They fly to
// their counter when the player goes on.
class TournamentTicketsLevelCompleteRewardController : public IInitializable
{
public:
    TournamentTicketsLevelCompleteRewardController(IBubbleLevelController& level, const LevelsModel& record,
                                                   const TournamentTicketsLevelCompleteRewardConfigService& rewards,
                                                   TournamentTicketsInventoryModel& tickets,
                                                   LevelCompletedPresenter& window, GoodsService& goods,
                                                   TournamentTicketsLevelCompleteTopPanelPresenter& topPanel,
                                                   const ITasksProgressionRewardItemViewProvider& views,
                                                   CancellationToken lifetimeToken);

    void Initialize() override;

private:
    // Sets _won and gives the tickets, before anything is shown.
    void OnLevelSucceeding();
    void OnLevelCompleteOpening();
    Task<> ShowBalanceAsync();
    Task<> FlyAsync();

    IBubbleLevelController& _level;
    // Read only for the number of tries.
    const LevelsModel& _record;
    const TournamentTicketsLevelCompleteRewardConfigService& _rewards;
    // Gives the balance for the counter, and holds the sum that the lobby shows later.
    TournamentTicketsInventoryModel& _tickets;
    LevelCompletedPresenter& _window;
    GoodsService& _goods;
    TournamentTicketsLevelCompleteTopPanelPresenter& _topPanel;
    const ITasksProgressionRewardItemViewProvider& _views;
    CancellationToken _lifetimeToken;
    // Stays 0 when the level brings no tickets, and then the window is left as it is.
    int _won = 0; // in this level
    // Set when the window opens and emptied by the first flight, so that there is no second one.
    Ref<TasksProgressionRewardItemViewPlaceholder> _slot;
};
}
