/*
 * Shows what a won level has earned and plays the flight of the star and the coins when the player
 * goes on. The setters fill the window and store the flight targets, so they have to be called
 * before WaitForCloseAnimationAndPlayAsync. That method detaches the buttons, waits for the
 * flights and then for a short pause. Each flight raises its own event on arrival, so a listener
 * can update the matching counter at that moment.
 */
#include "round/level_completed/level_completed_lantrel_window.h"

#include "economy/goods/coins_formatter.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCompletedLantrelWindow> LevelCompletedLantrelWindowRegistered;
}

void LevelCompletedLantrelWindow::Describe(Fields<LevelCompletedLantrelWindow>& fields)
{
    fields.Of<BaseWindow>()("arrivalEffect", &LevelCompletedLantrelWindow::_arrivalEffect);
    fields("coinsAnimation", &LevelCompletedLantrelWindow::_coinsAnimation);
    fields("starProjectile", &LevelCompletedLantrelWindow::_starProjectile);
    fields("fadeOutDelayMilliseconds", &LevelCompletedLantrelWindow::_fadeOutDelayMilliseconds);
    fields("coinsContainer", &LevelCompletedLantrelWindow::_coinsContainer);
    fields("coinsCounting", &LevelCompletedLantrelWindow::_coinsCounting);
    fields("coinsAttractor", &LevelCompletedLantrelWindow::_coinsAttractor);
    fields("starPath", &LevelCompletedLantrelWindow::_starPath);
    fields("scoreText", &LevelCompletedLantrelWindow::_scoreText);
    fields("scoreStars", &LevelCompletedLantrelWindow::_scoreStars);
    fields("rewardsContainer", &LevelCompletedLantrelWindow::_rewardsContainer);
    fields("setMrecLayoutEffect", &LevelCompletedLantrelWindow::_setMrecLayoutEffect);
}

void LevelCompletedLantrelWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    _arrivalEffect->Play();
}

void LevelCompletedLantrelWindow::SetCoinsAnimationTarget(Vec2 position)
{
    _coinsAttractor->SetTarget(position);
}

void LevelCompletedLantrelWindow::SetCoinsCount(int count)
{
    _coinsCounting->SetTo(count);
    _coinsCounting->Play();
}

void LevelCompletedLantrelWindow::SetScore(int score)
{
    _scoreText->Object().SetActive(true);
    _scoreText->SetText("Score: " + CoinsFormatter::Format(score));
}

void LevelCompletedLantrelWindow::SetStars(int count)
{
    // A count above the number of star objects lights them all: with 3 objects, 5 lights 3. Stars
    // beyond the count are left as they are, not switched off.
    for (int i = 0; i < count && i < std::ssize(_scoreStars); i++)
        _scoreStars[i]->SetActive(true);
}

void LevelCompletedLantrelWindow::AddReward(SceneObject& reward, std::optional<int> order)
{
    _rewardsContainer->SetActive(true);
    reward.SetParent(_rewardsContainer.Get(), false);
    // Without an order the reward keeps the place that SetParent gave it.
    if (order)
        reward.SetSiblingIndex(*order);
    reward.SetActive(true);
}

Task<> LevelCompletedLantrelWindow::WaitForCloseAnimationAndPlayAsync(bool showStarsAnimation)
{
    // Listeners are removed by the pointer they were added with, so the cast names the BaseWindow
    // part of this object. Either button may be absent.
    for (Button* button : {CloseButton(), OkButton()})
        if (button)
            button->Clicked.Remove(static_cast<BaseWindow*>(this));
    // The player may go on before the coins have been counted up.
    _coinsCounting->Complete();
    auto token = Token();
    // This task is made before the star's flight and awaited after it, so the pause below begins
    // only when both are done.
    auto coins = FlyCoinsAsync(token);
    if (showStarsAnimation)
        co_await FlyStarAsync();
    co_await coins;
    // The setting is in milliseconds and Delay takes seconds: 300 becomes 0.3. An integer division
    // would give 0.
    co_await Delay(_fadeOutDelayMilliseconds / 1000.0, token);
}

Task<> LevelCompletedLantrelWindow::FlyCoinsAsync(CancellationToken token)
{
    // With the container switched off by SetCoinsActive(false) there is no flight, and the event
    // isn't raised either.
    if (!_coinsContainer->IsActive())
        co_return;
    co_await _coinsAnimation->PlayAsync(token);
    CoinsAcquireAnimationFinished();
}

Task<> LevelCompletedLantrelWindow::FlyStarAsync()
{
    co_await _starProjectile->PlayPowerEffectAsync(_starPath->WayPoints(), _starProjectile->Object().Position(),
                                                   _starsTarget);
    StarAcquireAnimationFinished();
}
}
