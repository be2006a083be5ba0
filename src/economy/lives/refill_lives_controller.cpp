#include "economy/lives/refill_lives_controller.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
void RefillLivesController::Initialize()
{
    _lives.UserLivesChanged.Add(this, &RefillLivesController::OnUserLivesChanged);
    _refill.LifeSpendLastTimeChanged.Add(this, &RefillLivesController::RefillLives);
    if (_lives.IsMaxLives())
        return;
    // Lives can go missing while nobody keeps the clock.
    if (!_refill.LifeSpendLastTime())
        _refill.SetLifeSpendLastTime(DateTimeProvider::Instance->Now());
    else
        RefillLives();
}

void RefillLivesController::OnUserLivesChanged(int, int before)
{
    if (_lives.IsMaxLives())
        _refill.SetLifeSpendLastTime(std::nullopt);
    else if (before == _config.MaxLives())
        _refill.SetLifeSpendLastTime(DateTimeProvider::Instance->Now());
}

void RefillLivesController::RefillLives()
{
    _nextRefill.Dispose();
    auto start = _refill.LifeSpendLastTime();
    if (!start)
        return;
    auto duration = _config.LifeRefillDuration();
    auto restored = _refill.LifeRefillTimePassed().Ticks() / duration.Ticks();
    if (restored <= 0)
    {
        _nextRefill = _scheduler.Schedule(_refill.LifeRefillTimeLeft(), [this] { RefillLives(); });
        return;
    }
    // The clock goes first: who hears of the lives may spend some or fill them up, and sets it anew.
    _refill.SetLifeSpendLastTime(*start + duration * restored);
    _lives.SetUserLives(_lives.UserLives() + static_cast<int>(std::min<std::int64_t>(restored, _config.MaxLives())));
}
}
