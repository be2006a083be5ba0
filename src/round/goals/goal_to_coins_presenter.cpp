/*
 * Replaces the goal on the top panel with a coin counter when the level is won, and raises the
 * number as coins arrive. Initialize subscribes and takes the level's reward as the first number.
 * OnLevelSucceeding then hides the goal or closes the clock and creates the counter, and each coin
 * that lands adds the reward of one shot.
 */
#include "round/goals/goal_to_coins_presenter.h"

#include "engine/tweens/tweens.h"
#include "foundation/values/balance.h"
#include "round/goals/level_goal_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<CoinsGoal> CoinsGoalRegistered;
}

void CoinsGoal::Describe(Fields<CoinsGoal>& fields)
{
    fields("amount", &CoinsGoal::_amount);
}

void CoinsGoal::UpdateLabel(int amount)
{
    Tweens::Complete(_amount->Object());
    PunchScale(_amount->Object(), {1.05f, 1.05f}, 0.05f, 1, 1);
    _amount->SetText(std::to_string(amount));
}

Task<> CoinsGoal::ShowAsync()
{
    Vec2 scale = Object().LocalScale();
    // The template's own scale is read before this, or the view would grow back to zero.
    Object().SetLocalScale(0);
    co_await Scale(Object(), scale, 0.2f).AsTask(Token());
}

void GoalToCoinsPresenter::Initialize()
{
    _level.LevelSucceeding.Add(this, &GoalToCoinsPresenter::OnLevelSucceeding);
    _coins.CoinTargetReached.Add(this, &GoalToCoinsPresenter::OnCoinTargetReached);
    _shownCoins = _record.LevelCoinsReward;
}

void GoalToCoinsPresenter::OnLevelSucceeding()
{
    _shotsLeft = _record.ShotsLeft;
    SceneObject& container = _topPanel.GoalsContainer();
    if (auto* goal = container.GetInChildren<ILevelGoalView>())
        goal->Object().SetActive(false);
    else if (_clock)
        _clock->ClosePanel();
    _goal = _template.Create(&container);
    _goal->UpdateLabel(_shownCoins);
    Forget(_goal->ShowAsync());
}

// There may be more coins in the air than the shots are worth.
void GoalToCoinsPresenter::OnCoinTargetReached()
{
    _shownCoins = AsBalance(std::int64_t{_shownCoins} + _record.RewardPerShot);
    // Limits what is shown, not what is counted. With a reward of 20 and 3 shots at 5 each, the
    // label stops at 35 and a fourth coin leaves it there.
    if (_goal && _record.LevelCoinsReward + std::int64_t{_record.RewardPerShot} * _shotsLeft >= _shownCoins)
        _goal->UpdateLabel(_shownCoins);
}
}
