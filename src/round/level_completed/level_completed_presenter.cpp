/*
 * Takes the player from a won level to the next one or to the lobby. OpenWindow shows the rewards
 * and attaches handlers that release the held star and coin counters as each flight lands. Leaving
 * has a fixed order: the flights, then the BeforeContinue listeners, then the change of level, and
 * the window is closed last.
 */
#include "round/level_completed/level_completed_presenter.h"

#include "config/expressions/expression.h"
#include "engine/base/log.h"

namespace velmora
{
namespace
{
constexpr double SecondsToCollect = 10;
}

void LevelCompletedPresenter::OpenWindow()
{
    if (!TryOpenWindow(std::make_shared<LevelCompletedWindowProps>()))
        return Forget(LeaveAsync(true));
    _uiHider.HideLabels();
    if (AreStarsShown())
        ShowStarsBalance();
    ShowCoins();
}

void LevelCompletedPresenter::ShowStarsBalance()
{
    _frame->ShowPanel(StarsBalanceToastPopup::Id);
    _starsBalance = dynamic_cast<StarsBalanceToastPopup*>(_frame->FindScreen(StarsBalanceToastPopup::Id));
    if (!_starsBalance)
        return;
    _starsBalance->SetBalance(_user.UserStarsVisible());
    View()->StarAcquireAnimationFinished.Add(this,
                                             [this]
                                             {
                                                 // This releases the held change of the star count,
                                                 // so it has to come before the balance is read again
                                                 // for the popup.
                                                 _rewards.ShowStars();
                                                 if (_starsBalance)
                                                     _starsBalance->ShowNewBalance(_user.UserStarsVisible());
                                             });
    WindowClosing.Add(this, [this] { _frame->HidePanel(StarsBalanceToastPopup::Id); });
}

void LevelCompletedPresenter::ShowCoins()
{
    int reward = _coins.OverAllReward();
    // Switching the container off also makes the window skip the coin flight. Its event is then
    // never raised, which is why the handler below is attached only when there is a reward.
    View()->SetCoinsActive(reward > 0);
    if (reward <= 0)
        return;
    View()->SetCoinsCount(reward);
    // Without an icon the attractor keeps the target it already has.
    if (auto* icon = _coinsPanel.CoinsIcon())
        View()->SetCoinsAnimationTarget(icon->Position());
    View()->CoinsAcquireAnimationFinished.Add(this, [this] { _rewards.ShowCoins(); });
}

void LevelCompletedPresenter::OnContinueButtonClicked()
{
    // Neither task waits for the other: the controls go away while the rewards are being
    // collected.
    Forget(_uiHider.HideUIAsync());
    Forget(LeaveAsync(true));
}

// Whatever fails on the way, the player gets out.
Task<> LevelCompletedPresenter::LeaveAsync(bool mayGoOn)
{
    co_await CollectRewardsAsync();
    co_await AnnounceExitAsync(BeforeContinue, _lifetimeToken);
    if (mayGoOn && IsNextLevelWanted())
        _module.StartNextLevel();
    else
        _module.BackToLobby();
    if (IsWindowOpen())
        CloseWindow(true);
}

Task<> LevelCompletedPresenter::CollectRewardsAsync()
{
    auto view = View();
    if (!view)
        co_return;
    // The position is read here and not in ShowStarsBalance, because the popup is still moving
    // into place then.
    if (_starsBalance) // it has come down by now
        view->SetStarsAnimationTarget(_starsBalance->PositionForAnimations());
    try
    {
        // A flight that takes longer than 10 seconds is logged and no longer waited for, so a
        // stuck animation can't hold the player in the level.
        if (!co_await EndsWithin(view->WaitForCloseAnimationAndPlayAsync(AreStarsShown()), SecondsToCollect))
            LogError("The rewards of a level never arrive");
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("Collecting the rewards of a level: {}", Describe(std::current_exception()));
    }
}

bool LevelCompletedPresenter::IsNextLevelWanted() const
{
    // If there is no such setting, or the user's level doesn't match its expression, LeaveAsync
    // goes to the lobby.
    auto levels = _settings.TryGetValue<ExpressionPtr>(StartNextLevelOnContinueRemoveKey, true);
    return levels && (*levels)->Match(static_cast<float>(_user.UserLevel()));
}
}
