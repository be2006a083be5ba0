/*
 * Gives the tickets when a level is being won and shows them in the window that opens later.
 * OnLevelSucceeding works out the amount and keeps it in _won; OnLevelCompleteOpening,
 * ShowBalanceAsync and FlyAsync rely on it. The level's event therefore has to come before the
 * window's, or _won is still 0 and nothing is shown.
 */
#include "tournaments/tickets/tournament_tickets_level_complete_reward_controller.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentTicketsLevelCompleteTopPanel> TicketsLevelCompleteTopPanelRegistered;
}

void TournamentTicketsLevelCompleteTopPanel::Describe(Fields<TournamentTicketsLevelCompleteTopPanel>& fields)
{
    fields.Of<BasePanel>()("amountText", &TournamentTicketsLevelCompleteTopPanel::_amountText);
    fields("icon", &TournamentTicketsLevelCompleteTopPanel::_icon);
}

TournamentTicketsLevelCompleteRewardController::TournamentTicketsLevelCompleteRewardController(
    IBubbleLevelController& level, const LevelsModel& record,
    const TournamentTicketsLevelCompleteRewardConfigService& rewards, TournamentTicketsInventoryModel& tickets,
    LevelCompletedPresenter& window, GoodsService& goods, TournamentTicketsLevelCompleteTopPanelPresenter& topPanel,
    const ITasksProgressionRewardItemViewProvider& views, CancellationToken lifetimeToken)
    : _level(level)
    , _record(record)
    , _rewards(rewards)
    , _tickets(tickets)
    , _window(window)
    , _goods(goods)
    , _topPanel(topPanel)
    , _views(views)
    , _lifetimeToken(std::move(lifetimeToken))
{
}

void TournamentTicketsLevelCompleteRewardController::Initialize()
{
    _level.LevelSucceeding.Add(this, [this](IDeferredInvocation&) { OnLevelSucceeding(); });
    _window.WindowOpening.Add(this, &TournamentTicketsLevelCompleteRewardController::OnLevelCompleteOpening);
}

// The count includes this try, so 1 is taken off: a count of 1 gives 0 earlier tries and the
// reward, a count of 2 gives 1 and no reward. With the default setting the first case sets _won to
// 1.
void TournamentTicketsLevelCompleteRewardController::OnLevelSucceeding()
{
    // This try was counted with its first shot.
    _won = _rewards.GetLevelCompleteReward(_record.LevelIterationsCount() - 1);
    if (_won < 1)
        return;
    _goods.AddGoods({std::make_shared<BaseGoodsPayload>(GoodsType::TournamentTickets, _won)}, GoodsChangeReason::Bonus,
                    GoodsChangeSubReason::LevelSuccess);
    // Who goes from level to level sees all of them in the lobby.
    _tickets.SetTicketsReceivedFromLevelToIndicate(_tickets.TicketsReceivedFromLevelToIndicate() + _won);
}

void TournamentTicketsLevelCompleteRewardController::OnLevelCompleteOpening()
{
    if (_won < 1)
        return;
    TaskProgressionGoodsPayload reward(std::string(EnumName(GoodsType::TournamentTickets)), _won);
    auto& slot = Template<TasksProgressionRewardItemViewPlaceholder>("RewardPlaceholder").Create();
    _slot = slot;
    // The slot appears only when a picture could be made for it, but it is added to the window
    // either way.
    if (auto* ticket = ShowRewardPicture(reward, _views, slot.Object()))
        Forget(slot.AppearAsync(ticket));
    _window.View()->AddReward(slot.Object(), 1);
    _window.View()->ContinueButtonClicked.Add(this, [this] { Forget(FlyAsync()); });
    Forget(ShowBalanceAsync());
}

// As it was before.
Task<> TournamentTicketsLevelCompleteRewardController::ShowBalanceAsync()
{
    // The tickets were added when the level was won, so they are taken off again for display: with
    // 5 before and 1 won, UserTickets() is 6 and the counter shows 5 until the flight ends.
    if (co_await _topPanel.TryInstantiateAndOpenPanelAsync(nullptr, &_window, _lifetimeToken))
        _topPanel.View()->SetAmount(_tickets.UserTickets() - _won);
}

Task<> TournamentTicketsLevelCompleteRewardController::FlyAsync()
{
    if (!_slot || !_topPanel.View())
        co_return;
    // Emptied before the wait, so a second press on the button finds no slot and returns.
    auto slot = std::exchange(_slot, {});
    co_await slot->DisappearAsync(_topPanel.View()->Icon().Position());
    // Slot and panel are checked again, as either may have gone during the flight.
    if (slot && slot->Target)
        slot->Target->Destroy();
    if (_topPanel.View())
        _topPanel.View()->SetAmount(_tickets.UserTickets());
}
}
